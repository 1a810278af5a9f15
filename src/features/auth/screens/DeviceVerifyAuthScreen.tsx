import { AuthDeviceVerifyContent } from '#/features/auth/components/AuthDeviceVerifyContent';
import { AuthPanelScreen } from '#/features/auth/components/AuthPanelScreen';

export function DeviceVerifyAuthScreen() {
  return (
    <AuthPanelScreen>
      <AuthDeviceVerifyContent />
    </AuthPanelScreen>
  );
}

/*
 * Hosts the device verification of a sign-in and passes the route's params on to the content as
 * what was asked.
 */
import { AuthDeviceVerifyContent } from '#/features/auth/components/AuthDeviceVerifyContent';
import { AuthPanelScreen } from '#/features/auth/components/AuthPanelScreen';
import { useRoute } from '#/shared/navigation/core/useRoute';

export function DeviceVerifyAuthScreen() {
  const { params } = useRoute<'DeviceVerifyAuth'>();
  return (
    <AuthPanelScreen>
      <AuthDeviceVerifyContent asked={params} />
    </AuthPanelScreen>
  );
}

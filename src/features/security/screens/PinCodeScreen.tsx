import { useEffect } from 'react';
import { Screen } from '#/shared/designSystem';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { PinCheck } from '../components/PinCheck';
import { PinCreate } from '../components/PinCreate';
import { securityStoreActions } from '../core/securityStore';
import { usePinCodeLeave } from '../utils/pin/usePinCodeLeave';
import { useScreenshotSecureScreen } from '../utils/screenshot/useScreenshotSecureScreen';

export type PinCodeParams = {
  /** "create" sets a new PIN, "remove" deletes it; any other value only asks for it. */
  mode: string;
  /** Finishing leads to the next welcome step. */
  welcomeFlow?: boolean;
  /** Finishing returns to the screen that opened this one. */
  goBack?: boolean;
};

/** Has the next start ask for the PIN if the app is closed before there is one. Going back declines. */
function usePinDue(isDue: boolean): void {
  useEffect(() => {
    if (!isDue) return undefined;
    const { setIsPinDue } = securityStoreActions();
    setIsPinDue(true);
    return () => setIsPinDue(false);
  }, [isDue]);
}

export function PinCodeScreen() {
  useScreenshotSecureScreen();
  const { params } = useRoute<'PinCode'>();
  usePinDue(params.mode === 'create' && !params.goBack);
  const leave = usePinCodeLeave(params);
  return (
    <Screen testID="PinCode">
      <Screen.ContentView>
        {params.mode === 'create' ? (
          <PinCreate onDone={leave} />
        ) : (
          <PinCheck isRemoved={params.mode === 'remove'} onDone={leave} />
        )}
      </Screen.ContentView>
    </Screen>
  );
}

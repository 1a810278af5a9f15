import { useEffect, useEffectEvent } from 'react';
import { secureStorage } from '#/platform/secureStorage';
import { Screen, toastErrorShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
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

/** Where no PIN can be kept, none is asked for; who wanted one hears why. */
function PinImpossible({ isWanted, onDone }: { isWanted?: boolean; onDone: () => void }) {
  const leave = useEffectEvent(() => {
    if (isWanted) toastErrorShow(t('pinCode.toast.needsHttps'));
    onDone();
  });
  useEffect(() => leave(), []);
  return null;
}

export function PinCodeScreen() {
  useScreenshotSecureScreen();
  const { params } = useRoute<'PinCode'>();
  usePinDue(params.mode === 'create' && !params.goBack);
  const leave = usePinCodeLeave(params);
  if (params.mode === 'create' && !secureStorage.isAvailable()) {
    return <PinImpossible isWanted={params.goBack} onDone={leave} />;
  }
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

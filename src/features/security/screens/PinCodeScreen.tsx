import { useEffect, useEffectEvent, useState } from 'react';
import { secureStorage } from '#/platform/secureStorage';
import { Loader, Screen, toastErrorShow } from '#/shared/designSystem';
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

/** Whether a new PIN can be kept. Where it can't, none is asked for; who wanted one hears why. */
function usePinIsPossible({ goBack, mode }: PinCodeParams, leave: () => void): boolean {
  const isNew = mode === 'create';
  const [isPossible, setIsPossible] = useState(!isNew);
  const find = useEffectEvent(async () => {
    if (await secureStorage.canKeep()) return setIsPossible(true);
    if (goBack) {
      const reason = secureStorage.canEncrypt() ? 'notKept' : 'needsHttps';
      toastErrorShow(t(`pinCode.toast.${reason}`));
    }
    leave();
  });
  useEffect(() => {
    if (isNew) void find();
  }, [isNew]);
  return isPossible;
}

export function PinCodeScreen() {
  useScreenshotSecureScreen();
  const { params } = useRoute<'PinCode'>();
  usePinDue(params.mode === 'create' && !params.goBack);
  const leave = usePinCodeLeave(params);
  const isPossible = usePinIsPossible(params, leave);
  const content =
    params.mode === 'create' ? (
      <PinCreate onDone={leave} />
    ) : (
      <PinCheck isRemoved={params.mode === 'remove'} onDone={leave} />
    );
  return (
    <Screen testID="PinCode">
      {isPossible ? (
        <Screen.ContentView>{content}</Screen.ContentView>
      ) : (
        <Screen.ContentView style={{ alignItems: 'center', justifyContent: 'center' }}>
          <Loader size={32} />
        </Screen.ContentView>
      )}
    </Screen>
  );
}

import { useState } from 'react';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { Icon, Screen, SvgBullhead, useOnce, useStore } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { noop } from '#/shared/other/core/noop';
import { authPinCountSave } from '../core/pin/authPinAttempt';
import { securityStore } from '../core/securityStore';
import { supportChatResume } from '../core/supportChatLock';
import { localAuthBiometryQuery } from '../utils/localAuth/localAuthBiometryQuery';
import { useBiometryUnlock } from '../utils/pin/useBiometryUnlock';
import { usePinCheck } from '../utils/pin/usePinCheck';
import { PinEntry } from './PinEntry';
import { PinLogOutButton } from './PinLogOutButton';

/** The ways out of the lock: the PIN, the phone's own check, or logging out. */
export function PinUnlockEntry({ onUnlock }: { onUnlock: () => void }) {
  const [isClosing, setIsClosing] = useState(false);
  const { hasBiometrics, isBiometryIdentitySaved } = useStore(securityStore);
  const kinds = useQuery(localAuthBiometryQuery()).data ?? [];

  const unlock = () => {
    onUnlock();
    void supportChatResume();
  };
  const { text = t('pinCode.forgotten'), ...check } = usePinCheck({
    onRight: unlock,
    // The screen around logs the user out as soon as the attempts are used up.
    onExhausted: noop,
  });
  const { isPrompting, promptBiometry } = useBiometryUnlock(() => {
    void authPinCountSave(0);
    unlock();
  });

  const canPrompt = hasBiometrics && kinds.length > 0 && !isClosing;
  // The first time phones ask for more than a touch, so that waits for the key on the pad.
  const isPromptedAtOnce = canPrompt && isBiometryIdentitySaved;
  useOnce(() => {
    if (isPromptedAtOnce) void promptBiometry();
    return isPromptedAtOnce;
  });

  return (
    <Screen.ContentView>
      <PinLogOutButton
        onClosingChange={(next) => {
          check.typing.clear();
          setIsClosing(next);
        }}
      />
      <PinEntry
        {...check}
        disabled={isPrompting || isClosing}
        onBiometry={canPrompt ? promptBiometry : undefined}
        text={text}
        title={t('pinCode.current.title')}
      >
        <Icon Icon={SvgBullhead} color="textHead" color2="accentBlue" size={56} />
      </PinEntry>
    </Screen.ContentView>
  );
}

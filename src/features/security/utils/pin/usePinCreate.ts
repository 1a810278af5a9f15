/*
 * Leads through choosing a PIN: the first entry is remembered, the second compared with it, and a
 * match goes to onCreate. Which step is on depends only on whether a first entry is held, so
 * dropping it starts over. The handlers answer with the verdicts by which pinTyping goes on or
 * stops.
 */
import { useState } from 'react';
import { hapticPlayError, toastErrorShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { sleep } from '#/shared/other/core/sleep';
import type { PinStatus } from '../../components/PinStatus';
import type { PinVerdict } from './pinTyping';
import { usePinTyping } from './usePinTyping';

/** Milliseconds that an accepted and a refused entry stay in sight. */
const ACCEPTED_SHOWN = 300;
const REFUSED_SHOWN = 500;

type PinCreateOptions = {
  /** Takes the PIN that was typed twice. Gives whether it is kept; if not, all begins anew. */
  onCreate: (pin: string) => Promise<boolean>;
  isTooEasy?: (pin: string) => boolean;
};

/** Has the user choose a PIN and type it twice. */
export function usePinCreate({ isTooEasy, onCreate }: PinCreateOptions) {
  const [first, setFirst] = useState<string>();
  const [status, setStatus] = useState<PinStatus>();
  // Outlasts the mismatch itself: the notice remains until the next full first entry is judged.
  const [isMismatch, setIsMismatch] = useState(false);

  const statusShow = async (next: PinStatus, duration: number) => {
    setStatus(next);
    await sleep(duration);
    setStatus(undefined);
  };

  const handleFirst = async (pin: string): Promise<PinVerdict> => {
    setIsMismatch(false);
    if (isTooEasy?.(pin)) {
      toastErrorShow(t('pinCode.toast.text'));
      await statusShow('error', REFUSED_SHOWN);
      return 'refused';
    }
    await statusShow('success', ACCEPTED_SHOWN);
    // Set only after the success was shown, so the screen doesn't switch to the second step too
    // early.
    setFirst(pin);
    return 'accepted';
  };
  const handleMismatch = async (): Promise<PinVerdict> => {
    hapticPlayError();
    await statusShow('error', REFUSED_SHOWN);
    setIsMismatch(true);
    setFirst(undefined);
    return 'refused';
  };
  const handleSecond = async (pin: string): Promise<PinVerdict> => {
    setStatus('success');
    // The success status is left standing when the PIN is kept, since the pad is finished then.
    if (await onCreate(pin)) return 'done';
    setStatus(undefined);
    setFirst(undefined);
    return 'refused';
  };

  const typing = usePinTyping({
    onPin: (pin) => {
      if (first === undefined) return handleFirst(pin);
      return pin === first ? handleSecond(pin) : handleMismatch();
    },
    // Typing 2580 and then 22580 in one go ends here: five digits at the rest are no PIN, so the
    // second entry counts as a mismatch and the first is dropped too.
    onSlip: async () => (first === undefined ? 'refused' : handleMismatch()),
  });
  return { isConfirm: first !== undefined, isMismatch, status, typing };
}

import { useEffect, useState } from 'react';
import { secureStorage } from '#/platform/secureStorage';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { hapticPlayError, toastErrorShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { sleep } from '#/shared/other/core/sleep';
import { encrypt } from '#/shared/other/utils/storage/encrypt';
import { PIN_LENGTH } from '../../components/PinDots';
import type { PinStatus } from '../../components/PinStatus';
import { authSetPinCountMutation } from '../../core/pin/authSetPinCountMutation';
import { authSetPinMutation } from '../../core/pin/authSetPinMutation';
import { securityStore } from '../../core/securityStore';
import { biometryIdentitySave } from '../localAuth/biometryIdentitySave';

const PinStep = {
  /** A new PIN is typed. */
  CREATE: 'create',
  /** It is typed again, or the current PIN is typed to be checked. */
  CONFIRM: 'confirm',
} as const;
type PinStep = EnumValue<typeof PinStep>;

const DIGITS = '0123456789';
const BACKWARDS = '9876543210';

/** PINs that strangers try first: one digit four times, and digits in a row. */
function pinIsRefused(code: string): boolean {
  return new Set(code).size === 1 || DIGITS.includes(code) || BACKWARDS.includes(code);
}

/** Milliseconds that an accepted and a refused entry stay in sight. */
const ACCEPTED_SHOWN = 300;
const REFUSED_SHOWN = 500;

async function pinSave(code: string): Promise<void> {
  // Lets the last digit show before the PIN is derived.
  await sleep(0);
  if (securityStore.getState().hasBiometrics) await biometryIdentitySave();
  await Promise.all([
    mutationExecute(authSetPinMutation(), await encrypt(code)),
    mutationExecute(authSetPinCountMutation(), 0),
  ]);
}

/** Has the user choose a PIN and type it twice. */
export function usePinCreate(onDone: () => void) {
  const [step, setStep] = useState<PinStep>(PinStep.CREATE);
  const [codeNew, setCodeNew] = useState('');
  const [codeAgain, setCodeAgain] = useState('');
  const [status, setStatus] = useState<PinStatus>();
  const [isMismatch, setIsMismatch] = useState(false);

  useEffect(() => {
    if (step !== PinStep.CREATE || codeNew.length < PIN_LENGTH) return;
    const isRefused = pinIsRefused(codeNew.slice(0, PIN_LENGTH));
    setStatus(isRefused ? 'error' : 'success');
    if (isRefused && codeNew.length === PIN_LENGTH) toastErrorShow(t('pinCode.toast.text'));

    const goOn = () => {
      setStatus(undefined);
      if (isRefused) setCodeNew('');
      else setStep(PinStep.CONFIRM);
    };
    const timer = setTimeout(goOn, isRefused ? REFUSED_SHOWN : ACCEPTED_SHOWN);
    return () => clearTimeout(timer);
  }, [step, codeNew]);

  const startAgain = () => {
    setStep(PinStep.CREATE);
    setCodeNew('');
    setCodeAgain('');
    setStatus(undefined);
  };

  const handleMismatch = async () => {
    hapticPlayError();
    setStatus('error');
    await sleep(REFUSED_SHOWN);
    setIsMismatch(true);
    startAgain();
  };

  const handleSavePin = async (code: string) => {
    setStatus('success');
    try {
      await pinSave(code);
      onDone();
    } catch (error) {
      captureException(error);
      // Where the phone has run out of room meanwhile, trying again would never end.
      if (!(await secureStorage.canKeep())) {
        toastErrorShow(t('pinCode.toast.notKept'));
        onDone();
        return;
      }
      toastErrorShow(t('pinCode.toast.notSaved'));
      startAgain();
    }
  };

  const onChangeAgain = (next: string) => {
    setCodeAgain(next);
    if (next.length === PIN_LENGTH)
      void (next === codeNew ? handleSavePin(next) : handleMismatch());
  };
  const onChangeNew = (next: string) => {
    setIsMismatch(false);
    // Who types on at once has begun to type it again: of a refused one, nothing is left for the next.
    if (next.length <= PIN_LENGTH || status === 'error') {
      setCodeNew(next);
      return;
    }
    setStatus(undefined);
    setStep(PinStep.CONFIRM);
    onChangeAgain(next.slice(PIN_LENGTH));
  };

  const isConfirm = step === PinStep.CONFIRM;
  return {
    code: isConfirm ? codeAgain : codeNew,
    goesOn: !isConfirm && !!status && codeNew.length < 2 * PIN_LENGTH,
    isConfirm,
    isMismatch,
    onChange: isConfirm ? onChangeAgain : onChangeNew,
    status,
  };
}

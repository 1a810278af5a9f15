import { actionStep } from '#/shared/action/actionStep';
import { ModalClosedError } from '#/shared/designSystem';
import { sleep } from '#/shared/other/core/sleep';
import { twoFaErrorIsPurpose } from './twoFaErrors';
import type { TwoFaEmailOptions } from './twoFaPerformTypes';

/** For what the exchange says before codes are asked for. On a slower line their sheet comes first. */
export const TWO_FA_PATIENCE = 8_000;

/**
 * Sends the first code by e-mail, where one is due. Rejects when the exchange won't do what the code
 * would confirm: nobody is asked for codes in vain. Other failures are told by the sheet.
 */
export async function twoFaFirstMail({ onResend, shouldSendInitially }: TwoFaEmailOptions) {
  if (!shouldSendInitially) return {};
  const firstMail = Promise.resolve(onResend());
  try {
    await actionStep(Promise.race([firstMail, sleep(TWO_FA_PATIENCE)]));
  } catch (error) {
    if (error instanceof ModalClosedError || twoFaErrorIsPurpose(error)) throw error;
  }
  return { firstMail };
}

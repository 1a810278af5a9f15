import { actionStep } from '#/shared/action/actionStep';
import { ModalClosedError } from '#/shared/designSystem';
import { sleep } from '#/shared/other/core/sleep';
import { twoFaErrorIsPurpose } from './twoFaErrors';
import type { TwoFaEmailOptions } from './twoFaPerformTypes';

const PATIENCE = 8_000;

/** Awaits what the exchange says before codes are asked for. On a slower line their sheet comes first. */
export function twoFaJudgementAwait<Answer>(answer: Promise<Answer>) {
  return actionStep(Promise.race([answer, sleep(PATIENCE)]));
}

/**
 * Sends the first code by e-mail, where one is due. Rejects when the exchange won't do what the code
 * would confirm: nobody is asked for codes in vain. Other failures are told by the sheet.
 */
export async function twoFaFirstMail({ onResend, shouldSendInitially }: TwoFaEmailOptions) {
  if (!shouldSendInitially) return {};
  const firstMail = Promise.resolve(onResend());
  try {
    await twoFaJudgementAwait(firstMail);
  } catch (error) {
    if (error instanceof ModalClosedError || twoFaErrorIsPurpose(error)) throw error;
  }
  return { firstMail };
}

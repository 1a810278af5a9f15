import { useIsInFrontGet } from '#/shared/action/useAction';
import { ModalClosedError } from '#/shared/designSystem';
import { twoFaSubmit } from './twoFaSubmit';

type Payment<Prepared, Result> = {
  /** Asks the user what must be settled before the exchange hears of the payment. */
  ask?: () => unknown;
  /** Has the exchange prepare it, which moves nothing. */
  prepare: () => Promise<Prepared>;
  /** Shows the user once more what was prepared. */
  review?: (prepared: Prepared) => Promise<unknown>;
  /** Asks for the second factor, and moves the money with it. */
  confirm: (prepared: Prepared) => Promise<Result>;
};

/**
 * The order of a payment that a second factor confirms. It runs within a form or `useAction`. Whoever
 * leaves before its confirmation has changed their mind.
 */
export function useTwoFaPayment() {
  const isInFront = useIsInFrontGet();
  const stillWanted = async <Answer>(step: () => Answer): Promise<Awaited<Answer>> => {
    const answer = await step();
    if (!isInFront()) throw new ModalClosedError();
    return answer;
  };
  return async <Prepared, Result>(payment: Payment<Prepared, Result>): Promise<Result> => {
    const { ask, confirm, prepare, review } = payment;
    if (ask) await stillWanted(ask);
    const prepared = await stillWanted(prepare);
    await review?.(prepared);
    return twoFaSubmit(() => confirm(prepared));
  };
}

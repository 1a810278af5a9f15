import { actionStep } from '#/shared/action/actionStep';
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
export async function twoFaPay<Prepared, Result>({
  ask,
  confirm,
  prepare,
  review,
}: Payment<Prepared, Result>): Promise<Result> {
  if (ask) await actionStep(ask());
  const prepared = await actionStep(prepare());
  await review?.(prepared);
  return twoFaSubmit(() => confirm(prepared));
}

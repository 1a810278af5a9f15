import type { BalanceMain } from '#/shared/currency/balance/balanceMain';
import { balanceHoldingsMake } from '#/shared/currency/balance/balancePayer';
import type { BalanceSpot } from '#/shared/currency/balance/balanceSpot';
import { Decimal } from '#/shared/other/decimal';

/** What main and spot each have of a currency, since some exchanges convert from one only; nothing until known. */
export function convertHeld(
  ticker: string | undefined,
  { main, spot }: { main?: BalanceMain; spot?: BalanceSpot },
): string[] | undefined {
  if (!ticker || !main || !spot) return undefined;
  const held = balanceHoldingsMake(ticker, { main, spot });
  return [held.main, held.spot].map((amount) => new Decimal(amount).toFixed());
}

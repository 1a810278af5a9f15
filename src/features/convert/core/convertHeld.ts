import type { BalanceMain } from '#/shared/currency/balance/balanceMain';
import { balanceHoldingsMake } from '#/shared/currency/balance/balancePayer';
import type { BalanceSpot } from '#/shared/currency/balance/balanceSpot';
import { Decimal } from '#/shared/other/decimal';

/** Those that a conversion can take from. */
export type ConvertBalances = { main?: BalanceMain; spot?: BalanceSpot };

/** What each has of a currency, since some exchanges convert from one only; nothing until known. */
export function convertHeld(
  ticker: string | undefined,
  { main, spot }: ConvertBalances,
): string[] | undefined {
  if (!ticker || !main || !spot) return undefined;
  const held = balanceHoldingsMake(ticker, { main, spot });
  return [held.main, held.spot].map((amount) => new Decimal(amount).toFixed());
}

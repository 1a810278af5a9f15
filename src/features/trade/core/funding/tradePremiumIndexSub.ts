/*
 * Splits premium index pushes, which hold one row or many, into pairs of market name and row.
 */
import { TradeMarketSubscription } from '../feed/TradeMarketSubscription';
import type { TradePremiumIndexRow } from './TradePremiumIndex';

type Params = TradePremiumIndexRow | TradePremiumIndexRow[] | [];

/**
 * Looks at the first element: a string there is the market of a bare row, an array is the first of
 * many rows.
 */
function isRows(params: Params): params is TradePremiumIndexRow[] {
  return params.length === 0 || Array.isArray(params[0]);
}

export class TradePremiumIndexSubscription extends TradeMarketSubscription<
  Params,
  TradePremiumIndexRow
> {
  constructor() {
    super('premium_index');
  }

  updatesRead(params: Params): [market: string, row: TradePremiumIndexRow][] {
    const rows = isRows(params) ? params : [params];
    return rows.map((row) => [row[0], row]);
  }
}

export const tradePremiumIndexSub = new TradePremiumIndexSubscription();

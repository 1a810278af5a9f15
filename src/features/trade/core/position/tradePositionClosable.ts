/*
 * Works out how much of a position an order can close: it finds the position with the order's
 * market and position side, then measures its signed amount against the order's direction. One
 * function takes the list from the query cache, the other is handed it.
 */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { Decimal } from '#/shared/other/decimal';
import { Side } from '../Side';
import { type TradeSideExtended, tradeSideExtendedIntoParts } from './TradeSideExtended';
import { type TradePositionList, tradePositionListQuery } from './tradePositionListQuery';

/** How much of the user's position an order would close at most; nothing while it isn't known. */
export function tradePositionClosable(
  market: Pick<MarketMeta, 'tradeMarketName'>,
  sideExtended: TradeSideExtended,
): Decimal | undefined {
  const positions = queryGet(tradePositionListQuery());
  // An empty list is still a known one and gives 0, not undefined.
  return positions && tradePositionClosableOf(positions, market, sideExtended);
}

export function tradePositionClosableOf(
  positions: TradePositionList,
  { tradeMarketName }: Pick<MarketMeta, 'tradeMarketName'>,
  sideExtended: TradeSideExtended,
): Decimal {
  const { positionSide, side } = tradeSideExtendedIntoParts(sideExtended);
  const position = [...positions.values()].find(
    ({ market, position_side }) => market === tradeMarketName && position_side === positionSide,
  );
  // A buy closes a short position: '-2' times -1 is 2. A sell on the same position gives -2, which
  // the maximum lifts to 0, as it would only add to it.
  const against = new Decimal(position?.amount ?? 0).times(side === Side.Buy ? -1 : 1);
  return Decimal.max(against, 0);
}

/*
 * Lists closed positions with their size and result, and opens the details of one on a press.
 * HistoryTradeList takes the query, the chips and the export type from here, and calls back for
 * each row. A position names only its market, so the row works out the currencies from that name.
 */
import { marketMetaTryGuess } from '#/features/markets/core/market/marketMetaGuess';
import { humanizeSide } from '#/features/trade/core/position/humanizeSide';
import { tradePositionMoneyFormat } from '#/features/trade/core/position/tradePositionFigures';
import { Side } from '#/features/trade/core/Side';
import { OwnAmount } from '#/shared/currency/balance/OwnAmount';
import { colorFromChange } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { HistoryListProps } from '../core/historyListProps';
import { type HistoryPosition, historyPositionListQuery } from './core/historyPositions';
import { HistoryPositionStatus } from './core/historyTradingEnums';
import { HistoryTradeList } from './HistoryTradeList';
import { HistoryTradeRow, HistoryTradeRowValue } from './historyTradeRows';
import { HistoryPositionListFilter } from './historyTradingFilters';

function HistoryPositionRow({ position }: { position: HistoryPosition }) {
  const navigation = useNavigation();
  const { amount, closeTime, id, market, result, side, status } = position;
  // The guess can come back empty for a market it does not know. The size is then formatted
  // without a ticker, and the result is left out, since its format needs the market's data.
  const meta = marketMetaTryGuess(market);
  // The size is in the stock currency: for a market of BTC against USDT it is an amount of BTC,
  // while the result on the right is money.
  const size = formatMoney(amount, meta?.stockTicker);
  // Liquidation is the one status that the row spells out, after the size. The others add no text.
  const isLiquidated = status === HistoryPositionStatus.Liquidation;
  return (
    <HistoryTradeRow
      market={market}
      onPress={() => navigation.navigate('HistoryPositionDetails', { id })}
      side={t(`trade.openPositions.chip.side.${humanizeSide(side)}`)}
      sideColor={side === Side.Buy ? 'buttonBuy' : 'buttonSell'}
      testID={`HistoryPosition/${id}`}
      text={
        <>
          <OwnAmount>{size}</OwnAmount>
          {isLiquidated && ` · ${t('history.position.status.liquidation')}`}
        </>
      }
    >
      <HistoryTradeRowValue
        date={closeTime}
        value={meta && tradePositionMoneyFormat(result, meta, { sign: true })}
        valueColor={colorFromChange(Number(result))}
      />
    </HistoryTradeRow>
  );
}

/** Closed positions. */
export function HistoryCollateralPositionsList(props: HistoryListProps) {
  // The list's own settings follow the spread, so the props that come in cannot replace them.
  return (
    <HistoryTradeList
      {...props}
      Chips={HistoryPositionListFilter}
      exportType="collateralPositions"
      query={historyPositionListQuery}
      renderItem={(position) => <HistoryPositionRow position={position} />}
    />
  );
}

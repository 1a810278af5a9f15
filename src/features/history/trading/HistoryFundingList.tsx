/*
 * Lists the funding payments of futures positions, with the details of each on a press. It starts
 * from the market that the caller names, or else from the futures market traded on last.
 * HistoryTradeList takes that market along with the query and the chips, and calls back for each
 * row.
 */
import { marketListQuery } from '#/features/markets/core/market/api/marketListQuery';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { humanizeSide } from '#/features/trade/core/position/humanizeSide';
import { tradeRouteLastFuturesMarket } from '#/features/trade/core/route/tradeRouteInitial';
import { Side } from '#/features/trade/core/Side';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { OwnAmount } from '#/shared/currency/balance/OwnAmount';
import { colorFromChange } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatMarket } from '#/shared/localization/formatMarket';
import { formatRatioAsPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { historyRecordPresent } from '../components/HistoryRecordModal';
import type { HistoryListProps } from '../core/historyListProps';
import { type HistoryFunding, historyFundingListQuery } from './core/historyPositions';
import { HistoryTradeList } from './HistoryTradeList';
import { HistoryTradeRow, HistoryTradeRowValue } from './historyTradeRows';
import { HistoryFundingListFilter } from './historyTradingFilters';

/** The futures market that the user traded on last, by its name. */
function useTradeRouteLastFuturesMarket(): string {
  // Until the market list has loaded, its data is undefined and the name is worked out without it.
  // The hook runs again when the list arrives, so the name may change then.
  return tradeRouteLastFuturesMarket(useQuery(marketListQuery()).data);
}

function HistoryFundingRow({ funding }: { funding: HistoryFunding }) {
  const { amount, createdAt, id, market, positionId, rate, side, ticker, value } = funding;
  const sideText = t(`trade.openPositions.chip.side.${humanizeSide(side)}`);
  // The rate is a ratio, and a small one: 0.000125 is 0.0125 percent. Fewer than four digits would
  // round that off.
  const rateText = formatRatioAsPercent(rate, { prec: 4 });
  // The sign tells the two directions of a payment apart, and the row takes its color from the
  // same number. The value of the position in the record is formatted without this option.
  const amountText = formatMoney(amount, ticker, { sign: true });
  // One position can have many payments, so the id given here does not tell them apart. The row
  // therefore uses the payment's own id in its testID.
  const open = () =>
    historyRecordPresent({
      // Support knows payments by their position.
      id: positionId,
      rows: [
        { title: t('history.market'), text: formatMarket(market) },
        { title: t('history.order.side'), text: sideText },
        { title: t('history.funding.amount'), text: <OwnAmount>{amountText}</OwnAmount> },
        { title: t('history.fundingRate'), text: rateText },
        {
          title: t('history.funding.value'),
          text: <OwnAmount>{formatMoney(value, ticker)}</OwnAmount>,
        },
        { title: t('history.type.date'), text: dateFormatSeconds(createdAt) },
      ],
      supportType: SupportTransactionType.Position,
      title: t('history.funding.title'),
    });
  return (
    <HistoryTradeRow
      market={market}
      onPress={open}
      side={sideText}
      sideColor={side === Side.Buy ? 'buttonBuy' : 'buttonSell'}
      testID={`HistoryFunding/${id}`}
      text={rateText}
    >
      <HistoryTradeRowValue
        date={createdAt}
        value={amountText}
        valueColor={colorFromChange(Number(amount))}
      />
    </HistoryTradeRow>
  );
}

/** What the user paid and got for holding futures positions. */
export function HistoryFundingList(props: HistoryListProps) {
  // The hook is called even when the caller names a market, because hooks may not depend on a
  // condition. The chosen market follows the spread of the props below; placed before it, an
  // undefined one from the props would win.
  const lastMarket = useTradeRouteLastFuturesMarket();
  return (
    <HistoryTradeList
      {...props}
      Chips={HistoryFundingListFilter}
      exportType="funding"
      filterMarket={props.filterMarket ?? lastMarket}
      query={historyFundingListQuery}
      renderItem={(funding) => <HistoryFundingRow funding={funding} />}
    />
  );
}

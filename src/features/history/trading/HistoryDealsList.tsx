/*
 * Lists the deals of spot orders, with the details of each on a press and a report of them. The
 * list is narrowed by a market, kept in its state, and by the search text that comes from outside.
 * The report starts from the same market but has filters of its own, including a period that the
 * list does not offer.
 */
import { useState } from 'react';
import { marketMetaTryGuess } from '#/features/markets/core/market/marketMetaGuess';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { OwnAmount } from '#/shared/currency/balance/OwnAmount';
import { flagText } from '#/shared/localization/flagText';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatMarket } from '#/shared/localization/formatMarket';
import { t } from '#/shared/localization/t';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import type { DateRange } from '#/shared/time/dateRange';
import { TimeUnit } from '#/shared/time/TimeUnit';
import { HistoryListFrame } from '../components/HistoryListFrame';
import { historyRecordPresent } from '../components/HistoryRecordModal';
import { historyReportPresent } from '../components/HistoryReportModal';
import { HistoryFilterDate } from '../components/historyFilters';
import type { HistoryListProps } from '../core/historyListProps';
import { historyDateIntoFilters } from '../core/historyPeriod';
import { historyPriceFormat } from '../utils/historyMoneyFormat';
import { type HistoryDeal, historyDealListQuery } from './core/historyOrders';
import { HistoryTradeRow, HistoryTradeRowValue, historyOrderSide } from './historyTradeRows';
import { HistoryDealListFilter } from './historyTradingFilters';

function HistoryDealRow({ deal }: { deal: HistoryDeal }) {
  // The fee has its own ticker and must be formatted with that one, not with a currency of the
  // market.
  const { amount, createdAt, fee, feeTicker, id, isMaker, market, price, total } = deal;
  // An unknown market gives no data; the empty object then leaves both tickers undefined instead
  // of making the destructuring throw. For ETH against USDT the amount is in ETH, and the price
  // and the total are in USDT.
  const { moneyTicker, stockTicker } = marketMetaTryGuess(market) ?? {};
  // The helper also serves orders, which may belong to a position. A spot deal has none, hence the
  // null, and only the deal's side counts. The result is spread into the row below, and its text
  // is used in the record too.
  const side = historyOrderSide({ positionSide: null, side: deal.side });
  const amountText = formatMoney(amount, stockTicker);
  const priceText = historyPriceFormat(price, moneyTicker);
  const totalText = formatMoney(total, moneyTicker);
  // The record is put together only on a press. It repeats the texts of the row, so both show the
  // same figures, and adds the fee, the role and the order's id.
  const open = () =>
    historyRecordPresent({
      id,
      rows: [
        { title: t('history.market'), text: formatMarket(market) },
        { title: t('history.order.side'), text: side.side },
        { title: t('history.order.price'), text: priceText },
        { title: t('history.order.amount'), text: <OwnAmount>{amountText}</OwnAmount> },
        { title: t('history.order.total'), text: <OwnAmount>{totalText}</OwnAmount> },
        {
          title: t('history.order.fee'),
          text: <OwnAmount>{formatMoney(fee, feeTicker)}</OwnAmount>,
        },
        {
          title: t('history.deal.role'),
          text: flagText(isMaker, 'history.deal.maker', 'history.deal.taker'),
        },
        {
          title: t('history.type.date'),
          text: dateFormatSeconds(createdAt, { unit: TimeUnit.Second }),
        },
        { title: t('history.deal.order'), text: String(deal.orderId) },
      ],
      supportType: SupportTransactionType.Deal,
      title: t('history.deal.title'),
    });
  return (
    <HistoryTradeRow
      {...side}
      market={market}
      onPress={open}
      testID={`HistoryDeal/${id}`}
      text={
        <>
          <OwnAmount>{amountText}</OwnAmount>
          {` · ${priceText}`}
        </>
      }
    >
      <HistoryTradeRowValue date={createdAt} value={totalText} />
    </HistoryTradeRow>
  );
}

/**
 * The choices of the report. The list itself keeps only a market.
 */
type Filters = { date?: DateRange; market?: string };

/** The deals that filled spot orders. */
export function HistoryDealsList({ filterMarket, search }: HistoryListProps) {
  // The market passed in is only the starting value. A later change of the prop does not replace
  // what the user has chosen while the list stays mounted.
  const [market, setMarket] = useState(filterMarket);
  const report = () =>
    historyReportPresent<Filters>({
      // The report calls this with its current values. Each control sends only the field it
      // changes, and the list's own market is not touched.
      chips: (values, onChange) => (
        <>
          <HistoryFilterDate date={values.date} onDateSelect={(date) => onChange({ date })} />
          <HistoryDealListFilter
            market={values.market}
            onMarketSelect={(chosen) => onChange({ market: chosen })}
          />
        </>
      ),
      filters: { market },
      // The request is built from the report's values, not from the list's state, so a market
      // changed in the report is the one that gets exported. The search text does not go into it.
      request: (values) => ({
        ...historyDateIntoFilters(values.date),
        exportType: 'deals',
        market: values.market,
      }),
      title: t('history.report.deals.title'),
    });
  // An empty search text becomes undefined, so the query is not asked to look for an empty value.
  return (
    <HistoryListFrame
      filters={<HistoryDealListFilter market={market} onMarketSelect={setMarket} />}
      query={historyDealListQuery({ balance: 'spot', market, value: search || undefined })}
      renderItem={(deal) => <HistoryDealRow deal={deal} />}
      report={report}
    />
  );
}

/*
 * Shows one finished order, spot or on collateral, found by the id in the route's params. One
 * query config serves both the frame, which loads the order, and the screen, which reads the mode
 * from it to choose the kind of support request. The loaded order then feeds the market section,
 * the filled amount, the table and the deals, which have a paged query of their own. The table
 * works out the average price and rounds the total of a spot purchase; other figures are formatted
 * as they came. Where the market isn't loaded, tickers are guessed from its name.
 */
import { View } from 'react-native';
import { marketMetaTryGuess } from '#/features/markets/core/market/marketMetaGuess';
import { marketIntoCollateralMode } from '#/features/markets/core/market/marketTradeMode';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { useMarketMeta } from '#/features/markets/core/market/useMarketMeta';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { TradeOrderBadgeSide } from '#/features/trade/components/openOrder/tradeOrderBadges';
import { tradeSideExtendedFromParts } from '#/features/trade/core/position/TradeSideExtended';
import { Side } from '#/features/trade/core/Side';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { OwnAmountRow } from '#/shared/currency/balance/OwnAmount';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  HistoryRowCopy,
  Loader,
  LoadFailed,
  NestedFlashList,
  PageFooter,
  pageNextAsk,
  Row,
  RowSimple,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { Decimal } from '#/shared/other/decimal';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { TimeUnit } from '#/shared/time/TimeUnit';
import { HistoryDetailsFrame } from '../components/HistoryDetailsFrame';
import {
  HistoryDetailsAmountSection,
  HistoryDetailsDateRow,
} from '../components/historyDetailsRows';
import { historyAverageFormat, historyPriceFormat } from '../utils/historyMoneyFormat';
import { historySpotOrderStatusHumanize } from './core/historyOrderStatus';
import {
  type HistoryDeal,
  type HistoryOrder,
  historyDealListQuery,
  historyOrderQuery,
} from './core/historyOrders';
import { HistoryDetailsMarketSection, HistoryOrderRowType } from './historyTradeDetails';
import { historyOrderSizeFormat } from './historyTradeRows';

type OrderProps = { order: HistoryOrder };

function HistorySpotOrderDetailsTable({ order }: OrderProps) {
  // `listed` is only what the query gave, while `market` may be the guess. The average price is
  // formatted with `listed` and gets its ticker separately, so a guess supplies the currency but
  // doesn't pass for a loaded market.
  const { data: listed } = useMarketMeta(order.market);
  const market = listed ?? marketMetaTryGuess(order.market);
  const { activationPrice, fee, feeTicker, filledAmount, filledTotal, price, status } = order;
  // An order on futures is shown with the collateral mode of its market. Other orders keep their
  // own mode, and so does a futures order whose market is unknown.
  const mode =
    order.mode === TradeMode.Futures && market ? marketIntoCollateralMode(market) : order.mode;
  // A missing amount becomes NaN, which isn't above zero, so it counts as unfilled just like "0".
  // This also keeps the division for the average price below from having a zero divisor.
  const isFilled = Number(filledAmount) > 0;
  // Asked for its number of decimals. Until it arrives the total is shown unrounded.
  const { data: money } = useCurrencyMeta(market?.moneyTicker);
  // This looks at the order's own mode, not at the `mode` worked out above. Only a spot purchase
  // is rounded, and upwards: with two decimals a total of 10.001 becomes 10.01. Sales and orders
  // on collateral show the total as it is.
  const isPurchase = order.mode === TradeMode.Spot && order.side === Side.Buy;
  // A balance pays whole cents.
  const total =
    isPurchase && money
      ? new Decimal(filledTotal).toDecimalPlaces(money.decimal, Decimal.ROUND_UP)
      : filledTotal;
  // The average divides the exact `filledTotal`, not the rounded `total`: 300 spent on 2 makes
  // 150, and rounding to cents can't shift it. The limit and trigger rows depend on a price above
  // zero, because "0" stands for an order that has none and is a truthy string.
  return (
    <Row.Container>
      <RowSimple
        testID="HistoryOrderStatus"
        text={t(`filter.row.${historySpotOrderStatusHumanize(status)}`)}
        title={t('filters.rows.status')}
      />
      <HistoryOrderRowType mode={mode} order={order} />
      {isFilled && (
        <RowSimple
          testID="HistoryOrderAverage"
          text={historyAverageFormat(
            new Decimal(filledTotal).div(new Decimal(filledAmount)),
            listed,
            {
              currency: market?.moneyTicker,
            },
          )}
          title={t('history.order.averagePrice')}
        />
      )}
      {Number(price) > 0 && (
        <RowSimple
          text={historyPriceFormat(price, market?.moneyTicker)}
          title={t('history.order.limitPrice')}
        />
      )}
      {Number(activationPrice) > 0 && (
        <RowSimple
          text={historyPriceFormat(activationPrice, market?.moneyTicker)}
          title={t('history.order.triggerPrice')}
        />
      )}
      <OwnAmountRow text={historyOrderSizeFormat(order)} title={t('history.order.ordered')} />
      <OwnAmountRow
        testID="HistoryOrderTotal"
        text={formatMoney(total, market?.moneyTicker)}
        title={t('history.order.total')}
      />
      <OwnAmountRow
        testID="HistoryOrderFee"
        text={formatMoney(fee, feeTicker)}
        title={t('history.order.fee')}
      />
      <HistoryDetailsDateRow seconds={order.createdAt} title={t('history.order.placed')} />
      <HistoryDetailsDateRow seconds={order.finishedAt} title={t('history.order.finished')} />
      <HistoryRowCopy text={order.id} title={t('history.record.id')} />
    </Row.Container>
  );
}

function HistoryDealCell({ deal }: { deal: HistoryDeal }) {
  const { amount, createdAt, fee, feeTicker, id, market, price, total } = deal;
  // The guess may give nothing; the empty object lets both tickers come out undefined instead of
  // failing. The fee has a ticker of its own, as it needn't be in either currency of the market.
  const { moneyTicker, stockTicker } = marketMetaTryGuess(market) ?? {};
  return (
    <Row.Container style={styles.deal} testID={`HistoryDeal/${id}`}>
      <Text style={styles.dealTime} variant="body-s">
        {dateFormatSeconds(createdAt, { unit: TimeUnit.Second })}
      </Text>
      <RowSimple
        text={historyPriceFormat(price, moneyTicker)}
        title={t('history.order.price')}
        style={styles.line}
      />
      <OwnAmountRow
        text={formatMoney(amount, stockTicker)}
        title={t('history.order.amount')}
        style={styles.line}
      />
      <OwnAmountRow
        text={formatMoney(total, moneyTicker)}
        title={t('history.order.total')}
        style={styles.line}
      />
      <OwnAmountRow
        text={formatMoney(fee, feeTicker)}
        title={t('history.order.fee')}
        style={styles.line}
      />
    </Row.Container>
  );
}

/** What the order was filled with; together the deals are the order. */
function HistoryOrderDeals({ order }: OrderProps) {
  // The hook stands before the early return because hooks have to run in the same order on every
  // render.
  const deals = useQueryInfinite(historyDealListQuery({ orderId: order.id }), {
    select: pagesFlat,
  });
  // The section, heading included, disappears for an order that filled nothing or once the deals
  // turn out to be empty. A missing `filledAmount` becomes NaN, which isn't equal to 0, so in that
  // case the loaded list decides.
  if (Number(order.filledAmount) === 0 || deals.data?.length === 0) return null;
  // A loaded but empty list has already returned above, so here an empty one means that the deals
  // are still on their way, and the loader needs no further check. A failure replaces the list
  // only while there is nothing to show.
  return (
    <View style={{ gap: SPACE.m }}>
      <Text.Heading variant="h4">{t('history.order.deals')}</Text.Heading>
      {deals.isError && !deals.data ? (
        <LoadFailed onRetry={deals.refetch} title={t('history.failed')} />
      ) : (
        <NestedFlashList
          data={deals.data}
          ItemSeparatorComponent={DealGap}
          keyExtractor={({ id }) => id}
          ListEmptyComponent={<Loader size={32} style={{ alignSelf: 'center' }} />}
          ListFooterComponent={<PageFooter list={deals} />}
          onEndReached={() => pageNextAsk(deals)}
          renderItem={({ item }) => <HistoryDealCell deal={item} />}
        />
      )}
    </View>
  );
}

/**
 * Defined outside the component so that its identity stays the same; one made during render would
 * be a new type each time, and React would mount the gaps anew.
 */
const DealGap = () => <View style={{ height: SPACE.m }} />;

function HistorySpotOrderDetailsContent({ order }: OrderProps) {
  const { data: market } = useMarketMeta(order.market);
  const { filledAmount, positionSide, side } = order;
  // The filled amount is in the traded currency, and guessing its ticker from the name spares the
  // headline from waiting for the market query.
  const { stockTicker } = marketMetaTryGuess(order.market) ?? {};
  return (
    <>
      <HistoryDetailsMarketSection market={market}>
        {side && <TradeOrderBadgeSide side={tradeSideExtendedFromParts({ positionSide, side })} />}
      </HistoryDetailsMarketSection>
      <HistoryDetailsAmountSection
        amount={formatMoney(filledAmount, stockTicker)}
        title={t('history.order.filled')}
      />
      <HistorySpotOrderDetailsTable order={order} />
      <HistoryOrderDeals order={order} />
    </>
  );
}

/** One finished order, spot or on collateral, with its deals. */
export function HistorySpotOrderDetailsScreen() {
  const { name, params } = useRoute<'HistorySpotOrderDetails'>();
  // The same config goes to the hook here and to the frame, so both read the order under one query
  // key.
  const query = historyOrderQuery(params.id);
  // False until the order is loaded, so the support type starts as that of a position order and
  // changes once a spot order arrives.
  const isSpot = useQuery(query).data?.mode === TradeMode.Spot;
  return (
    <HistoryDetailsFrame
      name={name}
      query={query}
      supportType={isSpot ? SupportTransactionType.Order : SupportTransactionType.PositionOrder}
      texts="order"
    >
      {(order) => <HistorySpotOrderDetailsContent order={order} />}
    </HistoryDetailsFrame>
  );
}

const styles = Styles.create({
  deal: { paddingVertical: SPACE.s },
  dealTime: { paddingHorizontal: SPACE.l, paddingTop: SPACE.xs },
  line: { minHeight: 32, paddingVertical: SPACE.xs },
});

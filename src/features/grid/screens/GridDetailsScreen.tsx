/*
 * Shows one grid, handed over whole in the route's parameters, with a list of its orders that can
 * be cancelled one at a time. The market's metadata has to arrive first, because the formatting
 * and the order query both need it. The list runs a realtime query of its own, so a failure there
 * leaves the heading and the table in place. Pressing cancel on a card opens a modal with the same
 * market and order as payload, and the mutation is sent only when that modal is confirmed.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { MarketPairName } from '#/features/markets/components/market/MarketPairName';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { useMarketMeta } from '#/features/markets/core/market/useMarketMeta';
import { ChartMarketMissing } from '#/features/trade/components/chartScreen/ChartMarketMissing';
import { TradeOrderCancelButton } from '#/features/trade/components/openOrder/TradeOrderCancelButton';
import { TradeOrderCancelModal } from '#/features/trade/components/openOrder/TradeOrderCancelModal';
import { TradeOrderCellFrame } from '#/features/trade/components/openOrder/TradeOrderCellFrame';
import { TradeOrderTableCell } from '#/features/trade/components/openOrder/TradeOrderTableCell';
import { TradeOrderBadgeFillPercent } from '#/features/trade/components/openOrder/tradeOrderBadges';
import { formatMarketValue } from '#/features/trade/core/openOrder/formatMarketValue';
import { tradeOrderCancelMutation } from '#/features/trade/core/openOrder/tradeOrderCancelMutation';
import type { TradeOrderApi } from '#/features/trade/core/order/TradeOrderApi';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import {
  Counter,
  HTable,
  LoadFailed,
  type ModalProps,
  modalPresent,
  Screen,
  SPACE,
  Styles,
  Text,
  useStyles,
  VTable,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { GridHeading } from '../components/GridList';
import { GridTable } from '../components/GridTable';
import { gridOrderListQuery } from '../core/gridApi';

/** One grid and the orders of it that still wait. */
export function GridDetailsScreen() {
  const grid = useRoute<'GridDetails'>().params;
  const { data: market, error, refetch } = useMarketMeta(grid.market);
  // A missing market means either a load still running or a failed one; the error goes along so
  // that the two can be told apart.
  if (!market) return <ChartMarketMissing error={error} onRetry={refetch} testID="GridDetails" />;
  return (
    <Screen testID="GridDetails">
      <Screen.Content contentContainerStyle={{ gap: SPACE.m }}>
        <MarketPairName color="textHead" market={market} variant="h3" />
        <GridHeading grid={grid} market={market} />
        <GridTable isMaskable color="bgLayer1" grid={grid} market={market} />
        <GridOrderList gridId={grid.externalId} market={market} />
      </Screen.Content>
    </Screen>
  );
}

type GridOrderListProps = { gridId: string; market: MarketMeta; style?: StyleProp<ViewStyle> };

function GridOrderList({ gridId, market, style }: GridOrderListProps) {
  const styles = useStyles(sheet);
  // The query is asked by tradeMarketName, the same name that the cancel modal below receives in
  // its order.
  const {
    data: orders,
    isError,
    refetch,
  } = useQueryRealtime(gridOrderListQuery({ gridId, market: market.tradeMarketName }));
  // This check has to come before the one for missing orders: a first load that fails has no data
  // either, and would otherwise draw nothing and offer no retry.
  if (isError) return <LoadFailed onRetry={refetch} title={t('gridDetails.list.failed')} />;
  // Nothing is drawn while the orders load. An empty list is not caught here, so it still gets the
  // header, with a count of 0.
  if (!orders) return null;
  return (
    <View style={style}>
      <View style={styles.header}>
        <Text color="textHead" variant="body-l">
          {t('gridDetails.list.title')}
        </Text>
        <Counter count={orders.length} maxDigits={3} testID="GridOrderListCount" />
      </View>
      {orders.map((order) => (
        <GridOrderCard key={order.orderId} market={market} order={order} />
      ))}
    </View>
  );
}

type GridOrder = { market: MarketMeta; order: TradeOrderApi };

/**
 * The card and the cancel modal both take their figures from here, so the user confirms the same
 * price and amount that the card showed. The price is formatted as money and the amount as stock.
 * Labels serve as React keys in both places and must differ from each other.
 */
function figuresOf({ market, order }: GridOrder) {
  return [
    {
      label: t('trade.openOrders.field.price'),
      value: formatMarketValue(order.price, { market, side: 'money' }),
    },
    {
      isMaskable: true,
      label: t('trade.openOrders.field.amount'),
      value: formatMarketValue(order.amount, { market, side: 'stock' }),
    },
  ];
}

/**
 * Spreading each figure carries isMaskable to the cell of the amount, while the price has no such
 * flag. The amount shown is the order's full one; how much of it has been dealt is left to the
 * badge, which gets dealStock beside it.
 */
function GridOrderCard({ market, order }: GridOrder) {
  const styles = useStyles(sheet);
  const figures = figuresOf({ market, order });
  const cancel = () => modalPresent(GridOrderCancelModal, { market, order });
  return (
    <TradeOrderCellFrame style={styles.card} testID="GridOrderCard">
      <HTable style={styles.figures}>
        {figures.map((figure) => (
          <TradeOrderTableCell key={figure.label} {...figure} />
        ))}
      </HTable>
      <TradeOrderBadgeFillPercent amount={order.amount} dealStock={order.dealStock} />
      <TradeOrderCancelButton onPress={cancel} />
    </TradeOrderCellFrame>
  );
}

/**
 * The payload is split off and the remaining modal props are forwarded, so that
 * TradeOrderCancelModal can settle the modal that modalPresent opened.
 */
function GridOrderCancelModal({ payload, ...props }: ModalProps<GridOrder>) {
  const figures = figuresOf(payload);
  // This market is the order's own string, which the mutation needs together with the id;
  // payload.market is the metadata object used for formatting and for tradeMarketName.
  const { market, orderId: id } = payload.order;
  return (
    <TradeOrderCancelModal
      {...props}
      onConfirm={() => mutationExecute(tradeOrderCancelMutation(), { id, market })}
      order={{ id, market: payload.market.tradeMarketName }}
    >
      <VTable color="bgLayer2">
        {figures.map(({ label, value }) => (
          <VTable.TextRow key={label} label={label} value={value} />
        ))}
      </VTable>
    </TradeOrderCancelModal>
  );
}

/**
 * The figures take up all width left in the row, which pushes the badge and the cancel button to
 * its end.
 */
const sheet = Styles.create(({ theme }) => ({
  header: {
    alignItems: 'center',
    borderBottomColor: theme.color.border,
    borderBottomWidth: 1,
    flexDirection: 'row',
    gap: SPACE.s,
    paddingVertical: SPACE.m,
  },
  card: { alignItems: 'center', flexDirection: 'row', paddingVertical: SPACE.m },
  figures: { flex: 1 },
}));

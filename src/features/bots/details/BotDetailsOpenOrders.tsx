/*
 * Draws a bot's open orders as a list, with the distance of each from the last deal.
 * `MarketProvider` loads the market and follows its deals, and passes both down through two
 * contexts to the small text components that need them. `OpenOrders` then picks the layout: paired
 * buy and sell sides for a grid, a three-column table for a DCA bot. Unknown orders and an empty
 * list get different notices.
 */
import Info from 'lucide-react-native/icons/info';
import { createContext, type ReactNode, use } from 'react';
import { type StyleProp, type TextStyle, View } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketPriceFormat } from '#/features/markets/core/market/marketPriceFormat';
import { useMarketMeta } from '#/features/markets/core/market/useMarketMeta';
import { useLastDeal } from '#/features/trade/core/deals/useLastDeal';
import {
  BotDcaActiveOrderType,
  BotGridActiveOrderType,
  BotType,
} from '#/shared/api/core/enums/botEnums';
import {
  BaseFlashList,
  Icon,
  ModalInfo,
  type ModalProps,
  modalPresent,
  Pressable,
  RADIUS,
  ResultSimple,
  SPACE,
  Styles,
  Text,
  type TextProps,
  type ThemeColorName,
  useInsets,
  useStyles,
} from '#/shared/designSystem';
import { FORMAT_MISSING, formatNumber } from '#/shared/localization/formatNumber';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { BotInfoLabel } from '../components/botInfo';
import type { BotDcaActiveOrder, BotDetails, BotGridActiveOrder, BotGridOrders } from '../core/bot';
import { getPriceChangePercent } from '../core/botMarket';
import { botGridBidPercent, botGridRows } from './botOpenOrders';

/**
 * Take profit and stop loss share the sell colour. The row falls back to the buy colour for a type
 * that is not in this table.
 */
const DCA_COLORS: Record<BotDcaActiveOrderType, ThemeColorName> = {
  [BotDcaActiveOrderType.Initial]: 'accentBlue',
  [BotDcaActiveOrderType.Safety]: 'candleBuy',
  [BotDcaActiveOrderType.Sl]: 'candleSell',
  [BotDcaActiveOrderType.Tp]: 'candleSell',
};

/**
 * Market and price have a context each, because a context redraws all its readers: in a shared
 * one, each deal would format the order prices again.
 */
const MarketContext = createContext<MarketMeta | undefined>(undefined);
const LastPriceContext = createContext<string | undefined>(undefined);

/** A deal draws the distances again, and nothing else. */
function MarketProvider({ children, market }: { children: ReactNode; market: string }) {
  const { data: meta } = useMarketMeta(market);
  // Deals are not followed until the market is known; its trade name then replaces the plain one.
  const lastDeal = useLastDeal(meta?.tradeMarketName ?? market, { enabled: Boolean(meta) });
  // `children` is created by the parent, so it is the same element when a deal renders this
  // provider again. React skips it and redraws just the readers of the changed context.
  return (
    <MarketContext value={meta}>
      <LastPriceContext value={lastDeal?.price}>{children}</LastPriceContext>
    </MarketContext>
  );
}

function PriceText({ price }: { price: string }) {
  const market = use(MarketContext);
  // Until the market has loaded, the price is shown as it came, without the market's formatting.
  return market ? marketPriceFormat(price, market) : price;
}

function DistanceText({ price }: { price: string }) {
  const last = use(LastPriceContext);
  // No deal yet, or an order without a price, leaves nothing to compare.
  if (!last || !price) return FORMAT_MISSING;
  return formatPercent(getPriceChangePercent(last, price), { exact: true, prec: 2, sign: true });
}

function Figure(props: TextProps) {
  // The props come after the defaults, so a caller's `color` replaces `textHead`, as the order
  // prices do.
  return <Text color="textHead" font="InterNumbers" {...props} />;
}

function Caption({ children, style }: { children: string; style?: StyleProp<TextStyle> }) {
  return (
    <Text color="textHint" numberOfLines={1} style={style} variant="body-s">
      {children}
    </Text>
  );
}

function Notice({ title }: { title: string }) {
  return <ResultSimple style={styles.empty} title={title} />;
}

/**
 * The lists take this as a component, not an element. Defined at module level it keeps its
 * identity, so a new render of the list does not mount it anew.
 */
function Empty() {
  return <Notice title={t('bots.details.noOrders')} />;
}

/**
 * There is nothing to answer, so closing the modal is its rejection.
 */
function DepthRatioInfoModal({ onReject }: ModalProps) {
  return (
    <ModalInfo
      onClose={onReject}
      testID="DepthRatioInfoModal"
      closeText={t('trade.bidAskRatio.button.cancel')}
      text={t('trade.bidAskRatio.modal.description')}
      title={t('trade.bidAskRatio.modal.title')}
    />
  );
}

/**
 * The two views are empty, so their widths follow `flexGrow` alone: a `bidPercent` of 60 gives 60
 * to 40. The sell share is the rest up to 100 in the bar and in the text, so the two agree.
 */
function DepthRatio({ bidPercent }: { bidPercent: number }) {
  // The colours depend on the theme and come from `sheet`; sizes and layout are in the fixed
  // `styles`.
  const { ask, bid } = useStyles(sheet);
  return (
    <Pressable
      onPress={() => modalPresent(DepthRatioInfoModal, undefined)}
      style={styles.ratio}
      testID="BotDepthRatio"
    >
      <Text color="candleBuy">{t('bots.details.ratio.buy', { percent: bidPercent })}</Text>
      <View style={styles.bar}>
        <View style={[bid, { flexGrow: bidPercent }]} />
        <View style={[ask, { flexGrow: 100 - bidPercent }]} />
      </View>
      <Text color="candleSell">{t('bots.details.ratio.sell', { percent: 100 - bidPercent })}</Text>
      <Icon color="iconSecondary" Icon={Info} size={16} />
    </Pressable>
  );
}

function GridOrder({ isBuy, order }: { isBuy?: boolean; order: BotGridActiveOrder | undefined }) {
  // When one side has fewer orders, an empty half holds its place, so the other side's order does
  // not spread over the whole row.
  if (!order) return <View style={styles.half} />;
  const { price, type } = order;
  // An initial order is blue on either side, whether it is placed outright or by a trigger.
  const isInitial =
    type === BotGridActiveOrderType.Initial || type === BotGridActiveOrderType.InitialTrigger;
  const sideColor = isBuy ? 'candleBuy' : 'candleSell';
  // Both halves list the price first, and the sell half is reversed. Prices thus stand at the
  // outer edges and distances meet in the middle, under the single caption they share.
  return (
    <View
      style={[styles.half, !isBuy && styles.mirrored]}
      testID={isBuy ? 'BotOrder/buy' : 'BotOrder/sell'}
    >
      <Figure color={isInitial ? 'accentBlue' : sideColor}>
        <PriceText price={price} />
      </Figure>
      <Figure>
        <DistanceText price={price} />
      </Figure>
    </View>
  );
}

/** Buys on the left and sells on the right; the two sides scroll as one. */
function BotDetailsSpotGridOpenOrders({ orders }: { orders: BotGridOrders }) {
  // Computed from all the orders, apart from the rows. The check below is against undefined, so a
  // share of 0 still draws the bar.
  const bidPercent = botGridBidPercent(orders);
  return (
    <>
      {bidPercent !== undefined && <DepthRatio bidPercent={bidPercent} />}
      <View style={styles.captions}>
        <Caption>{t('bots.spotGrid.details.orders.orderPrice')}</Caption>
        <Caption>{t('bots.spotGrid.details.orders.till')}</Caption>
        <Caption>{t('bots.spotGrid.details.orders.orderPrice')}</Caption>
      </View>
      <BaseFlashList
        data={botGridRows(orders)}
        ListEmptyComponent={Empty}
        renderItem={({ item }) => (
          <View style={[styles.row, styles.sides]}>
            <GridOrder isBuy order={item.bid} />
            <GridOrder order={item.ask} />
          </View>
        )}
        showsVerticalScrollIndicator={false}
        toSides
      />
    </>
  );
}

type DcaProps = { orders: BotDcaActiveOrder[]; ticker: string };

/**
 * Captions and rows use the same widths, 30%, 35% and 35%, which fill the line. Changing one means
 * changing its counterpart, or the columns no longer line up.
 */
function BotDetailsSpotDcaOpenOrders({ orders, ticker }: DcaProps) {
  return (
    <>
      <View style={styles.captions}>
        <Caption style={styles.price}>{t('bots.spotDca.details.orders.orderPrice')}</Caption>
        <Caption style={styles.column}>
          {t('bots.spotDca.details.orders.amount', { value: ticker })}
        </Caption>
        <BotInfoLabel style={styles.fill} type="detailsDcaOpenOrdersFill">
          <Caption>{t('bots.spotDca.details.orders.fill')}</Caption>
        </BotInfoLabel>
      </View>
      <BaseFlashList
        data={orders}
        ListEmptyComponent={Empty}
        renderItem={({ item: { amount, price, type } }) => (
          <View style={styles.row} testID={`BotOrder/${type}`}>
            <Figure color={DCA_COLORS[type] ?? 'candleBuy'} style={styles.price}>
              <PriceText price={price} />
            </Figure>
            <Figure style={styles.column}>{formatNumber(amount)}</Figure>
            <Figure style={styles.column}>
              <DistanceText price={price} />
            </Figure>
          </View>
        )}
        showsVerticalScrollIndicator={false}
        toSides
      />
    </>
  );
}

function OpenOrders({ bot }: { bot: BotDetails }) {
  // Missing orders mean that they are unknown, which is not the same as none: an empty list goes
  // on to the layouts and shows `Empty`.
  if (!bot.openOrders) return <Notice title={t('bots.details.ordersUnknown')} />;
  // The check of `type` also tells TypeScript which shape `openOrders` has. Each type other than a
  // spot grid takes the DCA layout.
  return bot.type === BotType.SpotGrid ? (
    <BotDetailsSpotGridOpenOrders orders={bot.openOrders} />
  ) : (
    <BotDetailsSpotDcaOpenOrders orders={bot.openOrders} ticker={bot.stockTicker} />
  );
}

/** The orders that a bot keeps on its market, and how far each lies from the last deal. */
export function BotDetailsOpenOrders({ bot }: { bot: BotDetails }) {
  // The insets are applied around the whole view, so notices, captions and lists all keep clear of
  // the screen's edges.
  const { bottom, left, right } = useInsets();
  return (
    <View style={{ flex: 1, paddingBottom: bottom, paddingLeft: left, paddingRight: right }}>
      <MarketProvider market={bot.market}>
        <OpenOrders bot={bot} />
      </MarketProvider>
    </View>
  );
}

/**
 * `half` and `mirrored` work as a pair: both are rows with space between, and `mirrored` changes
 * the direction alone.
 */
const styles = Styles.create({
  empty: { paddingVertical: SPACE.xxl },
  ratio: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s, paddingVertical: SPACE.s },
  bar: { borderRadius: RADIUS.pill, flex: 1, flexDirection: 'row', height: 4, overflow: 'hidden' },
  captions: { flexDirection: 'row', justifyContent: 'space-between', paddingVertical: SPACE.s },
  row: { alignItems: 'center', flexDirection: 'row', minHeight: 22 },
  sides: { gap: SPACE.l },
  half: { flex: 1, flexDirection: 'row', justifyContent: 'space-between' },
  mirrored: { flexDirection: 'row-reverse' },
  price: { width: '30%' },
  column: { textAlign: 'right', width: '35%' },
  fill: { justifyContent: 'flex-end', width: '35%' },
});

/**
 * Kept apart from `styles` because these colours are read from the theme, through `useStyles`.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  bid: { backgroundColor: color.candleBuy },
  ask: { backgroundColor: color.candleSell },
}));

/*
 * Shows one strategy in full: its market and state at the top, then tabs for its orders, its
 * active orders and its signals. The screen loads the strategy by the id in the route and passes
 * it down, so the parts below can rely on having it. Each tab runs its own paged query for the
 * strategy's id, and the orders and signals tabs each keep a period of their own. Orders and
 * signals differ in their data but are both turned into the same entry layout of badge, market,
 * date and titled figures.
 */
import { useState } from 'react';
import { View } from 'react-native';
import {
  CognaraScreenWaiting,
  useCognaraErrorState,
} from '#/features/cognara/components/cognaraStates';
import { CognaraOrderSide } from '#/features/cognara/core/api/cognaraEnums';
import {
  type CognaraOrder,
  type CognaraSignal,
  type CognaraStrategy,
  cognaraStrategyActiveOrdersQuery,
  cognaraStrategyFeeQuery,
  cognaraStrategyOrdersQuery,
  cognaraStrategySignalsQuery,
} from '#/features/cognara/core/api/cognaraStrategies';
import {
  COGNARA_HISTORY_RANGE_MAX,
  CognaraHistoryTab,
} from '#/features/cognara/core/cognaraConstants';
import {
  cognaraCapitalFigure,
  cognaraHistoryDateMin,
  cognaraOrderFilledPct,
  cognaraOrderPrice,
  cognaraOrderProtection,
  cognaraSignalActionTitle,
  cognaraSignalPrice,
} from '#/features/cognara/core/cognaraStrategy';
import { useCognaraStrategy } from '#/features/cognara/core/useCognaraStrategies';
import { cognaraMoneyFormat, cognaraPriceFormat } from '#/features/cognara/utils/cognaraFormat';
import { MarketIcon } from '#/features/markets/components/market/MarketIcon';
import { MarketPairName } from '#/features/markets/components/market/MarketPairName';
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import { useMarketMeta } from '#/features/markets/core/market/useMarketMeta';
import { SupportTransactionHeaderButton } from '#/features/support/components/transactionHelp';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { OwnAmountRow } from '#/shared/currency/balance/OwnAmount';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  BadgeDefault,
  BadgeLoss,
  BadgeProfit,
  BadgeSimple,
  CurrencyIconDefault,
  HistoryRowCopy,
  Row,
  RowSimple,
  Screen,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { FORMAT_MISSING, formatNumber } from '#/shared/localization/formatNumber';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { CognaraPeriodField } from '#/shared/time/CognaraPeriodField';
import { dateFromMilliseconds } from '#/shared/time/date';
import { dateFormat } from '#/shared/time/dateFormat';
import type { DateRange } from '#/shared/time/dateRange';
import { HistoryListFrame } from '../components/HistoryListFrame';
import { historyCognaraPages } from './core/historyCognaraPages';
import { HistoryCognaraStateBadge } from './HistoryCognaraList';
import { HistoryDetailsPages } from './HistoryDetailsPages';

type OfStrategy = { strategy: CognaraStrategy };
/**
 * An undefined range stands for all time, both as the value and as the argument of `onSelect`.
 */
type Period = { value?: DateRange; onSelect: (range?: DateRange) => void };

function HistoryCognaraHeader({ strategy }: OfStrategy) {
  // Only the first market is shown in the header. For a strategy without markets the name is
  // undefined, and the placeholder icon and text take the place of the pair.
  const [name] = strategy.markets;
  const { data } = useMarketMeta(name);
  // Until the metadata is there, a guess made from the market's name is shown, so the header does
  // not have to wait for the request.
  const market = data ?? (name ? marketMetaGuess(name) : undefined);
  return (
    <View style={styles.header}>
      <View style={styles.line}>
        {market ? (
          <>
            <MarketIcon market={market} size={32} />
            <MarketPairName market={market} numberOfLines={1} variant="h2" />
          </>
        ) : (
          <>
            <CurrencyIconDefault size={32} />
            <Text variant="h2">{FORMAT_MISSING}</Text>
          </>
        )}
      </View>
      <View style={styles.badges}>
        {strategy.name !== null && <BadgeSimple Badge={BadgeDefault} text={strategy.name} />}
        <HistoryCognaraStateBadge strategy={strategy} />
      </View>
    </View>
  );
}

function HistoryCognaraStrategyRows({ strategy }: OfStrategy) {
  const { asset, createdAt } = strategy;
  return (
    <>
      <RowSimple
        text={dateFormat(dateFromMilliseconds(createdAt))}
        title={t('cognara.strategyHistory.create')}
      />
      <OwnAmountRow
        text={cognaraMoneyFormat(cognaraCapitalFigure(strategy, t).amount, asset)}
        title={t('cognara.strategyHistory.investment')}
      />
    </>
  );
}

/**
 * The fee comes from a query of its own, while the other rows use the strategy already loaded.
 * Until the fee arrives, undefined goes to the money formatter and the rest of the summary is
 * shown regardless.
 */
function HistoryCognaraSummary({ strategy }: OfStrategy) {
  const { asset, id } = strategy;
  const { data: fee } = useQuery(cognaraStrategyFeeQuery({ id }));
  return (
    <Row.Container backgroundColor="bg" style={styles.summary}>
      <HistoryCognaraStrategyRows strategy={strategy} />
      <OwnAmountRow
        text={cognaraMoneyFormat(fee?.paidAmount, asset)}
        title={t('cognara.strategyHistory.fees')}
      />
      <HistoryRowCopy text={id} title={t('history.record.id')} />
    </Row.Container>
  );
}

function HistoryCognaraPeriodField({ onSelect, value }: Period) {
  // The function itself is passed, not its result, so React calls it once on mount. The earliest
  // date then stays the same for as long as the field is mounted, instead of being worked out anew
  // on each render.
  const [dateMin] = useState(cognaraHistoryDateMin);
  // Clearing calls `onSelect` without an argument, which sets the range to undefined and so
  // returns to all time.
  return (
    <CognaraPeriodField
      dateMin={dateMin}
      durationMax={COGNARA_HISTORY_RANGE_MAX}
      emptyText={t('cognara.strategyHistory.allTime')}
      label={t('cognara.strategyHistory.period')}
      onClear={() => onSelect()}
      onSelect={onSelect}
      size="l"
      value={value}
    />
  );
}

/**
 * Turns a range into epoch milliseconds. Without a range both bounds are undefined; a range that
 * starts one second after the epoch gives a `from` of 1000.
 */
const boundsOf = (range?: DateRange) => ({
  from: range?.from.getTime(),
  to: range?.to.getTime(),
});

type EntryProps = {
  badge?: string;
  createdAt?: number;
  /**
   * The titles also serve as React keys, so they must differ within one entry. An undefined text
   * is shown as the placeholder for a missing value.
   */
  figures: [title: string, text: string | undefined][];
  /**
   * Has three states: true and false colour the badge as profit or loss, while undefined leaves it
   * neutral.
   */
  isBuy?: boolean;
  market?: string;
};

function Entry({ badge, createdAt, figures, isBuy, market }: EntryProps) {
  const { cell } = useStyles(sheet);
  // An undefined `isBuy` picks the loss badge here too, but the check at the badge below puts the
  // default one in its place. That check has to stay for entries without a side.
  const side = isBuy ? BadgeProfit : BadgeLoss;
  return (
    <View style={cell}>
      <View style={styles.between}>
        <View style={styles.line}>
          {market && <MarketPairName color="textHead" market={marketMetaGuess(market)} />}
          {badge && <BadgeSimple Badge={isBuy === undefined ? BadgeDefault : side} text={badge} />}
        </View>
        {createdAt && <Text variant="body-s">{dateFormat(dateFromMilliseconds(createdAt))}</Text>}
      </View>
      {figures.map(([title, text]) => (
        <View key={title} style={styles.between}>
          <Text variant="body-s">{title}</Text>
          <Text color="textHead" variant="body-s">
            {text ?? FORMAT_MISSING}
          </Text>
        </View>
      ))}
    </View>
  );
}

/**
 * Draws an order for both the orders tab and the active orders tab, so a change here shows in
 * both.
 */
function HistoryCognaraOrdersCell({ order, strategy }: OfStrategy & { order: CognaraOrder }) {
  const { maybeHide } = useBalanceHidden();
  const { asset, markets } = strategy;
  const { amount, createdAt, side } = order;
  // An order that names no market is taken to belong to the strategy's first one.
  const market = order.market ?? markets[0];
  const protection = cognaraOrderProtection(order);
  const filled = cognaraOrderFilledPct(order);
  // An unknown side also gives false here. That does not mark the order as a sale, because the
  // badge text is undefined in that case and no badge is drawn.
  const isBuy = side === CognaraOrderSide.Buy;
  // The type row is added only for an order that has a protection, and then comes first.
  // `satisfies` makes TypeScript see that row as a pair; a plain `string[]` would not fit
  // `figures`. The amount goes through `maybeHide` since it tells what the user holds, whereas the
  // price and the filled share stay visible with balances hidden.
  return (
    <Entry
      badge={
        side === CognaraOrderSide.Unknown ? undefined : t(`cognara.strategyHistory.order.${side}`)
      }
      createdAt={createdAt}
      figures={[
        ...(protection
          ? [
              [
                t('cognara.strategyHistory.order.type'),
                t(`cognara.strategy.position.${protection}`),
              ] satisfies [string, string],
            ]
          : []),
        [
          t('cognara.strategyHistory.order.price'),
          cognaraPriceFormat(cognaraOrderPrice(order), asset),
        ],
        [t('cognara.strategyHistory.order.amount'), maybeHide(formatNumber(amount))],
        [t('cognara.strategyHistory.order.filled'), filled && formatPercent(filled)],
      ]}
      isBuy={isBuy}
      market={market}
    />
  );
}

function HistoryCognaraOrders({ strategy }: OfStrategy) {
  // The range belongs to this tab alone, so choosing a period here leaves the signals tab as it
  // is. Each new range changes the bounds in the query below.
  const [range, setRange] = useState<DateRange>();
  const { id } = strategy;
  return (
    <HistoryListFrame
      header={
        <View style={styles.header}>
          <HistoryCognaraSummary strategy={strategy} />
          <HistoryCognaraPeriodField onSelect={setRange} value={range} />
        </View>
      }
      query={historyCognaraPages(cognaraStrategyOrdersQuery({ id, ...boundsOf(range) }))}
      renderItem={(order) => <HistoryCognaraOrdersCell order={order} strategy={strategy} />}
    />
  );
}

/**
 * Takes no period and shows no summary: the query is given the strategy's id and nothing else.
 */
function HistoryCognaraActiveOrdersList({ strategy }: OfStrategy) {
  return (
    <HistoryListFrame
      query={historyCognaraPages(cognaraStrategyActiveOrdersQuery({ id: strategy.id }))}
      renderItem={(order) => <HistoryCognaraOrdersCell order={order} strategy={strategy} />}
    />
  );
}

/**
 * Passes no `isBuy`, so the badge with the signal's action stays neutral. The market falls back to
 * the strategy's first one, as it does for orders.
 */
function HistoryCognaraSignalsCell({ signal, strategy }: OfStrategy & { signal: CognaraSignal }) {
  const { asset, markets } = strategy;
  const { createdAt, outcome } = signal;
  const market = signal.market ?? markets[0];
  return (
    <Entry
      badge={cognaraSignalActionTitle(signal)}
      createdAt={createdAt}
      figures={[
        [
          t('cognara.strategyHistory.order.price'),
          cognaraPriceFormat(cognaraSignalPrice(signal), asset),
        ],
        [
          t('cognara.strategyHistory.outcome.title'),
          t(`cognara.strategyHistory.outcome.${outcome}`),
        ],
      ]}
      market={market}
    />
  );
}

function HistoryCognaraSignals({ strategy }: OfStrategy) {
  const { id } = strategy;
  const [range, setRange] = useState<DateRange>();
  return (
    <HistoryListFrame
      header={<HistoryCognaraPeriodField onSelect={setRange} value={range} />}
      query={historyCognaraPages(cognaraStrategySignalsQuery({ id, ...boundsOf(range) }))}
      renderItem={(signal) => <HistoryCognaraSignalsCell signal={signal} strategy={strategy} />}
    />
  );
}

function HistoryCognaraDetailsTabs({ strategy }: OfStrategy) {
  // Keyed by tab, so each content is found by name. The order on screen comes from the array below
  // and not from this object.
  const pages = {
    [CognaraHistoryTab.Orders]: <HistoryCognaraOrders strategy={strategy} />,
    [CognaraHistoryTab.ActiveOrders]: <HistoryCognaraActiveOrdersList strategy={strategy} />,
    [CognaraHistoryTab.Signals]: <HistoryCognaraSignals strategy={strategy} />,
  };
  // A new tab needs an entry in `pages`, a place in the array below and a translation under its
  // key.
  const { ActiveOrders, Orders, Signals } = CognaraHistoryTab;
  return (
    <HistoryDetailsPages
      pages={[Orders, ActiveOrders, Signals].map((tab) => ({
        content: pages[tab],
        tab,
        title: t(`cognara.strategyHistory.tab.${tab}`),
      }))}
    />
  );
}

/** What one strategy of the assistant has seen and traded. */
export function HistoryCognaraDetailsScreen() {
  const { name, params } = useRoute<'HistoryCognaraDetails'>();
  const isLoggedIn = useIsLoggedIn();
  const query = useCognaraStrategy(params.id);
  const errorState = useCognaraErrorState([query]);
  // The loaded strategy is ignored while the user is logged out, so data left in the query is not
  // shown then. Everything below, including the header button, depends on this value and not on
  // `query.data`.
  const strategy = isLoggedIn ? query.data : undefined;
  const id = strategy?.id;
  // The support button needs the id for its transaction, so it appears only once the strategy is
  // there. The title is left empty for a logged-out user.
  useNavigationOptions(useNavigation(), {
    headerRight:
      id === undefined
        ? undefined
        : () => (
            <SupportTransactionHeaderButton
              transaction={{ id, type: SupportTransactionType.Cognara }}
            />
          ),
    headerTitle: isLoggedIn ? t('screen.historyDetails.cognara.title') : '',
  });
  // This return has to stay below all the hooks, because React needs the same hooks to run on
  // every render, with or without a strategy.
  if (!strategy) return <CognaraScreenWaiting error={query.error} errorState={errorState} />;
  return (
    <Screen testID={name}>
      <Screen.ContentView style={styles.header}>
        <HistoryCognaraHeader strategy={strategy} />
        <HistoryCognaraDetailsTabs strategy={strategy} />
      </Screen.ContentView>
    </Screen>
  );
}

/**
 * The negative margin of `summary` lets its rows reach past the parent by `SPACE.l` on each side.
 * It has to change together with the padding around it.
 */
const styles = Styles.create({
  header: { gap: SPACE.l },
  summary: { marginHorizontal: -SPACE.l },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.xs },
  line: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, gap: SPACE.s },
  between: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.m,
    justifyContent: 'space-between',
  },
});

/**
 * Kept apart from the styles above because the border colour depends on the theme, so this sheet
 * is read through `useStyles`.
 */
const sheet = Styles.create(({ theme }) => ({
  cell: {
    borderBottomColor: theme.color.border,
    borderBottomWidth: 1,
    gap: SPACE.xs,
    paddingVertical: SPACE.m,
  },
}));

/*
 * Shows the history of one trading bot in three tabs: its orders with the fees paid, its events,
 * and its profit over time. The screen first settles whether the user is logged in and the bot can
 * be loaded, and only then draws the tabs, so everything below it gets a ready `bot`. Each tab
 * runs its own query by `bot.id`. Orders and events go through the common `HistoryListFrame`,
 * while the profit arrives as one whole curve and therefore handles its loading, empty and failed
 * states here.
 */
import { View } from 'react-native';
import { BotMarketItem } from '#/features/bots/components/BotMarketItem';
import { type BotPnlPoint, botPnlChartQuery } from '#/features/bots/core/api/botDetails';
import {
  type BotEvent,
  type BotHistoryOrder,
  botHistoryEventsQuery,
  botHistoryOrdersFeesQuery,
  botHistoryOrdersQuery,
} from '#/features/bots/core/api/botHistory';
import type { BotDetails } from '#/features/bots/core/bot';
import { useBotDetails } from '#/features/bots/core/useBotDetails';
import { botAmountFormat } from '#/features/bots/utils/botFormat';
import { SupportTransactionHeaderButton } from '#/features/support/components/transactionHelp';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { OwnAmountRow } from '#/shared/currency/balance/OwnAmount';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  BadgeLoss,
  BadgeProfit,
  BadgeSimple,
  BaseFlashList,
  LoadFailed,
  ResultSimple,
  Row,
  Screen,
  ScreenStateFailed,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  ScreenStateNotFound,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { HistoryListFrame } from '../components/HistoryListFrame';
import { HistoryMainSkeleton } from '../components/HistoryMainSkeleton';
import { HistoryDetailsPages } from './HistoryDetailsPages';

/**
 * The constant and the type share a name: `BotHistoryTabs.Order` is a value, and as a type the
 * name stands for 'order', 'events' or 'profit'.
 */
export const BotHistoryTabs = { Order: 'order', Events: 'events', Profit: 'profit' } as const;
export type BotHistoryTabs = EnumValue<typeof BotHistoryTabs>;

type OfBot = { bot: BotDetails };

function Order({ bot, order }: OfBot & { order: BotHistoryOrder }) {
  const { maybeHide } = useBalanceHidden();
  const styles = useStyles(sheet);
  const { moneyTicker, stockTicker } = bot;
  // Price, total and fee are in the bot's money coin, the amount in its stock coin. The price is
  // left readable when balances are hidden, while the three figures that tell how much the user
  // traded are masked. Titles serve as React keys below, so they have to differ from each other.
  const figures = [
    [t('history.bot.order.price'), botAmountFormat(order.price, moneyTicker)],
    [t('history.bot.order.amount'), maybeHide(botAmountFormat(order.amount, stockTicker))],
    [t('history.bot.order.total'), maybeHide(botAmountFormat(order.total, moneyTicker))],
    [t('history.bot.order.fee'), maybeHide(botAmountFormat(order.fee, moneyTicker))],
  ];
  // Any side other than 'buy' gets the loss badge. The side and the type are also parts of
  // translation keys, so a new value of either needs its text.
  return (
    <View style={styles.cell} testID="HistoryBotOrder">
      <View style={styles.line}>
        <BadgeSimple
          Badge={order.side === 'buy' ? BadgeProfit : BadgeLoss}
          text={t(`history.bot.order.side.${order.side}`)}
        />
        <Text color="textHead" font="InterMedium" style={styles.title}>
          {t(`history.bot.order.type.${order.type}`)}
        </Text>
        <Text variant="body-s">{dateFormatSeconds(order.finishedAt)}</Text>
      </View>
      {figures.map(([title, text]) => (
        <View key={title} style={styles.line}>
          <Text variant="body-s">{title}</Text>
          <Text color="textHead" variant="body-s">
            {text}
          </Text>
        </View>
      ))}
    </View>
  );
}

function Fees({ id }: { id: string }) {
  // The row is drawn without waiting for the query: until the data comes the formatter gets an
  // undefined amount and an empty ticker. A failed request has no message of its own here, and the
  // list of orders below does not depend on it.
  const { data } = useQuery(botHistoryOrdersFeesQuery({ id }));
  return (
    <Row.Container>
      <OwnAmountRow
        text={botAmountFormat(data?.amount, data?.ticker ?? '')}
        title={t('history.bot.fees')}
      />
    </Row.Container>
  );
}

function HistoryBotOrders({ bot }: OfBot) {
  // The fees are the list's header, so they scroll away together with the orders.
  return (
    <HistoryListFrame
      header={<Fees id={bot.id} />}
      query={botHistoryOrdersQuery({ id: bot.id })}
      renderItem={(order) => <Order bot={bot} order={order} />}
    />
  );
}

function Event({ event }: { event: BotEvent }) {
  const styles = useStyles(sheet);
  // The title is translated by the event's type, while `event.text` is shown just as it comes.
  return (
    <View style={styles.cell} testID="HistoryBotEvent">
      <View style={styles.line}>
        <Text color="textHead" font="InterMedium" style={styles.title}>
          {t(`history.bot.event.${event.type}`)}
        </Text>
        <Text variant="body-s">{dateFormatSeconds(event.timestamp)}</Text>
      </View>
      <Text variant="body-s">{event.text}</Text>
    </View>
  );
}

function HistoryBotEvents({ bot }: OfBot) {
  return (
    <HistoryListFrame
      query={botHistoryEventsQuery({ id: bot.id })}
      renderItem={(event) => <Event event={event} />}
    />
  );
}

function HistoryBotProfitCell({ bot, item }: OfBot & { item: BotPnlPoint }) {
  const { maybeHide } = useBalanceHidden();
  const styles = useStyles(sheet);
  // The profit carries its sign and the bot's money coin. It is masked with the balances, but the
  // percentage beside it stays visible, since it does not tell the sum.
  const profit = { currency: bot.moneyTicker, currencyIsShown: true, sign: true };
  return (
    <Row.Container style={styles.profit}>
      <Row>
        <Text variant="body-s">{dateFormatSeconds(item.timestamp)}</Text>
        <View style={styles.end}>
          <Row.Title color="textHead">{maybeHide(formatAmount(item.pnl, profit))}</Row.Title>
          <Text variant="body-s">{formatPercent(item.percent)}</Text>
        </View>
      </Row>
    </Row.Container>
  );
}

/** The newest first, unlike the curve. */
function HistoryBotProfit({ bot }: OfBot) {
  const styles = useStyles(sheet);
  const { data, isError, refetch } = useQuery(botPnlChartQuery({ id: bot.id }));
  // The skeleton is for the first load alone. Once there is data or an error the list is drawn, so
  // a refresh that fails later keeps the points already shown.
  if (!data && !isError) return <HistoryMainSkeleton />;
  // `toReversed` makes a copy, which matters because the array belongs to the query cache:
  // reversing it in place would turn the curve around for its other readers and flip it again on
  // the next render. Points 1, 2, 3 are listed as 3, 2, 1. With nothing to list, loaded but empty
  // data gives the empty state, and no data, which here means an error, gives the retry.
  // Timestamps are the keys, so two points must not share one.
  return (
    <BaseFlashList
      contentContainerStyle={styles.content}
      data={data?.toReversed()}
      keyExtractor={({ timestamp }) => String(timestamp)}
      ListEmptyComponent={
        data ? (
          <ResultSimple title={t('history.emptyState.description')} />
        ) : (
          <LoadFailed onRetry={refetch} title={t('history.failed')} />
        )
      }
      renderItem={({ item }) => <HistoryBotProfitCell bot={bot} item={item} />}
      tabIndex={0}
      withRefresh
    />
  );
}

function HistoryBotDetailsTabs({ bot }: OfBot) {
  // The `tab` values come from `BotHistoryTabs`, so a new page needs an entry there as well as its
  // content and title.
  return (
    <HistoryDetailsPages
      pages={[
        {
          content: <HistoryBotOrders bot={bot} />,
          tab: BotHistoryTabs.Order,
          title: t('bots.history.tabs.ordersHistory.title'),
        },
        {
          content: <HistoryBotEvents bot={bot} />,
          tab: BotHistoryTabs.Events,
          title: t('bots.history.tabs.eventsHistory.title'),
        },
        {
          content: <HistoryBotProfit bot={bot} />,
          tab: BotHistoryTabs.Profit,
          title: t('bots.history.tabs.profitHistory.title'),
        },
      ]}
    />
  );
}

/** What one bot has traded, gone through and earned. */
export function HistoryBotDetailsScreen() {
  const { name, params } = useRoute<'HistoryBotDetails'>();
  const isLoggedIn = useIsLoggedIn();
  const { bot, isFailed, isMissing, refetch } = useBotDetails(params);
  // Tied to the login, so a bot still held after a logout gives no id, and with it no support
  // button in the header.
  const id = isLoggedIn ? bot?.id : undefined;
  // Set before any of the early returns: it is a hook, and the header must also follow the states
  // that draw no bot. The button appears once the id is known, and the title is empty for a user
  // who is not logged in.
  useNavigationOptions(useNavigation(), {
    headerRight:
      id === undefined
        ? undefined
        : () => (
            <SupportTransactionHeaderButton
              transaction={{ id, type: SupportTransactionType.TradingBot }}
            />
          ),
    headerTitle: isLoggedIn ? t('screen.historyDetails.bot.title') : '',
  });
  // The order of these checks matters. Login comes first, since without it the state of the bot
  // says nothing useful to the user.
  if (!isLoggedIn) {
    return (
      <ScreenStateNotAuthorized
        text={t('screen.historyDetails.bot.state.auth.text')}
        title={t('screen.historyDetails.bot.state.auth.title')}
      />
    );
  }
  // A missing bot is told apart from a failed load before the latter is checked, because trying
  // again would not bring it back: this state offers no retry.
  if (isMissing) {
    return (
      <ScreenStateNotFound
        text={t('bots.details.notFound.text')}
        title={t('bots.details.notFound.title')}
      />
    );
  }
  if (isFailed) return <ScreenStateFailed onRetry={refetch} title={t('bots.details.failed')} />;
  // Must follow the two checks above: a missing or failed bot may also be undefined, and would
  // then seem to be loading for ever.
  if (!bot) return <ScreenStateLoading />;
  return (
    <Screen testID={name}>
      <Screen.ContentView style={{ gap: SPACE.l }}>
        <BotMarketItem bot={bot} size={32} />
        <HistoryBotDetailsTabs bot={bot} />
      </Screen.ContentView>
    </Screen>
  );
}

/**
 * A function of insets and theme, so it is read through `useStyles` in each component. The profit
 * list takes the insets as its own padding, which keeps the last point clear of the screen's edge.
 * Its rows are separate containers, and a radius of 0 with a bottom border makes them read as one
 * list.
 */
const sheet = Styles.create(({ insets, theme }) => ({
  cell: {
    borderBottomColor: theme.color.border,
    borderBottomWidth: 1,
    gap: SPACE.xs,
    paddingVertical: SPACE.m,
  },
  line: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.s,
    justifyContent: 'space-between',
  },
  title: { flex: 1 },
  profit: { borderBottomColor: theme.color.border, borderBottomWidth: 1, borderRadius: 0 },
  end: { alignItems: 'flex-end' },
  content: { paddingBottom: insets.bottom, paddingLeft: insets.left, paddingRight: insets.right },
}));

/*
 * Shows one bot, chosen by the route's params, with an overview page and, until it is stopped, a
 * page of its open orders. The screen first rules out guests, missing bots and failures, and only
 * then mounts the content with a loaded bot. Whether that bot is stopped decides the rest: a
 * stopped one loses the tabs and the orders page and gains the replicate button. One selection
 * object drives both the tab row and the pager, which keeps them in step.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { actionsSettle } from '#/shared/action/actionSubject';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useLiteHistoryProReturn } from '#/shared/appMode/useLiteHistoryProReturn';
import {
  BaseTab,
  RemoveInsets,
  Screen,
  ScreenStateFailed,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  ScreenStateNotFound,
  SPACE,
  Styles,
  TabPager,
  TabsSimple,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { useScreenshotShare } from '#/shared/navigation/core/useScreenshotShare';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { BotMarketItem } from '../components/BotMarketItem';
import { botStopMutation } from '../core/api/botActions';
import { type BotDetails, botIsStopped } from '../core/bot';
import { useBotDetails } from '../core/useBotDetails';
import { BotDetailsOpenOrders } from '../details/BotDetailsOpenOrders';
import { BotDetailsOverview } from '../details/BotDetailsOverview';
import { BotDetailsHeaderButtons, BotReplicateButton, botShare } from '../details/botActions';
import { botCaptureTabsClick } from '../utils/analytics/botCapture';

/**
 * The order of the entries is the order of the tabs, since the tab row takes its values from here.
 * Each value is also part of a translation key, as in `bots.details.tab.openOrders.text`, and is
 * sent with the tab event, so renaming one reaches further than this screen.
 */
const BotDetailsType = { Overview: 'overview', OpenOrders: 'openOrders' } as const;
type BotDetailsType = EnumValue<typeof BotDetailsType>;

function BotDetailsContent({ bot }: { bot: BotDetails }) {
  const [chosen, setChosen] = useState<BotDetailsType>(BotDetailsType.Overview);
  const isStopped = botIsStopped(bot);
  // Runs whenever the loaded bot turns out to be stopped, including on mount, and settles the stop
  // action under this bot's id.
  useEffect(() => {
    if (isStopped) actionsSettle(bot.id, [botStopMutation]);
  }, [bot.id, isStopped]);
  // A stopped bot has no orders page, so the selection is overridden here and not by resetting the
  // state. If a bot stops while `chosen` is `openOrders`, the very same render already selects
  // `overview`, and the pager isn't asked for a page that is gone.
  const selection = {
    selectedValue: isStopped ? BotDetailsType.Overview : chosen,
    // The tab row and the pager share this handler, so a change made through either one is
    // reported in the same way.
    onValueChange: (tab: BotDetailsType) => {
      botCaptureTabsClick({ assets: bot.market, botId: bot.id, botType: bot.type, tab });
      setChosen(tab);
    },
  };
  useNavigationOptions(useNavigation(), {
    headerRight: () => <BotDetailsHeaderButtons bot={bot} />,
  });
  useScreenshotShare(() => botShare(bot));
  return (
    <>
      <Screen.ContentView>
        <View style={styles.top}>
          <BotMarketItem bot={bot} isHeading size={32} />
          {!isStopped && (
            <TabsSimple
              {...selection}
              tabTestID="BotDetailsTabs"
              titleOf={(tab) => t(`bots.details.tab.${tab}.text`)}
              values={Object.values(BotDetailsType)}
            />
          )}
        </View>
        <RemoveInsets noBottom={!isStopped} noHorizontal style={styles.pages}>
          <TabPager {...selection}>
            <BaseTab tab={BotDetailsType.Overview}>
              <BotDetailsOverview bot={bot} />
            </BaseTab>
            {!isStopped && (
              <BaseTab tab={BotDetailsType.OpenOrders}>
                <BotDetailsOpenOrders bot={bot} />
              </BaseTab>
            )}
          </TabPager>
        </RemoveInsets>
      </Screen.ContentView>
      {isStopped && <BotReplicateButton bot={bot} />}
    </>
  );
}

/** One of the user's bots: how it does, its orders, and what can be done with it. */
export function BotDetailsScreen() {
  const { name, params } = useRoute<'BotDetails'>();
  useLiteHistoryProReturn(params.fromLiteHistory);
  const isLoggedIn = useIsLoggedIn();
  const { bot, isFailed, isMissing, refetch } = useBotDetails(params);
  // The returns start only after the hooks, which React needs to run in the same order on each
  // render. Login is tested first, so a guest is asked to sign in and not told that the bot is
  // missing. Loading comes last, as what remains when there is no bot and no verdict.
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  if (isMissing)
    return (
      <ScreenStateNotFound
        text={t('bots.details.notFound.text')}
        title={t('bots.details.notFound.title')}
      />
    );
  if (isFailed) return <ScreenStateFailed onRetry={refetch} title={t('bots.details.failed')} />;
  if (!bot) return <ScreenStateLoading />;
  // The key remounts the content when the route moves to another bot, so the chosen tab starts at
  // the overview again.
  return (
    <Screen testID={name}>
      <BotDetailsContent bot={bot} key={bot.id} />
    </Screen>
  );
}

const styles = Styles.create({ top: { gap: SPACE.l, paddingBottom: SPACE.s }, pages: { flex: 1 } });

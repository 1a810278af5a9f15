/*
 * Draws the bots tab, in one form for guests and another for signed-in users. Login and demo mode
 * are read at the top, and demo mode is passed down to the parts that hide something in it. Both
 * forms share the block with the create and demo buttons, which test access before they open
 * anything. For a signed-in user the chosen tab drives both the tab row and the list, and one
 * polled summary supplies the totals and the bot count.
 */
import Bot from 'lucide-react-native/icons/bot';
import Plus from 'lucide-react-native/icons/plus';
import { useState } from 'react';
import { View } from 'react-native';
import {
  BotCompetitionEntry,
  useBotCompetitionEntryIsAwaited,
} from '#/features/botCompetition/components/BotCompetitionEntry';
import { useAction } from '#/shared/action/useAction';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  BaseScrollView,
  ButtonSecondary,
  ButtonSimple,
  IconFramed,
  modalPresent,
  SPACE,
  Styles,
  Text,
  useRemoveInsets,
} from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { BotDemoBanner } from '../components/BotDemoBanner';
import { BotTypesModal } from '../components/BotTypesModal';
import { BotMoney, BotProfit } from '../components/botFigures';
import { type BotSummary, botSummaryQuery } from '../core/api/botList';
import { BOT_POLL_INTERVAL } from '../core/botConstants';
import { useBotDemoStore } from '../core/botDemoStore';
import { botCaptureNewClick, botCaptureTabsClick } from '../utils/analytics/botCapture';
import { useBotDemoEntry } from '../utils/demo/botDemo';
import { useCheckTradingBotAccess } from '../utils/useBotCreateNavigate';
import { BotMainList, BotMainTabs, BotMainTabsType } from './BotMainList';
import { BotTemplates } from './BotTemplates';

/**
 * Accepts a summary that isn't loaded yet and keeps its layout then: both lines stay in place, and
 * the profit line shows the missing-value mark instead of a figure.
 */
function Summary({ summary }: { summary: BotSummary | undefined }) {
  return (
    <View style={styles.summary} testID="BotSummary">
      <Text>{t('bots.main.summary.invested')}</Text>
      <Text variant="accent-l">
        <BotMoney amount={summary?.investedAmount} ticker={summary?.ticker ?? ''} />
      </Text>
      <Text>
        {t('bots.figure.totalProfit')}{' '}
        {summary ? (
          <BotProfit
            amount={summary.totalProfit}
            ratio={summary.totalProfitPercent}
            ticker={summary.ticker}
          />
        ) : (
          FORMAT_MISSING
        )}
      </Text>
    </View>
  );
}

function Entries({ isDemoMode }: { isDemoMode: boolean }) {
  const accessCheck = useCheckTradingBotAccess();
  const tryDemo = useBotDemoEntry();
  // Access is tested first, so a user who may not run bots gets the sheet from the access check
  // and doesn't reach the offer of play money or the switch into demo mode.
  const demo = useAction(async () => {
    if (accessCheck()) await tryDemo();
  });
  // The click is counted before access is tested, so presses by users who may not run bots are in
  // the figures too. Moving the capture behind the check would change what the event measures.
  const create = useAction(async () => {
    botCaptureNewClick();
    if (accessCheck()) await modalPresent(BotTypesModal, undefined);
  });
  return (
    <>
      <View style={styles.buttons}>
        <ButtonSimple
          IconLeft={Plus}
          onPress={() => create.run()}
          size="m"
          style={styles.button}
          testID="BotMainCreate"
          text={t('bots.main.create')}
        />
        {!isDemoMode && (
          <ButtonSimple
            Button={ButtonSecondary}
            onPress={() => demo.run()}
            size="m"
            style={styles.button}
            testID="BotMainTryDemo"
            text={t('bots.demo.entry')}
          />
        )}
      </View>
      <BotCompetitionEntry />
    </>
  );
}

function Guest({ isDemoMode }: { isDemoMode: boolean }) {
  const navigation = useNavigation();
  // The login button is left out while the competition entry is awaited. The entry is drawn above
  // that button, so one that came late would push the button down.
  const isEntryAwaited = useBotCompetitionEntryIsAwaited();
  return (
    <BaseScrollView contentContainerStyle={styles.header} testID="BotMainGuest">
      <View style={styles.hero}>
        <IconFramed Icon={Bot} size={40} />
        <Text style={styles.heroText} variant="h2">
          {t('bots.main.guest.title')}
        </Text>
        <Text style={styles.heroText}>{t('bots.main.guest.text')}</Text>
      </View>
      <Entries isDemoMode={isDemoMode} />
      {!isEntryAwaited && (
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={() => navigation.navigate('Login')}
          size="m"
          testID="BotMainLogin"
          text={t('bots.main.guest.login')}
        />
      )}
    </BaseScrollView>
  );
}

function Own({ isDemoMode }: { isDemoMode: boolean }) {
  // The tab is kept here and not in the tab row, because the list below needs it as its type as
  // well.
  const [tab, setTab] = useState<BotMainTabsType>(BotMainTabsType.Running);
  const isEntryAwaited = useBotCompetitionEntryIsAwaited();
  // With a stale time of 0 a cached summary is shown at once but is fetched again on mount, and
  // the interval keeps it moving while the tab is open.
  const { data: summary, isFetched } = useQuery(botSummaryQuery(), {
    refetchInterval: BOT_POLL_INTERVAL,
    staleTime: 0,
  });
  const tabChange = (next: BotMainTabsType) => {
    botCaptureTabsClick({ tab: next });
    setTab(next);
  };
  // The tabs count as loading until the first summary request has ended, well or badly, and the
  // competition entry is no longer awaited. If that request failed there is no summary, and the
  // count falls back to 0. The header is built as an element here, so it can use the summary and
  // the tab without passing them through the list.
  const header = (
    <View style={styles.header}>
      {(!summary || summary.investedAmount) && <Summary summary={summary} />}
      <Entries isDemoMode={isDemoMode} />
      <BotMainTabs
        count={summary?.count ?? 0}
        isLoading={!isFetched || isEntryAwaited}
        onPressFilter={tabChange}
        selectedFilter={tab}
      />
    </View>
  );
  // Templates are of real markets.
  const footer = <View>{!isDemoMode && <BotTemplates />}</View>;
  // The list is told to wait on the same flag that holds the tabs in their loading state, so the
  // two leave it together.
  return (
    <BotMainList
      isWaiting={isEntryAwaited}
      ListFooterComponent={footer}
      ListHeaderComponent={header}
      type={tab}
    />
  );
}

/** The user's bots, in place of the trade screen's terminal. */
export function BotsTradeTab() {
  // Signing in or out swaps one component for another, so the state of the old one is dropped. A
  // user who was on another tab, signed out and came back starts on the running bots again.
  const isLoggedIn = useIsLoggedIn();
  const isDemoMode = useBotDemoStore((state) => state.isDemoMode);
  const bannerStyle = useRemoveInsets({ noHorizontal: true, style: styles.banner });
  return (
    <>
      <BotDemoBanner style={bannerStyle} />
      {isLoggedIn ? <Own isDemoMode={isDemoMode} /> : <Guest isDemoMode={isDemoMode} />}
    </>
  );
}

const styles = Styles.create({
  header: { gap: SPACE.l, paddingBottom: SPACE.m, paddingTop: SPACE.l },
  banner: { marginTop: SPACE.s },
  summary: { gap: SPACE.xs },
  buttons: { flexDirection: 'row', gap: SPACE.s },
  button: { flex: 1 },
  hero: { alignItems: 'center', gap: SPACE.m, paddingVertical: SPACE.xxl },
  heroText: { maxWidth: 320, textAlign: 'center' },
});

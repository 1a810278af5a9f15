/*
 * Shows a KXT holder's position, the first unhold requests, the current benefits and both level
 * ladders, with buttons that lead to holding and unholding. The gate supplies the levels, and the
 * content then waits for the request queue before it draws anything. The position figures, the
 * settings and the queue each come from their own query, so they can arrive at different times.
 * The toolbar sits outside the gate and is drawn whatever the gate shows.
 */
import History from 'lucide-react-native/icons/history';
import { View } from 'react-native';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import { historyNavigate } from '#/shared/appMode/historyNavigate';
import { useLiteHistoryProReturn } from '#/shared/appMode/useLiteHistoryProReturn';
import {
  ButtonIcon,
  ButtonInfo,
  ButtonPlainLink,
  ButtonPlainPrimary,
  ButtonSecondary,
  ButtonSimple,
  LoadFailed,
  Screen,
  ScreenStateLoading,
  SPACE,
  Styles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { KxtHolderGate, KxtSection } from '../components/KxtSection';
import { BenefitsForOwningOrHoldingSection } from '../components/levels/BenefitsForOwningOrHoldingSection';
import { BenefitList, HoldingBenefitsSection } from '../components/position/benefitSections';
import { KxtPositionCard } from '../components/position/KxtPositionCard';
import {
  KxtUnholdRequestListItem,
  tokenUnholdQueueOnDeleteClick,
} from '../components/unhold/unholdRequests';
import { kxtUnholdRequestsQuery } from '../core/api/kxtHolding';
import type { KxtBenefits } from '../core/api/kxtToken';
import { useKxtFullInfo } from '../core/useKxtFullInfo';

/**
 * A cap for this screen only: with five requests waiting, two are listed here and the link in the
 * section's header opens the full queue.
 */
const REQUESTS_SHOWN = 2;

function BoostToolbarActions() {
  const navigation = useNavigation();
  return (
    <View style={styles.toolbar}>
      <ButtonIcon
        accessibilityLabel={t('kxt.boost.history')}
        Button={ButtonPlainPrimary}
        Icon={History}
        onPress={() => historyNavigate(navigation, { tab: 'main', subTab: 'withdraw' })}
        testID="Boost/history"
      />
      <ButtonInfo
        Button={ButtonPlainPrimary}
        onPress={() => navigation.navigate('TokenLanding')}
        testID="Boost/info"
      />
    </View>
  );
}

/**
 * Boost and QueueSection both call this, so the wait in the one and the list in the other rest on
 * the same query and the same flattened pages.
 */
const useUnholdQueue = () => useQueryInfinite(kxtUnholdRequestsQuery(), { select: pagesFlat });

function QueueSection() {
  const navigation = useNavigation();
  const queue = useUnholdQueue();
  // Stays undefined while there is no data, which keeps "not loaded" apart from "loaded and empty"
  // in the checks below.
  const shown = queue.data?.slice(0, REQUESTS_SHOWN);

  // The failure replaces the section only when there is nothing to list. If a later refetch fails,
  // the requests that were already loaded stay visible.
  if (!shown && queue.isError) {
    return <LoadFailed onRetry={queue.refetch} title={t('kxt.unhold.queue.failed')} />;
  }
  // An empty queue leaves out the whole section, title included, so a user without requests sees
  // no gap.
  if (!shown?.length) return null;
  return (
    <KxtSection
      action={
        <ButtonSimple
          Button={ButtonPlainLink}
          onPress={() => navigation.navigate('TokenUnholdQueue')}
          size="s"
          testID="Boost/queue"
          text={t('kxt.unhold.queue.all')}
        />
      }
      title={t('kxt.unhold.queue.title')}
    >
      <View>
        {shown.map((request, index) => (
          <KxtUnholdRequestListItem
            key={request.id}
            isLast={index === shown.length - 1}
            onDeletePress={tokenUnholdQueueOnDeleteClick}
            unholdRequest={request}
          />
        ))}
      </View>
    </KxtSection>
  );
}

/**
 * Every hook here has to stay above the early return for the loading state, or their order would
 * change between renders. The wait ends on an error as well as on data, so a failed queue doesn't
 * block the screen: QueueSection then offers the retry.
 */
function Boost({ levels }: { levels: KxtBenefits }) {
  const navigation = useNavigation();
  // What is left of today's free withdrawals and checks changes without an event.
  const settings = useQuery(apiSettingsQuery(), { refetchOnMount: 'always' }).data;
  // Both levels are undefined until the settings have loaded or when there is no user in them; the
  // ladders are drawn all the same, without an own level.
  const { holdingLevel, owningLevel } = settings?.user?.benefits ?? {};
  // Starts at 0 while the balances load, which keeps the unhold button disabled until something is
  // known to be releasable. With 100 really held and all 100 assigned to the launchpad, it stays
  // disabled too.
  const { realHoldWithoutLaunchpad } = useKxtFullInfo();
  // It stands above the rest, and would push that down.
  if (useUnholdQueue().isPending) return <ScreenStateLoading />;

  return (
    <Screen testID="TokenBoost">
      <Screen.Content contentContainerStyle={styles.content} withRefresh>
        <KxtPositionCard levels={levels.holding} />
        <QueueSection />
        <KxtSection title={t('kxt.boost.yourBenefits')}>
          <BenefitList />
          <HoldingBenefitsSection />
        </KxtSection>
        <KxtSection title={t('screen.token.benefits.holding.title')}>
          <BenefitsForOwningOrHoldingSection
            ladder="holding"
            levels={levels}
            ownLevel={holdingLevel}
          />
        </KxtSection>
        <KxtSection title={t('screen.token.benefits.owning.title')}>
          <BenefitsForOwningOrHoldingSection
            ladder="owning"
            levels={levels}
            ownLevel={owningLevel}
          />
        </KxtSection>
      </Screen.Content>
      <Screen.ButtonContainer horizontal>
        <ButtonSimple
          onPress={() => navigation.navigate('TokenHold')}
          style={styles.half}
          testID="Boost/holdOpen"
          text={t('kxt.boost.hold')}
        />
        <ButtonSimple
          Button={ButtonSecondary}
          disabled={!realHoldWithoutLaunchpad.gt(0)}
          onPress={() => navigation.navigate('TokenUnhold')}
          style={styles.half}
          testID="Boost/unholdOpen"
          text={t('kxt.boost.unhold')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** The user's tokens and what they bring. */
export function TokenBoostScreen() {
  // Called here and not in Boost, so it runs even while the gate isn't showing its children.
  useLiteHistoryProReturn(useRoute<'TokenBoost'>().params?.fromLiteHistory);
  return (
    <>
      <NavigationHeader right={<BoostToolbarActions />} title={t('kxt.boost.screenName')} />
      <KxtHolderGate>{(levels) => <Boost levels={levels} />}</KxtHolderGate>
    </>
  );
}

const styles = Styles.create({
  toolbar: { alignItems: 'center', flexDirection: 'row', gap: SPACE.l },
  content: { gap: SPACE.xl, paddingTop: SPACE.s },
  half: { flex: 1 },
});

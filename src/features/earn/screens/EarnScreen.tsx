/*
 * The main screen of earning, with one tab for available plans and one for active ones. The outer
 * screen sets the header and turns away guests, a disabled feature and pending terms; only then
 * does it mount the content. The main tab is kept in the route's `type` param, which drives the
 * tab bar and the pager together. The choice within the active plans comes from a hook of its own
 * and is shared by the kind tabs and the list under them.
 */
import History from 'lucide-react-native/icons/history';
import { View } from 'react-native';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { historyNavigate } from '#/shared/appMode/historyNavigate';
import {
  BaseTab,
  ButtonIcon,
  ButtonInfo,
  ButtonPlainPrimary,
  RemoveInsets,
  Screen,
  ScreenStateNotAuthorized,
  ScreenStateNotAvailable,
  SPACE,
  Styles,
  TabNavigation,
  TabPager,
  TabSimple,
  useInsets,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { EarnActivePlansList } from '../components/active/EarnActivePlansList';
import { EarnActivePlansTabs } from '../components/active/EarnActivePlansTabs';
import { EarnAvailablePlans } from '../components/available/EarnAvailablePlans';
import {
  EarnRateChangeAlert,
  EarnStateTerms,
  useEarnTermsArePending,
} from '../components/notices/earnNotices';
import { earnFixedInvestmentsQuery } from '../core/api/earnFixedInvestments';
import {
  EARN_FLEX_ACTIVE_ALL,
  earnFlexInvestmentHistoryQuery,
} from '../core/api/earnFlexInvestments';
import { earnCaptureHistoryClick } from '../utils/earnCapture';
import { useEarnActivePlansTab } from '../utils/earnKindSelection';

function InfoButton() {
  const navigation = useNavigation();
  // Reports the click, then opens the history on its investment part.
  const historyOpen = () => {
    earnCaptureHistoryClick('lending_main');
    historyNavigate(navigation, { subTab: 'investment', tab: 'main' });
  };
  return (
    <View style={styles.buttons}>
      <ButtonInfo
        Button={ButtonPlainPrimary}
        onPress={() => navigation.navigate('EarnLanding')}
        testID="Lending/header/info"
      />
      <ButtonIcon
        accessibilityLabel={t('screen.history.title')}
        Button={ButtonPlainPrimary}
        Icon={History}
        onPress={historyOpen}
        testID="EarnHeaderHistory"
      />
    </View>
  );
}

/**
 * Draws one tab, that of the active plans, with a counter that covers both kinds.
 */
function ActivePlanTabs() {
  const fixed = useQuery(earnFixedInvestmentsQuery()).data;
  const flex = useQueryInfinite(earnFlexInvestmentHistoryQuery(EARN_FLEX_ACTIVE_ALL)).data;
  // Adds the fixed investments to the flexible entries in the pages loaded so far: 2 fixed ones
  // and pages of 20 and 5 give 27. A query without data counts as zero, so the number can grow as
  // answers arrive, and at zero there is no counter.
  const count = (fixed?.length ?? 0) + (flex ? pagesFlat(flex).length : 0);
  return (
    <TabNavigation value="active">
      <TabNavigation.Title>{t('lending.tabs.active.plans')}</TabNavigation.Title>
      {count > 0 && <TabNavigation.Counter count={count} />}
    </TabNavigation>
  );
}

/**
 * The kind tabs take the side insets as margins here, while the list gets nothing but the selected
 * tab.
 */
function EarnActivePlans() {
  const { left, right } = useInsets();
  const { onValueChange, selectedTab } = useEarnActivePlansTab();
  return (
    <>
      <EarnActivePlansTabs
        onValueChange={onValueChange}
        selectedValue={selectedTab}
        style={{ marginLeft: left, marginRight: right, marginTop: SPACE.l }}
      />
      <EarnActivePlansList selectedTab={selectedTab} />
    </>
  );
}

function EarnScreenContent() {
  const navigation = useNavigation();
  const { name, params } = useRoute<'Earn'>();
  // Only an explicit `active` selects the second tab. Missing params, which the route allows, and
  // any other value fall back to `available`, so the pager is never without a page.
  const selection = {
    // Writes the choice to the route and keeps no state here. The new param comes back through
    // `useRoute` and moves the tabs and the pager, so another screen can choose the tab by
    // navigating with a `type`.
    onValueChange: (type: 'active' | 'available') => navigation.setParams({ type }),
    selectedValue: params?.type === 'active' ? params.type : ('available' as const),
  };
  return (
    <Screen testID={name}>
      <Screen.TopSection style={styles.top}>
        <EarnRateChangeAlert style={styles.alert} />
        <TabNavigation.Container {...selection} testID="Lending/tabs">
          <TabSimple
            Tab={TabNavigation}
            title={t('lending.tabs.available.plans')}
            value="available"
          />
          <ActivePlanTabs />
        </TabNavigation.Container>
      </Screen.TopSection>
      <RemoveInsets noBottom noHorizontal style={styles.pages}>
        <TabPager {...selection}>
          <BaseTab tab="available">
            <EarnAvailablePlans />
          </BaseTab>
          <BaseTab tab="active">
            <EarnActivePlans />
          </BaseTab>
        </TabPager>
      </RemoveInsets>
    </Screen>
  );
}

/** The home of earning: the plans on offer, and the user's own. */
export function EarnScreen() {
  const theme = useTheme();
  const navigation = useNavigation();
  const { name } = useRoute();
  const isLoggedIn = useIsLoggedIn();
  const isDisabled = featureIsDisabled(useAppFeatures().earn);
  const areTermsPending = useEarnTermsArePending();
  // The opposite of the three early returns below, and it has to change along with them. Otherwise
  // the header buttons could stand above a state that has no content.
  const hasContent = isLoggedIn && !isDisabled && !areTermsPending;

  // Runs ahead of the returns, so the header follows each state: after a logout the buttons and
  // the background go and the title becomes empty.
  useNavigationOptions(navigation, {
    headerRight: hasContent ? () => <InfoButton /> : undefined,
    headerStyle: hasContent ? { backgroundColor: theme.color.bgLayer1 } : undefined,
    headerTitle: hasContent ? t('earn.v2.screen.title') : '',
  });

  // The order decides what is shown when several conditions hold: a guest is asked to log in even
  // while the feature is disabled, and pending terms come last.
  if (!isLoggedIn) return <ScreenStateNotAuthorized text={t('account.earn.unauthorized.text')} />;
  if (isDisabled) return <ScreenStateNotAvailable feature="earn" />;
  if (areTermsPending) return <EarnStateTerms testID={name} />;
  // The queries behind the active counter live inside this content, so this screen doesn't start
  // them for a guest or before the terms are settled.
  return <EarnScreenContent />;
}

/**
 * `pages` takes the height left under the top section.
 */
const styles = Styles.create({
  buttons: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
  top: { paddingBottom: 0, paddingTop: 0 },
  alert: { marginBottom: SPACE.s },
  pages: { flex: 1 },
});

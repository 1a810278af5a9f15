/*
 * Shows the user's funds as a row of tabs over a pager with one page for each view. The screen
 * holds the chosen view and takes it from the route, at first and again whenever new parameters
 * are consumed. The pages below work out which views exist at the moment and fall back to the
 * total if the chosen one isn't among them. Tabs and pager both report to the same setter, while
 * the scroll position goes into a separate live value that drives the colour of the background
 * circle.
 */
import ChartPie from 'lucide-react-native/icons/chart-pie';
import Settings2 from 'lucide-react-native/icons/settings-2';
import { useState } from 'react';
import { View } from 'react-native';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { hasBalance } from '#/shared/currency/balance/balanceAmount';
import { balanceTotalQuery } from '#/shared/currency/balance/balanceTotalQuery';
import {
  BaseTab,
  ButtonIcon,
  modalPresent,
  removeInsets,
  ScreenStateNotAuthorized,
  ScreenTab,
  SPACE,
  Styles,
  TabNavigation,
  TabPager,
  TabsSimple,
  Text,
  TOUCH_AREA_MIN,
  useStyles,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { AnalyticsTab } from '#/shared/navigation/routeValues/AnalyticsTab';
import { useTabRoute } from '#/shared/navigation/tab/useTabRoute';
import { useNavigationRouteConsume } from '#/shared/navigation/utils/useNavigationRouteConsume';
import { liveMake } from '#/shared/other/core/live';
import { objectKeys } from '#/shared/other/core/objectKeys';
import { featureIsCollateralHidden } from '#/shared/other/features/featureCombined';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { BalanceSettings, BalanceSettingsLocation } from '../components/BalanceSettings';
import { AnimatedBlurredCircle } from '../components/BlurredCircle';
import { BalanceBotsTab } from '../components/tab/BalanceBotsTab';
import { BalanceEarnTab } from '../components/tab/BalanceEarnTab';
import { useBalanceVerificationNoticeModal } from '../components/tab/BalanceVerificationNoticeModal';
import {
  BalanceMainTab,
  BalanceMarginTab,
  BalanceSpotTab,
  BalanceTotalTab,
} from '../components/tab/currencyTabs';
import { BalanceViewType, balanceViewFromParam } from '../core/balanceView';

/**
 * The order of the keys is the order of the tabs, the pages and the background colours. Each key
 * has to be a field of a balance entry as well, because the search for funds reads the entries by
 * it.
 */
const PAGES = {
  total: { Page: BalanceTotalTab, color: 'accentBlue' },
  main: { Page: BalanceMainTab, color: 'accentIndigo' },
  spot: { Page: BalanceSpotTab, color: 'accentGreen' },
  margin: { Page: BalanceMarginTab, color: 'accentOrange' },
  earn: { Page: BalanceEarnTab, color: 'accentLime' },
  bots: { Page: BalanceBotsTab, color: 'accentViolet' },
} as const;

const VIEWS = objectKeys(PAGES);

/** The view of a product that isn't offered stays for as long as funds lie in it. */
function useBalanceViews() {
  const features = useAppFeatures();
  // Keeps the views in which at least one currency has a balance. Selecting inside the query
  // narrows what the hook returns from all balances to a short list of names.
  const { data: funded } = useQueryRealtime(balanceTotalQuery(), {
    select: (balances) =>
      VIEWS.filter((view) => Object.values(balances).some((entry) => hasBalance(entry[view]))),
  });
  // Views without an entry here can't be hidden, so total, main and spot are there whatever the
  // features say.
  const isHidden: { [View in BalanceViewType]?: boolean } = {
    margin: featureIsCollateralHidden(features),
    earn: featureIsHidden(features.earn),
    bots: featureIsHidden(features.tradingBot),
  };
  // Until the balances are known, a product that isn't offered stays out; its tab joins once funds
  // turn up in it.
  return VIEWS.filter((view) => !isHidden[view] || funded?.includes(view));
}

type BalancePagesProps = { chosen: BalanceViewType; onChoose: (view: BalanceViewType) => void };

function BalancePages({ chosen, onChoose }: BalancePagesProps) {
  const navigation = useNavigation();
  const theme = useTheme();
  const styles = useStyles(sheet);
  const views = useBalanceViews();
  // The choice itself is left untouched in the screen. If it names a view that appears only after
  // the balances load, the total shows first and the chosen view takes over by itself.
  const selected = views.find((view) => view === chosen) ?? BalanceViewType.Total;
  // The position in pages, fractions included: an offset of 540 at a page width of 360 is 1.5,
  // halfway between the second page and the third. The state initializer makes the value once, so
  // later renders keep the object that the circle follows. The index can't be -1, because the
  // total is among the views in any case.
  const [pagePlace] = useState(() => liveMake(views.indexOf(selected)));
  useBalanceVerificationNoticeModal();

  return (
    <>
      <AnimatedBlurredCircle
        color={views.map((view) => theme.color[PAGES[view].color])}
        colorProgress={pagePlace}
      />
      <View style={styles.header}>
        <Text.Heading style={styles.title}>{t('tabs.balance')}</Text.Heading>
        <ButtonIcon
          accessibilityLabel={t('analytics.title')}
          Icon={ChartPie}
          onPress={() =>
            navigation.navigate('Analytics', {
              tab: selected === 'margin' ? AnalyticsTab.Collateral : AnalyticsTab.Total,
            })
          }
          size="s"
          testID="Balance/analytics"
        />
        <ButtonIcon
          accessibilityLabel={t('balance.settings.title.balance')}
          Icon={Settings2}
          onPress={() => modalPresent(BalanceSettings, BalanceSettingsLocation.Balance)}
          size="s"
          testID="Balance/settings"
        />
      </View>
      <TabsSimple
        onValueChange={onChoose}
        selectedValue={selected}
        style={styles.tabs}
        testID="Balance/Tabs"
        Tab={TabNavigation}
        titleOf={(view) => t(`balance.view.${view}`)}
        values={views}
      />
      <TabPager
        onScroll={({ nativeEvent: { contentOffset, layoutMeasurement } }) =>
          layoutMeasurement.width > 0 && pagePlace.set(contentOffset.x / layoutMeasurement.width)
        }
        onValueChange={onChoose}
        scrollEventThrottle={16}
        selectedValue={selected}
      >
        {views.map((view) => {
          // A capitalised name is needed, since JSX takes a lower-case tag for a built-in element.
          const { Page } = PAGES[view];
          return (
            <BaseTab key={view} tab={view}>
              <Page />
            </BaseTab>
          );
        })}
      </TabPager>
    </>
  );
}

/** The user's funds, view by view. */
export function BalanceScreen() {
  const { screen } = useStyles(sheet);
  const route = useTabRoute<'Balance'>();
  // The initializer runs on the first render only. A later navigation to the mounted tab with
  // another type reaches the state through the consuming hook below.
  const [view, setView] = useState(() => balanceViewFromParam(route.params?.type));
  useNavigationRouteConsume(route, () => setView(balanceViewFromParam(route.params?.type)));

  // The pages mount only for a logged-in user, so their hooks for balances and the verification
  // notice don't run before that.
  if (!useIsLoggedIn()) {
    return (
      <ScreenStateNotAuthorized
        Screen={ScreenTab}
        text={t('balances.state.auth.text')}
        title={t('balances.state.auth.title')}
      />
    );
  }
  return (
    <ScreenTab testID="Balance">
      <View style={screen}>
        <BalancePages chosen={view} onChoose={setView} />
      </View>
    </ScreenTab>
  );
}

/**
 * The header and the tabs add the side insets themselves, because padding on the whole screen
 * would also narrow the pager and keep the lists from the edges.
 */
const sheet = Styles.create(({ insets }) => ({
  // The lists reach all edges but the top one.
  screen: {
    ...removeInsets({ insets }, {}, { noBottom: true, noHorizontal: true, noTop: true }),
    flex: 1,
    paddingTop: insets.top,
  },
  header: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.s,
    height: TOUCH_AREA_MIN,
    paddingLeft: insets.left,
    paddingRight: insets.right,
  },
  title: { flex: 1 },
  tabs: { marginLeft: insets.left, marginRight: insets.right },
}));

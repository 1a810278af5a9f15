/*
 * Shows the account's history as tabs of lists, or asks the user to log in. The outer screen holds
 * the content back until the settings are there, because they decide which tabs exist. Inside, one
 * selection state holds the tab, the sub-tab of each tab and the market filters; route parameters,
 * the tab bar, the pager and the sections all change it through updates of the current value. The
 * header and everything under it share one report object through context.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import { useLiteHistoryProReturn } from '#/shared/appMode/useLiteHistoryProReturn';
import {
  BaseTab,
  LoadAbsent,
  RemoveInsets,
  Screen,
  ScreenStateNotAuthorized,
  SPACE,
  TabNavigation,
  TabPager,
  TabSimple,
  useSearch,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { useNavigationRouteConsume } from '#/shared/navigation/utils/useNavigationRouteConsume';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { HistoryHeader } from '../components/HistoryHeader';
import { HistoryReportList } from '../components/HistoryReportList';
import { HistorySection } from '../components/HistorySection';
import { HistoryReportContext, historyReportMake } from '../core/historyReport';
import {
  HISTORY_SELECTION_FIRST,
  historySelectionOpen,
  historySubTabSelected,
} from '../core/historySelection';
import { HistoryTab, historySubTabsOf } from '../core/historyTabs';
import { useHistoryPlans } from '../core/useHistoryPlans';
import { historySearchValue } from '../money/core/historyCodes';

const TABS = Object.values(HistoryTab);

function HistoryScreenContent() {
  const route = useRoute<'History'>();
  const features = useAppFeatures();
  const plans = useHistoryPlans();
  const search = useSearch();
  // The initializer runs once per mount, so the context value stays the same object from render to
  // render.
  const [report] = useState(historyReportMake);
  // The parameters are applied to the very first state, so the screen opens on the requested tab
  // without showing another one before it.
  const [selection, setSelection] = useState(() =>
    historySelectionOpen(HISTORY_SELECTION_FIRST, route.params),
  );
  // Parameters followed here build on the current selection, not on the first one, so what the
  // user has chosen since is the starting point.
  useNavigationRouteConsume(route, () =>
    setSelection((current) => historySelectionOpen(current, route.params)),
  );

  // A tab without sub-tabs is left out, since its section would have nothing to select. Reports
  // shows a single list and stays whatever the features are, which also means that there is at
  // least one page.
  const pages = TABS.map((tab) => ({
    tab,
    subTabs: historySubTabsOf(tab, features, plans),
  })).filter(({ subTabs, tab }) => subTabs.length > 0 || tab === HistoryTab.Reports);
  // The selected tab may be missing, for instance when a link asks for one that the features leave
  // out. The first page is shown then, and it exists because Reports is never filtered out. The
  // state itself is left as it is, so the wanted tab shows once it becomes available.
  const { subTabs, tab } = pages.find((page) => page.tab === selection.tab) ?? pages[0]!;
  const subTab = historySubTabSelected(selection, tab, subTabs);
  // The tab bar and the pager get the same value and the same callback, so a change in either
  // moves both.
  const tabs = {
    // Only the tab is replaced. The sub-tabs are kept by tab, so coming back to a tab finds the
    // sub-tab that was left there.
    onValueChange: (value: HistoryTab) => setSelection((current) => ({ ...current, tab: value })),
    selectedValue: tab,
  };

  return (
    <HistoryReportContext value={report}>
      <HistoryHeader form={search.form} onReport={report.open} subTab={subTab} tab={tab} />
      <TabNavigation.Container
        {...tabs}
        style={{ flexGrow: 0, marginTop: SPACE.xs }}
        testID="HistoryTabs"
      >
        {pages.map((page) => (
          <TabSimple
            key={page.tab}
            Tab={TabNavigation}
            testID={`HistoryTab/${page.tab}`}
            title={t(`history.tab.${page.tab}`)}
            value={page.tab}
          />
        ))}
      </TabNavigation.Container>
      <RemoveInsets noBottom noHorizontal style={{ flex: 1 }}>
        <TabPager {...tabs}>
          {pages.map((page) => (
            <BaseTab key={page.tab} tab={page.tab}>
              {page.tab === HistoryTab.Reports ? (
                <HistoryReportList />
              ) : (
                <HistorySection
                  filterMarkets={selection.filterMarkets}
                  onSubTabChange={(value) =>
                    setSelection((current) => ({
                      ...current,
                      subTabs: { ...current.subTabs, [page.tab]: value },
                    }))
                  }
                  search={historySearchValue(search.value)}
                  selected={historySubTabSelected(selection, page.tab, page.subTabs)!}
                  subTabs={page.subTabs}
                />
              )}
            </BaseTab>
          ))}
        </TabPager>
      </RemoveInsets>
    </HistoryReportContext>
  );
}

/** All that has happened on the account, and the way to have it as a file. */
export function HistoryScreen() {
  const navigation = useNavigation();
  const { name, params } = useRoute<'History'>();
  const isLoggedIn = useIsLoggedIn();
  // The parameters are gone once they have been followed.
  const [fromLiteHistory] = useState(params?.fromLiteHistory);
  useLiteHistoryProReturn(fromLiteHistory);
  const settings = useQuery(apiSettingsQuery());
  // Logged in, the screen has HistoryHeader instead, and showing both would give two headers. The
  // navigation header is for the logged-out state.
  useNavigationOptions(navigation, { headerShown: !isLoggedIn, headerTitle: '' });

  // This return has to stay below the hooks above, since React needs the same hooks in each
  // render, before and after a login.
  if (!isLoggedIn) {
    return (
      <ScreenStateNotAuthorized
        text={t('history.state.auth.text')}
        title={t('history.state.auth.title')}
      />
    );
  }
  return (
    <Screen testID={name}>
      {/* Which lists there are is known with the features only. */}
      {settings.data ? (
        <HistoryScreenContent />
      ) : (
        <View style={{ flex: 1, justifyContent: 'center' }}>
          <LoadAbsent height={220} query={settings} title={t('history.failed')} />
        </View>
      )}
    </Screen>
  );
}

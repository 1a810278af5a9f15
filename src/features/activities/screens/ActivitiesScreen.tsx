/*
 * Gives a signed-in user a strip of tabs above a pager of the same tabs, and gives a guest a
 * sign-in state instead. The route's `tab` parameter seeds a selection kept in local state, and
 * the strip and the pager both read and write that one selection, so a change in either moves the
 * other. Each page is looked up in a table keyed by tab, which settles its body, whether a shared
 * bar is wrapped round it and where its history footer leads.
 */
import { type ComponentType, useState } from 'react';
import { View } from 'react-native';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import type { HistoryRouteParams } from '#/shared/appMode/historyNavigate';
import {
  BaseTab,
  ButtonInfo,
  ButtonPlainPrimary,
  modalPresent,
  RemoveInsets,
  Screen,
  ScreenStateNotAuthorized,
  SPACE,
  Styles,
  TabNavigation,
  TabPager,
  TabsSimple,
  useStyles,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { ActivitiesInfoModal } from '../components/ActivitiesInfoModal';
import { ActivitiesHistoryFooter, ActivitiesTabWithBar } from '../components/ActivitiesStrips';
import {
  ActivitiesBorrowsTab,
  ActivitiesBotsTab,
  ActivitiesCollateralOrdersTab,
  ActivitiesLendingTab,
  ActivitiesOrdersTab,
  ActivitiesPositionsTab,
} from '../components/activitiesTabBodies';
import { ActivitiesTab } from '../core/ActivitiesTab';
import { activitiesTabFromParam, useActivitiesVisibleTabs } from '../core/activitiesTabs';

type Page = {
  Body: ComponentType;
  /** The body brings filters of its own. */
  hasBar?: boolean;
  /** Where what has ended is listed; absent where the body knows better. */
  history?: HistoryRouteParams;
};

/**
 * Typed as a full `Record`, so a tab added to the enum fails to compile until it has a page here.
 */
const PAGES: Record<ActivitiesTab, Page> = {
  [ActivitiesTab.Orders]: {
    Body: ActivitiesOrdersTab,
    history: { tab: 'spot', subTab: 'orders' },
  },
  [ActivitiesTab.CollateralOrders]: {
    Body: ActivitiesCollateralOrdersTab,
    hasBar: true,
    history: { tab: 'collateral', subTab: 'collateralOrders' },
  },
  [ActivitiesTab.Positions]: {
    Body: ActivitiesPositionsTab,
    history: { tab: 'collateral', subTab: 'collateralPositions' },
  },
  [ActivitiesTab.Borrows]: {
    Body: ActivitiesBorrowsTab,
    history: { tab: 'collateral', subTab: 'borrow' },
  },
  [ActivitiesTab.Lending]: { Body: ActivitiesLendingTab, hasBar: true },
  [ActivitiesTab.Bots]: { Body: ActivitiesBotsTab, history: { tab: 'spot', subTab: 'bots' } },
};

/**
 * With `hasBar` the body is rendered bare, because it already has filters; otherwise
 * `ActivitiesTabWithBar` goes round it. Lending, for example, has `hasBar` and no `history`, so it
 * gets neither the wrapper nor the footer.
 */
function ActivitiesTabContent({ tab }: { tab: ActivitiesTab }) {
  const { Body, hasBar, history } = PAGES[tab];
  return (
    <View style={{ flex: 1 }}>
      {hasBar ? (
        <Body />
      ) : (
        <ActivitiesTabWithBar>
          <Body />
        </ActivitiesTabWithBar>
      )}
      {history && <ActivitiesHistoryFooter history={history} />}
    </View>
  );
}

function ActivitiesScreenContent({ requestedTab }: { requestedTab?: ActivitiesTab }) {
  const styles = useStyles(sheet);
  const tabs = useActivitiesVisibleTabs();
  // Holds the raw choice, which may be undefined or name a tab that isn't visible; it is resolved
  // below, on each render.
  const [chosen, setChosen] = useState(requestedTab);
  const [followed, setFollowed] = useState(requestedTab);
  // Follows a new route parameter by setting state during render, so React renders again with the
  // new tab before it paints the old one. Say the screen opens on Orders and the user moves to
  // Bots: when the route then asks for Positions, both states become Positions. Without
  // `followed`, the comparison would have to be with `chosen`, and the user's own move would be
  // undone at once. Asking again for the tab last followed changes nothing.
  if (followed !== requestedTab) {
    setFollowed(requestedTab);
    setChosen(requestedTab);
  }
  // Resolved against the visible tabs each time, so a choice stays valid when that list changes.
  // Both controls must get this same object, or they would drift apart.
  const selection = {
    onValueChange: setChosen,
    selectedValue: activitiesTabFromParam(chosen, tabs),
  };
  return (
    <>
      <RemoveInsets noHorizontal noTop style={styles.strip}>
        <TabsSimple
          {...selection}
          contentContainerStyle={styles.tabs}
          testID="ActivitiesTabs"
          Tab={TabNavigation}
          tabTestID="ActivitiesTab"
          titleOf={(tab) => t(`activities.tab.${tab}`)}
          values={tabs}
        />
      </RemoveInsets>
      <RemoveInsets noBottom noHorizontal style={{ flex: 1 }}>
        <TabPager {...selection}>
          {tabs.map((tab) => (
            <BaseTab key={tab} style={{ paddingTop: SPACE.l }} tab={tab}>
              <ActivitiesTabContent tab={tab} />
            </BaseTab>
          ))}
        </TabPager>
      </RemoveInsets>
    </>
  );
}

function ActivitiesInfoButton() {
  return (
    <ButtonInfo
      Button={ButtonPlainPrimary}
      onPress={() => modalPresent(ActivitiesInfoModal)}
      testID="ActivitiesInfoButton"
    />
  );
}

/** What the user has running, by product. */
export function ActivitiesScreen() {
  const { color } = useTheme();
  const navigation = useNavigation();
  const { name, params } = useRoute<'Activities'>();
  const isLoggedIn = useIsLoggedIn();
  // Hooks have to run in the same order on each render, so the options are set before the early
  // return for guests, and undefined values leave a guest without the info button and the coloured
  // header.
  useNavigationOptions(navigation, {
    headerRight: isLoggedIn ? () => <ActivitiesInfoButton /> : undefined,
    headerStyle: isLoggedIn ? { backgroundColor: color.bgLayer1 } : undefined,
  });
  if (!isLoggedIn) {
    return (
      <ScreenStateNotAuthorized
        text={t('activities.state.auth.text')}
        title={t('activities.state.auth.title')}
      />
    );
  }
  return (
    <Screen testID={name}>
      <ActivitiesScreenContent requestedTab={params?.tab} />
    </Screen>
  );
}

/**
 * The side insets are padding on the strip's content and not on the strip, so they don't hold back
 * its background.
 */
const sheet = Styles.create(({ insets, theme }) => ({
  strip: { backgroundColor: theme.color.bgLayer1 },
  tabs: { paddingLeft: insets.left, paddingRight: insets.right },
}));

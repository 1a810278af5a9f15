/*
 * Shows a logged-in user's strategies under a total and a button for a new chat, and a guest view
 * to everyone else. It owns the selected tab, which drives both the strategies that are loaded and
 * the source recorded for a new chat. Once the portfolio settles, the header is built here and the
 * rows are left to CognaraStrategiesContent.
 */
import SquarePen from 'lucide-react-native/icons/square-pen';
import { useState } from 'react';
import { View } from 'react-native';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { BaseBone, ButtonSimple, RADIUS, Skeleton, SPACE, Styles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { CognaraTab } from '#/shared/navigation/routeValues/CognaraTab';
import { useCognaraStrategies } from '../../core/useCognaraStrategies';
import { CognaraBones } from '../CognaraPanel';
import { CognaraGuest } from '../cognaraStates';
import {
  CognaraStrategiesContent,
  CognaraStrategyTabs,
  CognaraTradeTotal,
  useCognaraNewChat,
} from './CognaraStrategiesContent';

/** Clears the button that rises from the tab bar. */
const BOTTOM_SPACE = 52;

/**
 * Borrows the real header's style, so the bones start at the same top padding and the screen
 * shifts less when the content arrives.
 */
function Placeholder() {
  return (
    <Skeleton style={styles.header}>
      <BaseBone style={styles.buttonBone} />
      <BaseBone style={styles.tabsBone} />
      <CognaraBones count={2} height={200} />
    </Skeleton>
  );
}

/** The user's strategies, in place of the trade screen's terminal. */
export function CognaraTradeTab() {
  const isLoggedIn = useIsLoggedIn();
  const [tab, setTab] = useState<CognaraTab>(CognaraTab.Active);
  const { list, portfolio, strategies } = useCognaraStrategies(tab);
  const newChat = useCognaraNewChat(tab);
  // Follows all the hooks, so logging in or out doesn't change their order. It comes before the
  // pending check, so a guest sees the guest view whatever state the portfolio is in.
  if (!isLoggedIn) return <CognaraGuest />;
  if (portfolio.isPending) return <Placeholder />;

  const header = (
    <View style={styles.header}>
      <View style={styles.total}>
        <CognaraTradeTotal portfolio={portfolio.data} />
        <ButtonSimple
          IconLeft={SquarePen}
          onPress={newChat}
          size="m"
          testID="CognaraTradeNewChat"
          text={t('cognara.chat.newChat')}
        />
      </View>
      <CognaraStrategyTabs onTabChange={setTab} running={portfolio.data?.running} tab={tab} />
    </View>
  );
  // No onNewChat is passed because the header already has that button; the empty state then shows
  // its plain text alone.
  return (
    <CognaraStrategiesContent
      contentContainerStyle={styles.list}
      ListHeaderComponent={header}
      list={list}
      strategies={strategies}
    />
  );
}

/**
 * The bottom padding of 52 replaces the shared list's own SPACE.l and isn't added to it, as this
 * style is applied later.
 */
const styles = Styles.create({
  header: { gap: SPACE.l, paddingBottom: SPACE.m, paddingTop: SPACE.l },
  total: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  list: { paddingBottom: BOTTOM_SPACE },
  buttonBone: { borderRadius: RADIUS.pill, height: 40, width: 140 },
  tabsBone: { height: 32, width: '60%' },
});

/*
 * Lays out a plan's screen as a head, a tab bar and one page below them. The caller hands over
 * both pages as ready elements, and local state picks the one to render.
 */
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { Screen, SPACE, Styles, TabsSimple, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { EnumValue } from '#/shared/other/core/EnumValue';

/**
 * Each value is at once the prop name of its page and the end of a translation key, and the order
 * here is the order of the tabs. A new entry therefore needs both a prop and a translation.
 */
const AutoInvestDetailsTab = { Overview: 'overview', History: 'history' } as const;
type AutoInvestDetailsTab = EnumValue<typeof AutoInvestDetailsTab>;

type InvestPlanTabsProps = Record<AutoInvestDetailsTab | 'badge' | 'icon', ReactNode> & {
  title: string;
};

/** The body of a plan's screen: its name and status above its overview or its purchases. */
export function InvestPlanTabs({ badge, icon, title, ...pages }: InvestPlanTabsProps) {
  // Just the chosen page is in the tree, so pages of different component types lose their local
  // state on a switch.
  const [tab, setTab] = useState<AutoInvestDetailsTab>(AutoInvestDetailsTab.Overview);
  return (
    <Screen.ContentView>
      <View style={styles.head}>
        {icon}
        <View style={styles.title}>
          <Text.Heading numberOfLines={2} variant="h3">
            {title}
          </Text.Heading>
          {badge}
        </View>
      </View>
      <TabsSimple
        onValueChange={setTab}
        selectedValue={tab}
        style={styles.tabs}
        tabTestID="Plan/tab"
        titleOf={(value) => t(`autoInvest.planDetails.tab.${value}`)}
        values={Object.values(AutoInvestDetailsTab)}
      />
      {pages[tab]}
    </Screen.ContentView>
  );
}

const styles = Styles.create({
  head: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m, marginTop: SPACE.xs },
  title: { alignItems: 'flex-start', flex: 1, gap: SPACE.xxs },
  tabs: { flexShrink: 0, marginVertical: SPACE.l },
});

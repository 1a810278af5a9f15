import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { inertProps, restingStyle } from '#/platform/focus';
import { QueryProvider } from '#/shared/api/core/query/QueryProvider';
import { SPACE, Styles, TabFilter, TabSimple, useStyles } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { LazyProvider } from '#/shared/navigation/core/LazyProvider';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import type { HistorySelection } from '../core/historySelection';
import type { HistorySubTab } from '../core/historyTabs';
import { HISTORY_LISTS } from './historyLists';

type HistorySectionProps = {
  subTabs: readonly HistorySubTab[];
  selected: HistorySubTab;
  onSubTabChange: (subTab: HistorySubTab) => void;
  search: string;
  filterMarkets: HistorySelection['filterMarkets'];
};

/**
 * The lists of one tab. Those that were opened stay, with their filters and their place, but out of
 * view they neither fetch nor are drawn.
 */
export function HistorySection(props: HistorySectionProps) {
  const { filterMarkets, onSubTabChange, search, selected, subTabs } = props;
  const { t } = useTranslation();
  const styles = useStyles(sheet);
  const isLazy = useIsLazy();
  const [opened, setOpened] = useState<readonly HistorySubTab[]>([]);
  if (!isLazy && !opened.includes(selected)) setOpened([...opened, selected]);
  return (
    <>
      <TabFilter.Container
        contentContainerStyle={styles.subTabs}
        onValueChange={onSubTabChange}
        selectedValue={selected}
        style={styles.bar}
      >
        {subTabs.map((subTab) => (
          <TabSimple
            key={subTab}
            Tab={TabFilter}
            testID={`HistorySubTab/${subTab}`}
            title={t(`history.subTab.${subTab}`)}
            value={subTab}
          />
        ))}
      </TabFilter.Container>
      <View style={styles.lists}>
        {subTabs.map((subTab) => {
          const List = HISTORY_LISTS[subTab];
          const market = filterMarkets[subTab];
          const isHidden = subTab !== selected;
          return opened.includes(subTab) ? (
            <View
              key={`${subTab}/${market?.opening}`}
              {...inertProps(isHidden)}
              style={[StyleSheet.absoluteFill, restingStyle(isHidden)]}
              testID={isHidden ? undefined : `HistoryList/${subTab}`}
            >
              <QueryProvider>
                <LazyProvider value={isHidden}>
                  <List filterMarket={market?.name} search={search} />
                </LazyProvider>
              </QueryProvider>
            </View>
          ) : null;
        })}
      </View>
    </>
  );
}

const sheet = Styles.create(({ insets }) => ({
  bar: { flexGrow: 0, marginTop: SPACE.m },
  subTabs: { paddingLeft: insets.left, paddingRight: insets.right },
  lists: { flex: 1 },
}));

/*
 * Shows a tab's sub-tabs and, beneath them, a stack of the lists opened so far, of which only the
 * selected one is in view. Selecting a sub-tab adds its list to `opened`, and later selections
 * merely hide or reveal it. A running search also reaches the lists through
 * `HistorySearchContext`, as the element to show when nothing is found.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { inertProps, restingStyle } from '#/platform/focus';
import { QueryProvider } from '#/shared/api/core/query/QueryProvider';
import {
  ButtonSecondary,
  ButtonSimple,
  ResultNotFound,
  ResultSimple,
  SPACE,
  Styles,
  TabsSimple,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { LazyProvider } from '#/shared/navigation/core/LazyProvider';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import { HistorySearchContext } from '../core/historySearchContext';
import type { HistorySelection } from '../core/historySelection';
import { type HistorySubTab, historySubTabHasSearch } from '../core/historyTabs';
import { HISTORY_LISTS } from './historyLists';

type HistorySectionProps = {
  subTabs: readonly HistorySubTab[];
  selected: HistorySubTab;
  onSubTabChange: (subTab: HistorySubTab) => void;
  search: string;
  filterMarkets: HistorySelection['filterMarkets'];
};

type NothingFoundProps = Pick<HistorySectionProps, 'onSubTabChange' | 'selected' | 'subTabs'>;

/** Says how far the search went, and takes it to the other lists. */
function NothingFound({ onSubTabChange, selected, subTabs }: NothingFoundProps) {
  // The selected list has just been searched, and lists without a search couldn't use the term. If
  // none is left, the text changes to `textAlone` and no buttons are drawn.
  const others = subTabs.filter((each) => each !== selected && historySubTabHasSearch(each));
  const list = t(`history.subTab.${selected}`);
  return (
    <View style={styles.nothingFound}>
      <ResultSimple
        Result={ResultNotFound}
        testID="HistoryNothingFound"
        text={t(`history.nothingFound.${others.length > 0 ? 'text' : 'textAlone'}`, { list })}
        title={t('history.nothingFound.title')}
      />
      <View style={styles.others}>
        {others.map((subTab) => (
          <ButtonSimple
            Button={ButtonSecondary}
            key={subTab}
            onPress={() => onSubTabChange(subTab)}
            size="s"
            testID={`HistorySearchIn/${subTab}`}
            text={t(`history.subTab.${subTab}`)}
          />
        ))}
      </View>
    </View>
  );
}

/**
 * The lists of one tab. Those that were opened stay, with their filters and their place, but out of
 * view they neither fetch nor are drawn.
 */
export function HistorySection(props: HistorySectionProps) {
  const { filterMarkets, onSubTabChange, search, selected, subTabs } = props;
  const { bar, subTabs: subTabsStyle } = useStyles(sheet);
  const isLazy = useIsLazy();
  // Grows in the order of opening and never shrinks: going from `deposit` to `withdraw` gives
  // both, and `deposit` stays mounted but hidden.
  const [opened, setOpened] = useState<readonly HistorySubTab[]>([]);
  // Setting state while rendering makes React render again at once, before the children. The
  // `includes` check ends this after one extra pass; without it the component would loop. While
  // the section is lazy nothing is added, so no list mounts.
  if (!isLazy && !opened.includes(selected)) setOpened([...opened, selected]);
  return (
    <>
      <TabsSimple
        contentContainerStyle={subTabsStyle}
        onValueChange={onSubTabChange}
        selectedValue={selected}
        style={bar}
        tabTestID="HistorySubTab"
        titleOf={(subTab) => t(`history.subTab.${subTab}`)}
        values={subTabs}
      />
      <View style={styles.lists}>
        {subTabs.map((subTab) => {
          // The capital letter matters, as JSX would take a lowercase name for a built-in element.
          const List = HISTORY_LISTS[subTab];
          // `opening` is part of the key below. A new value remounts the list, which drops its
          // filters and starts it with the given market; without a market the key stays the same.
          const market = filterMarkets[subTab];
          // One flag drives everything about being out of view: focus, style, the test id and the
          // laziness that the list reads.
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
                  <HistorySearchContext value={search ? <NothingFound {...props} /> : undefined}>
                    <List filterMarket={market?.name} search={search} />
                  </HistorySearchContext>
                </LazyProvider>
              </QueryProvider>
            </View>
          ) : null;
        })}
      </View>
    </>
  );
}

const styles = Styles.create({
  lists: { flex: 1 },
  nothingFound: { gap: SPACE.l, marginTop: SPACE.l },
  others: { flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.s, justifyContent: 'center' },
});

/**
 * `flexGrow: 0` keeps the tab bar at its own height, leaving the rest to the lists.
 */
const sheet = Styles.create(({ insets }) => ({
  bar: { flexGrow: 0, marginTop: SPACE.m },
  subTabs: { paddingLeft: insets.left, paddingRight: insets.right },
}));

/*
 * Draws the user's bots as a paged list, along with the tabs that switch between running and
 * stopped ones. Neither component holds the selected tab: both get it through their props, as the
 * same BotMainTabsType. The list turns it into a status group, follows that group with
 * useBotsFollowed, and decides from the query's state whether to show rows, bones, an empty result
 * or a failure.
 */
import type { ReactElement } from 'react';
import { View } from 'react-native';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import {
  BaseBone,
  BaseFlashList,
  LoadFailed,
  PageFooter,
  pageNextAsk,
  RADIUS,
  ResultSimple,
  Skeleton,
  SPACE,
  Styles,
  TabFilter,
  TabSimple,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { BotStatusGroup } from '../core/api/botList';
import { BotMainListCell } from './BotMainListCell';
import { useBotsFollowed } from './useBotsFollowed';

export const BotMainTabsType = { Running: 'running', Stopped: 'stopped' } as const;
/**
 * The type shares the constant's name, so one import serves for both the values and the type.
 */
export type BotMainTabsType = EnumValue<typeof BotMainTabsType>;

/** Clears the button that rises from the tab bar. */
const BOTTOM_SPACE = 52;

type BotMainTabsProps = {
  /**
   * Shown on the running tab only, and hidden at 0.
   */
  count: number;
  isLoading: boolean;
  onPressFilter: (tab: BotMainTabsType) => void;
  selectedFilter: BotMainTabsType;
};

export function BotMainTabs({ count, isLoading, onPressFilter, selectedFilter }: BotMainTabsProps) {
  if (isLoading)
    return (
      <Skeleton>
        <BaseBone style={styles.tabsBone} />
      </Skeleton>
    );
  return (
    <TabFilter.Container onValueChange={onPressFilter} selectedValue={selectedFilter}>
      <TabFilter testID="BotMainTabs/running" value={BotMainTabsType.Running}>
        <TabFilter.Title numberOfLines={1}>{t('bots.main.tab.running.text')}</TabFilter.Title>
        {count > 0 && <TabFilter.Counter count={count} maxDigits={1} />}
      </TabFilter>
      <TabSimple
        Tab={TabFilter}
        testID="BotMainTabs/stopped"
        title={t('bots.main.tab.stopped.text')}
        value={BotMainTabsType.Stopped}
      />
    </TabFilter.Container>
  );
}

function Separator() {
  return <View style={styles.separator} />;
}

type BotMainListProps = {
  /** The header may still grow: rows come when they can stay in their places. */
  isWaiting: boolean;
  /**
   * Shown once the outcome is known and no further page remains.
   */
  ListFooterComponent: ReactElement;
  ListHeaderComponent: ReactElement;
  type: BotMainTabsType;
};

/** The user's running or stopped bots. A bot that holds funds counts as running. */
export function BotMainList({
  isWaiting,
  ListFooterComponent,
  ListHeaderComponent,
  type,
}: BotMainListProps) {
  const isRunning = type === BotMainTabsType.Running;
  const list = useBotsFollowed(isRunning ? BotStatusGroup.Funded : BotStatusGroup.Stopped);
  // Rows that have loaded are withheld while the header may grow, and the bones stand in their
  // place.
  const data = isWaiting ? undefined : list.data;
  // A failure counts as an outcome as well, but not during the wait, when the bones stay.
  const isKnown = data !== undefined || (list.isError && !isWaiting);

  const emptyRender = () => {
    // The list shows this element only when it has no rows, so data here means an answer without
    // bots. This has to be tested before isKnown, which is true in that case too and would report
    // a failure.
    if (data)
      return (
        <ResultSimple
          style={styles.result}
          text={t(`bots.main.${isRunning ? 'running' : 'deactivated'}.resultEmpty.text`)}
          title={t(`bots.main.${isRunning ? 'running' : 'deactivated'}.resultEmpty.title`)}
        />
      );
    if (isKnown)
      return (
        <LoadFailed onRetry={list.refetch} style={styles.result} title={t('bots.main.failed')} />
      );
    return (
      <Skeleton style={styles.bones}>
        <BaseBone style={styles.cardBone} />
        <BaseBone style={styles.cardBone} />
      </Skeleton>
    );
  };

  // While there are more pages, PageFooter takes the place of the caller's footer, which therefore
  // doesn't appear in the middle of the list or under the bones. The next page is asked for once
  // the end is within half a visible length.
  return (
    <BaseFlashList
      contentContainerStyle={styles.list}
      data={data && pagesFlat(data)}
      ItemSeparatorComponent={Separator}
      keyExtractor={({ id }) => id}
      ListEmptyComponent={emptyRender()}
      ListFooterComponent={
        list.hasNextPage ? <PageFooter list={list} /> : isKnown ? ListFooterComponent : null
      }
      ListHeaderComponent={ListHeaderComponent}
      onEndReached={() => pageNextAsk(list)}
      onEndReachedThreshold={0.5}
      renderItem={({ item }) => <BotMainListCell bot={item} />}
      showsVerticalScrollIndicator={false}
      testID="BotMainList"
      toSides
      withRefresh
    />
  );
}

/**
 * Nothing here depends on the theme, so the styles are used directly and not through useStyles.
 */
const styles = Styles.create({
  list: { paddingBottom: BOTTOM_SPACE },
  separator: { height: SPACE.m },
  result: { paddingVertical: SPACE.xl },
  tabsBone: { borderRadius: RADIUS.s, height: 32, width: '40%' },
  bones: { gap: SPACE.m },
  cardBone: { borderRadius: RADIUS.l, height: 232 },
});

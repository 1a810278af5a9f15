// The list of one category, day by day, with all its states.

import type { ReactElement } from 'react';
import { View } from 'react-native';
import type { Page } from '#/shared/api/core/query/page';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import type { QueryConfigInfinite } from '#/shared/api/core/query/queryConfig';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import {
  BaseFlashList,
  BoneText,
  ButtonSimple,
  LoadFailed,
  PageFooter,
  pageNextAsk,
  RADIUS,
  ResultSimple,
  rowRenderGuard,
  Skeleton,
  SPACE,
  Styles,
  Text,
  usePagesSeek,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { dateFromSeconds } from '#/shared/time/date';
import { dateNow } from '#/shared/time/dateNow';
import {
  type LiteHistoryFeedDay,
  liteHistoryDateTitle,
  liteHistoryFeedDays,
} from './core/liteHistoryDates';
import { LiteHistoryFeedRowSkeleton } from './liteHistoryFeedRow';

/**
 * Fewer kept rows than this, in a list narrowed by isKept, make the hook look for further pages.
 */
const ROWS_ENOUGH = 20;

/** The rows of a paged list. One that is narrowed here goes on until it has a page full of rows. */
export function useLiteHistoryList<Row, PageParam = number>(
  query: QueryConfigInfinite<Page<Row>, PageParam>,
  /** A filter that the exchange doesn't know. */
  isKept?: (row: Row) => boolean,
) {
  // The pages are flattened into one array of rows, so the code below doesn't deal with page
  // borders. With a stale time of zero, rows held from before count as outdated at once.
  const list = useQueryInfinite(query, {
    select: pagesFlat,
    staleTime: 0,
  });
  const { fetchNextPage, hasNextPage, isFetchingNextPage, isFetchNextPageError } = list;
  const kept = isKept ? list.data?.filter(isKept) : list.data;
  // The pages may be narrowed before they come here, too.
  const isSeeking = usePagesSeek(list, !!kept && kept.length < (isKept ? ROWS_ENOUGH : 1));
  // Seeking counts as fetching, so the list looks busy between two pages as well. The rows are
  // undefined both before the first data and while none is kept but more pages exist; an empty
  // array means that the end was reached.
  return {
    ...{ fetchNextPage, hasNextPage, isFetchingNextPage, isFetchNextPageError },
    error: list.error,
    isFetching: list.isFetching || isSeeking,
    isPending: list.isPending,
    refetch: list.refetch,
    // Nothing is empty before its end is known.
    rows: hasNextPage && kept?.length === 0 ? undefined : kept,
  };
}

/**
 * PageParam is left as unknown, since a list that is only shown needn't care how its pages are
 * addressed.
 */
export type LiteHistoryList<Row> = Omit<
  ReturnType<typeof useLiteHistoryList<Row, unknown>>,
  'rows'
> & { rows: Row[] | undefined };

type LiteHistoryFeedDayCardProps<Item> = {
  day: LiteHistoryFeedDay<Item>;
  title: string;
  renderItem: (item: Item) => ReactElement;
  keyExtractor: (item: Item) => string;
};

/**
 * A whole day is one item of the outer list, so all its rows are drawn together, however many
 * there are. A row whose key is null or undefined falls back on its place in the day.
 */
function LiteHistoryFeedDayCard<Item>(props: LiteHistoryFeedDayCardProps<Item>) {
  const { day, keyExtractor, renderItem, title } = props;
  const { block, card } = useStyles(sheet);
  const rowRender = rowRenderGuard((row: { item: Item }) => renderItem(row.item));
  return (
    <View style={block} testID="LiteHistoryDay">
      <Text.Heading variant="body-s">{title}</Text.Heading>
      <View style={card}>
        {day.items.map((item, index) => (
          <View key={keyExtractor(item) ?? index}>{rowRender({ item })}</View>
        ))}
      </View>
    </View>
  );
}

/**
 * Two day cards with three and two bones. The counts serve as React keys too, so they have to
 * differ from each other.
 */
export function LiteHistoryFeedSkeleton() {
  const { block, card, content } = useStyles(sheet);
  return (
    <Skeleton style={[styles.fill, content]} testID="LiteHistoryFeedSkeleton">
      {[3, 2].map((count) => (
        <View key={count} style={block}>
          <BoneText size="s" style={{ width: 64 }} />
          <View style={card}>
            {Array.from({ length: count }, (_, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: bones are all alike.
              <LiteHistoryFeedRowSkeleton key={index} />
            ))}
          </View>
        </View>
      ))}
    </Skeleton>
  );
}

type LiteHistoryEmptyStateProps = {
  title: string;
  text: string;
  buttonText: string;
  onButtonPress: () => void;
};

export function LiteHistoryEmptyState(props: LiteHistoryEmptyStateProps) {
  const { buttonText, onButtonPress, text, title } = props;
  return (
    <ResultSimple style={styles.state} text={text} title={title}>
      <ButtonSimple
        onPress={onButtonPress}
        testID="LiteHistoryEmptyStateButton"
        text={buttonText}
      />
    </ResultSimple>
  );
}

type LiteHistoryFeedProps<Row> = {
  list: LiteHistoryList<Row>;
  /** Seconds. */
  time: (row: Row) => number;
  /**
   * Has to be unique within a day, where it becomes the React key of a row.
   */
  keyOf: (row: Row) => string;
  renderItem: (row: Row) => ReactElement;
  /** Stands for a list without rows. */
  empty: ReactElement;
};

/**
 * With rows, the list is shown even if a later page failed. Without rows but with an error, the
 * list gets no days and LoadFailed takes the empty place; an empty array of rows puts the caller's
 * element there.
 */
export function LiteHistoryFeed<Row>(props: LiteHistoryFeedProps<Row>) {
  const { empty, keyOf, list, renderItem, time } = props;
  const { content } = useStyles(sheet);
  // Waits while there is neither a row array nor an error. This covers the first load and also the
  // search through pages of which no row was kept.
  if (!list.rows && !list.error) return <LiteHistoryFeedSkeleton />;
  // Read once per render, so that the titles of all days are judged against the same moment.
  const now = dateNow();
  return (
    <BaseFlashList
      contentContainerStyle={content}
      data={liteHistoryFeedDays(list.rows ?? [], time)}
      keyExtractor={({ date }) => String(date)}
      ListEmptyComponent={
        list.rows ? (
          empty
        ) : (
          <LoadFailed onRetry={list.refetch} style={styles.state} title={t('history.failed')} />
        )
      }
      ListFooterComponent={list.rows?.length ? <PageFooter list={list} /> : null}
      onEndReached={() => pageNextAsk(list)}
      onEndReachedThreshold={0.5}
      renderItem={({ item: day }) => (
        <LiteHistoryFeedDayCard
          day={day}
          keyExtractor={keyOf}
          renderItem={renderItem}
          title={liteHistoryDateTitle(dateFromSeconds(day.date), now, t)}
        />
      )}
      testID="LiteHistoryRows"
      withRefresh
    />
  );
}

const styles = Styles.create({ fill: { flex: 1 }, state: { flexGrow: 1, marginTop: SPACE.xl } });

/**
 * These depend on the theme and the safe area, so components read them through useStyles; the
 * fixed ones in styles are used directly.
 */
const sheet = Styles.create(({ insets, theme }) => ({
  block: { gap: SPACE.s, paddingTop: SPACE.l },
  card: {
    ...theme.shadow.s,
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    gap: SPACE.m,
    padding: SPACE.m,
  },
  content: { paddingBottom: insets.bottom, paddingLeft: insets.left, paddingRight: insets.right },
}));

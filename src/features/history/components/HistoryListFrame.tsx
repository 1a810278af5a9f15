/*
 * Draws one paged list and picks what stands in its place: a skeleton while nothing has loaded, a
 * retry message when the first load failed, an empty message, or the rows. Pages go through
 * `pagesFlat` and then `historyRowsOnce`, and the same `keyOf` serves there and as the list's key
 * extractor, so both agree on what makes a row distinct. Reaching the end asks for the next page
 * through the same `list` object that the footer reads.
 */
import { type ReactElement, type ReactNode, use } from 'react';
import { View } from 'react-native';
import { type HistoryRowKey, historyRowsOnce } from '#/shared/api/core/query/historyPaging';
import type { Page } from '#/shared/api/core/query/page';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import type { QueryConfigInfinite } from '#/shared/api/core/query/queryConfig';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import {
  BaseFlashList,
  LoadFailed,
  PageFooter,
  pageNextAsk,
  ResultSimple,
  SPACE,
  Styles,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import { useHistoryReport } from '../core/historyReport';
import { HistorySearchContext } from '../core/historySearchContext';
import { HistoryFilterContainer } from './HistoryFilter';
import { HistoryMainSkeleton } from './HistoryMainSkeleton';

type HistoryListFrameProps<Row, PageParam> = {
  query: QueryConfigInfinite<Page<Row>, PageParam>;
  /** The chips. */
  filters?: ReactNode;
  /** Scrolls away with the rows, and is there while they load. */
  header?: ReactElement;
  /** Stands for a list without rows, in place of the usual words. */
  empty?: ReactElement;
  renderItem: (row: Row) => ReactElement;
  /** Opens the list's report, from the header. */
  report?: () => void;
  /** The record's `id` when absent. */
  keyOf?: HistoryRowKey<Row>;
};

/**
 * The cast claims an `id` without checking for one, so a row that lacks it gives undefined.
 * Records known by something else need their own `keyOf`.
 */
const idOf = (row: unknown) => (row as { id?: string }).id;

/** One list of the history with its filters, its pages and all its states. */
export function HistoryListFrame<Row, PageParam = number>({
  empty,
  filters,
  header,
  keyOf = idOf,
  query,
  renderItem,
  report,
}: HistoryListFrameProps<Row, PageParam>) {
  const styles = useStyles(sheet);
  const isLazy = useIsLazy();
  // Set only while a search is on. It wins over `empty`, which in turn wins over the usual words.
  const nothingFound = use(HistorySearchContext);
  useHistoryReport(report);
  const list = useQueryInfinite(query, {
    select: (paged) => historyRowsOnce(pagesFlat(paged), keyOf),
    staleTime: 0,
  });
  // Undefined means that no page has come yet, while an empty array is a loaded list without rows.
  // A failure after rows have loaded therefore leaves them in view, as the error message needs
  // `rows` to be undefined.
  const rows = list.data;

  // The filters stay outside the switch between skeleton and list, so they aren't remounted when
  // the first page arrives.
  return (
    <View style={styles.frame}>
      {filters && (
        <HistoryFilterContainer contentStyle={styles.filters}>{filters}</HistoryFilterContainer>
      )}
      {!rows && !list.isError ? (
        <>
          {header && <View style={styles.header}>{header}</View>}
          <HistoryMainSkeleton />
        </>
      ) : (
        <BaseFlashList
          contentContainerStyle={styles.content}
          data={rows}
          keyExtractor={keyOf as (row: Row) => string}
          ListEmptyComponent={
            rows ? (
              (nothingFound ??
              empty ?? (
                <ResultSimple
                  style={styles.state}
                  text={t('history.emptyState.title')}
                  title={t('history.emptyState.description')}
                />
              ))
            ) : (
              <LoadFailed onRetry={list.refetch} style={styles.state} title={t('history.failed')} />
            )
          }
          ListFooterComponent={rows?.length ? <PageFooter list={list} /> : null}
          ListHeaderComponent={header}
          onEndReached={() => pageNextAsk(list)}
          onEndReachedThreshold={0.5}
          renderItem={({ item }) => renderItem(item)}
          tabIndex={0}
          testID={isLazy ? undefined : 'HistoryRows'}
          withRefresh
        />
      )}
    </View>
  );
}

/**
 * The frame has no side padding: chips, header and rows each add the insets themselves.
 */
const sheet = Styles.create(({ insets }) => ({
  frame: { flex: 1 },
  filters: {
    paddingBottom: SPACE.s,
    paddingLeft: insets.left,
    paddingRight: insets.right,
    paddingTop: SPACE.m,
  },
  header: { paddingLeft: insets.left, paddingRight: insets.right },
  content: { paddingBottom: insets.bottom, paddingLeft: insets.left, paddingRight: insets.right },
  state: { marginTop: SPACE.l },
}));

/*
 * Turns an infinite query into a scrolling list that also covers loading, failure, emptiness and
 * further pages. The caller supplies the query, the texts and the way a row is drawn. The query's
 * `data` and `isError` decide what stands in for absent rows, while the same query object drives
 * the footer and the request for the next page.
 */
import type { InfiniteData, UseInfiniteQueryResult } from '@tanstack/react-query';
import { View } from 'react-native';
import type { Page } from '#/shared/api/core/query/page';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import {
  BaseFlashList,
  type BaseFlashListProps,
  Loader,
  LoadFailed,
  PageFooter,
  pageNextAsk,
  RemoveInsets,
  ResultSimple,
  SPACE,
  Styles,
  useInsets,
} from '#/shared/designSystem';

type InvestListProps<Item> = Pick<
  BaseFlashListProps<Item>,
  'keyExtractor' | 'ListHeaderComponent' | 'renderItem'
> & {
  empty: { text: string; title: string };
  failedTitle: string;
  query: UseInfiniteQueryResult<InfiniteData<Page<Item>, number>>;
};

const Gap = () => <View style={{ height: SPACE.m }} />;

/** A paged list in all its states. It scrolls under the screen's bottom and side insets. */
export function InvestList<Item>({ empty, failedTitle, query, ...list }: InvestListProps<Item>) {
  const { data, isError } = query;
  const { left, right, safeArea } = useInsets();

  // Data is tested before the error, so a query that already holds pages and then fails keeps its
  // rows, and pages without a single row give the empty text. The loader stays only while there is
  // neither data nor error.
  let absent = <Loader size={32} />;
  if (data) absent = <ResultSimple {...empty} size="l" />;
  else if (isError) absent = <LoadFailed onRetry={query.refetch} title={failedTitle} />;

  return (
    <RemoveInsets noBottom noHorizontal style={{ flex: 1 }}>
      <BaseFlashList
        {...list}
        contentContainerStyle={{
          paddingBottom: safeArea.bottom + SPACE.l,
          paddingLeft: left,
          paddingRight: right,
        }}
        data={data ? pagesFlat(data) : []}
        ItemSeparatorComponent={Gap}
        ListEmptyComponent={<View style={styles.absent}>{absent}</View>}
        ListFooterComponent={<PageFooter list={query} />}
        onEndReached={() => pageNextAsk(query)}
        onEndReachedThreshold={0.5}
        showsVerticalScrollIndicator={false}
        withRefresh
      />
    </RemoveInsets>
  );
}

const styles = Styles.create({ absent: { alignItems: 'center', paddingVertical: SPACE.xxxl } });

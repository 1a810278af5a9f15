/*
 * Renders an infinite query as one flat list that fetches the next page as its end comes near.
 * Before there is data the list's empty slot shows loading or failure; once there is data without
 * rows it shows the `empty` texts. Loading and failure of a later page go to the footer, so the
 * rows already loaded stay on screen.
 */
import type { InfiniteData, UseInfiniteQueryResult } from '@tanstack/react-query';
import type { Page } from '#/shared/api/core/query/page';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import {
  BaseFlashList,
  type BaseFlashListProps,
  ResultEmpty,
  ResultSimple,
  Screen,
  SPACE,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { AffiliatePartAbsent } from './affiliateStates';

type AffiliatePagedListProps<Row> = Omit<BaseFlashListProps<Row>, 'data'> & {
  empty: { title: string; text?: string };
  query: UseInfiniteQueryResult<InfiniteData<Page<Row>, number>>;
};

/** The body of a screen: the pages of a query, with its loading, failed and empty states. */
export function AffiliatePagedList<Row>({ empty, query, ...props }: AffiliatePagedListProps<Row>) {
  const { t } = useTranslation();
  const { data, error, fetchNextPage, hasNextPage, isFetching, isFetchNextPageError } = query;
  const failed = t('affiliate.failed.list');
  // Retrying from the footer fetches the next page and not the whole list. The old error is held
  // back while a fetch runs, so a retry doesn't still look failed.
  const nextPage = { error: isFetching ? null : error, refetch: fetchNextPage };
  // After a failed page, reaching the end fetches nothing more, as otherwise scrolling would
  // repeat the failing request; the footer's retry is the way on. The caller's props are spread
  // last, so they replace the defaults set here.
  return (
    <Screen.ContentView>
      <BaseFlashList
        data={data ? pagesFlat(data) : []}
        keyboardDismissMode="none"
        keyboardShouldPersistTaps="handled"
        ListEmptyComponent={
          data ? (
            <ResultSimple {...empty} Result={ResultEmpty} style={{ paddingVertical: SPACE.xl }} />
          ) : (
            <AffiliatePartAbsent height={220} query={query} title={failed} />
          )
        }
        ListFooterComponent={
          query.isFetchingNextPage || isFetchNextPageError ? (
            <AffiliatePartAbsent height={64} query={nextPage} title={failed} />
          ) : null
        }
        onEndReached={() => hasNextPage && !isFetching && !isFetchNextPageError && fetchNextPage()}
        onEndReachedThreshold={0.5}
        withRefresh
        {...props}
      />
    </Screen.ContentView>
  );
}

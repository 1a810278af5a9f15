/*
 * Shows a paged query as one flat list that fills the body of a screen. The query drives it all:
 * its pages become the rows, its state picks what an empty list shows, and nearing the end asks
 * for the next page.
 */
import type { InfiniteData, UseInfiniteQueryResult } from '@tanstack/react-query';
import type { Page } from '#/shared/api/core/query/page';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { t } from '#/shared/localization/t';
import { SPACE } from '../../core/theme/tokens';
import { LoadAbsent } from '../result/LoadAbsent';
import { ResultSimple } from '../result/ResultSimple';
import { BaseFlashList, type BaseFlashListProps } from '../scroll/BaseFlashList';
import { PageFooter, pageNextAsk } from '../scroll/PageFooter';
import { Screen } from './Screen';

/**
 * `data` is left out because the rows come from `query`; other list props may be passed and,
 * spread last, replace the defaults set here.
 */
type ScreenPagedListProps<Row> = Omit<BaseFlashListProps<Row>, 'data'> & {
  empty: { title: string; text?: string };
  query: UseInfiniteQueryResult<InfiniteData<Page<Row>, number>>;
};

/** The body of a screen: the pages of a query, with its loading, failed and empty states. */
export function ScreenPagedList<Row>({ empty, query, ...props }: ScreenPagedListProps<Row>) {
  const { data } = query;
  // Missing data and data without rows both give an empty list, so `data` itself tells them apart:
  // undefined shows loading or failure, loaded pages without rows show `empty`. The threshold
  // counts in list heights: at 0.5, a list 800 points high asks 400 before its end.
  return (
    <Screen.ContentView>
      <BaseFlashList
        data={data ? pagesFlat(data) : []}
        keyboardShouldPersistTaps="handled"
        ListEmptyComponent={
          data ? (
            <ResultSimple {...empty} style={{ paddingVertical: SPACE.xl }} />
          ) : (
            <LoadAbsent height={220} query={query} title={t('global.screenState.listFailed')} />
          )
        }
        ListFooterComponent={<PageFooter list={query} />}
        onEndReached={() => pageNextAsk(query)}
        onEndReachedThreshold={0.5}
        toBottom
        withRefresh
        {...props}
      />
    </Screen.ContentView>
  );
}

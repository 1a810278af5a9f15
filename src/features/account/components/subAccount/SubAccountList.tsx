/*
 * Lists sub-accounts page by page below a search field. The text of the search goes into the
 * query, the loaded pages are flattened into one array, and isShown then filters that array on the
 * device. The footer tells the state of the list: failed, loading, empty, or nothing at all when
 * the rows speak for themselves.
 */
import { keepPreviousData } from '@tanstack/react-query';
import type { ReactElement, ReactNode } from 'react';
import { View } from 'react-native';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import {
  BaseFlashList,
  FieldFormInputSearch,
  Loader,
  LoadFailed,
  pageNextAsk,
  ResultSimple,
  SPACE,
  Styles,
  usePagesSeek,
  useSearch,
  useStyleScope,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { subAccountListQuery } from '../../core/api/subAccount/subAccountListQuery';
import type { SubAccount } from '../../core/subAccount/SubAccount';

const SEARCH_WAIT = 300;

type SubAccountListProps = {
  header: ReactNode;
  /** Between the search field and the sub-accounts. */
  firstRow?: ReactNode;
  emptyTitle: string;
  /**
   * Works only on what has been loaded, so a page can arrive and still add no row.
   */
  isShown?: (account: SubAccount) => boolean;
  rowRender: (account: SubAccount) => ReactElement;
};

/** The user's sub-accounts, with a search. */
export function SubAccountList(props: SubAccountListProps) {
  const { emptyTitle, firstRow, header, isShown, rowRender } = props;
  const { insets } = useStyleScope();
  const { form, value } = useSearch(SEARCH_WAIT);
  // Spaces alone count as no search, so an empty list then shows emptyTitle and not the text for
  // no match.
  const search = value.trim();
  // Each search text makes a query of its own. The previous rows stay as placeholder data until
  // the new ones arrive, so the list doesn't go blank between searches.
  const list = useQueryInfinite(subAccountListQuery({ search }), {
    placeholderData: keepPreviousData,
    select: pagesFlat,
  });
  const { data, hasNextPage, isError, refetch } = list;
  // Undefined, not empty, before the first answer. The footer takes that as loading, and
  // usePagesSeek is told of an empty list only when there is data.
  const accounts = isShown ? data?.filter(isShown) : data;
  // A list without rows has no end to reach.
  usePagesSeek(list, accounts?.length === 0);

  // The order of the checks matters. A failure is told even below rows that are there. While
  // another page exists, no rows yet doesn't mean none: 0 rows with a next page show the loader,
  // and 0 rows without one show the title.
  const footerRender = () => {
    if (isError) return <LoadFailed onRetry={refetch} title={t('screen.subacc.list.failed')} />;
    if (!accounts || hasNextPage) return <Loader size={24} style={styles.loader} />;
    if (accounts.length > 0) return null;
    const title = search ? t('screen.subacc.list.noMatch') : emptyTitle;
    return <ResultSimple title={title} />;
  };
  // Header and footer are passed as elements. As functions made anew on each render they would
  // count as new components and be mounted again, and the search field would lose its focus.
  return (
    <BaseFlashList
      contentContainerStyle={{ paddingBottom: insets.bottom }}
      data={accounts}
      keyExtractor={({ id }) => id}
      ListFooterComponent={footerRender()}
      ListHeaderComponent={
        <View>
          {header}
          <View style={styles.search}>
            <FieldFormInputSearch
              control={form.control}
              name="search"
              placeholder={t('screen.subacc.list.search')}
              testID="SubAccountSearch"
            />
          </View>
          {firstRow}
        </View>
      }
      onEndReached={() => pageNextAsk(list)}
      renderItem={({ item }) => rowRender(item)}
      toSides
      withRefresh
    />
  );
}

const styles = Styles.create({
  loader: { alignSelf: 'center', margin: SPACE.xl },
  search: { paddingBottom: SPACE.s },
});

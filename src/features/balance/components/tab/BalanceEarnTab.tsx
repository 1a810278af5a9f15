/*
 * Lists the user's fixed and flexible earn positions under headings, one for each kind. A hook
 * joins the positions with the currency list, filters them by the search and returns rows, a
 * failure flag and a retry. The tab keeps the search text and hands the result to the shared list.
 * The headings rely on the rows being grouped by kind, which the hook takes care of.
 */
import { useState } from 'react';
import { earnFixedInvestmentsQuery } from '#/features/earn/core/api/earnFixedInvestments';
import {
  EARN_FLEX_ACTIVE_ALL,
  earnFlexInvestmentHistoryQuery,
} from '#/features/earn/core/api/earnFlexInvestments';
import { EarnFilterTabs } from '#/features/earn/core/EarnFilterTabs';
import { earnFilterTabsAvailable } from '#/features/earn/core/earnPlanKinds';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { currencyCacheGetMeta } from '#/shared/currency/core/currencyCache';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { type CurrencyMeta, currencyMatchesSearch } from '#/shared/currency/core/currencyMeta';
import { LoadFailed, ResultSimple, SPACE, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { BalanceViewType } from '../../core/balanceView';
import { BalanceEarnAction, BalanceHistoryAction } from '../actions/viewActions';
import { AssetBalance } from '../asset/AssetBalance';
import { BalanceList, BalanceTotalSection, FiltersSection } from './BalanceList';

/**
 * Carries the whole currency and not just the ticker, since the cell also needs to know when it
 * was delisted.
 */
type EarnRow = { amount: string; currency: CurrencyMeta; id: string; type: EarnFilterTabs };

/** The user's positions in the kinds of plans that the region offers, kind by kind. */
function useEarnRows(search: string) {
  const kinds = earnFilterTabsAvailable();
  const currencies = useQuery(currencyListQuery());
  // Both hooks are called on each render, as React demands; for a kind that isn't offered the
  // query is merely disabled. The keys must equal the values of EarnFilterTabs, because the kinds
  // index this object.
  const positions = {
    fixed: useQuery(earnFixedInvestmentsQuery(), { enabled: kinds.includes(EarnFilterTabs.Fixed) }),
    flex: useQueryInfinite(earnFlexInvestmentHistoryQuery(EARN_FLEX_ACTIVE_ALL), {
      enabled: kinds.includes(EarnFilterTabs.Flex),
      // Flattens the pages and renames the fields, so that flexible positions have the same
      // amount, id and ticker as the fixed ones are read by.
      select: ({ pages }) =>
        pages
          .flatMap(({ data }) => data)
          .map(({ investedAmount, plan, ticker }) => ({
            amount: investedAmount,
            id: plan,
            ticker,
          })),
    }),
  };
  // Only the offered kinds are waited for. A disabled query might never get data, and the rows
  // would then never appear.
  const queries = [currencies, ...kinds.map((kind) => positions[kind])];
  const rowsOf = (type: EarnFilterTabs): EarnRow[] =>
    (positions[type].data ?? []).flatMap(({ amount, id, ticker }) => {
      // A position whose currency isn't in the list is left out, just like one that doesn't match
      // the search.
      const currency = currencyCacheGetMeta(currencies.data, ticker);
      const isFound = currency && currencyMatchesSearch(currency, search.trim());
      return isFound ? [{ amount, currency, id, type }] : [];
    });
  // The rows wait for all the queries, so that a group can't pop in above one already on screen.
  // Going through the kinds in turn is what keeps the rows of each kind together.
  return {
    rows: queries.every(({ data }) => data) ? kinds.flatMap(rowsOf) : undefined,
    isFailed: queries.some(({ isError }) => isError),
    // Asks again for everything in the list above, including what had loaded, and settles when all
    // of it is done.
    retry: () => Promise.all(queries.map(({ refetch }) => refetch())),
  };
}

function BalanceEarnCell({ amount, currency: { delistedAt, ticker }, id, type }: EarnRow) {
  const navigation = useNavigation();
  return (
    <AssetBalance
      delistedAt={delistedAt}
      onPress={() => navigation.navigate('EarnPlanDetails', { goBack: true, id, ticker, type })}
      shouldHide
      ticker={ticker}
      value={amount}
    />
  );
}

export function BalanceEarnTab() {
  const [search, setSearch] = useState('');
  const { isFailed, retry, rows } = useEarnRows(search);
  // A heading is drawn where the type differs from that of the row before: for fixed, fixed, flex
  // that is at index 0 and 2. At index 0 there is no row before, so the comparison is with
  // undefined and the heading appears. The key joins type and id, so a fixed and a flexible
  // position with the same id don't clash.
  return (
    <BalanceList
      empty={
        <ResultSimple text={t('balance.list.empty.earn')} title={t('balance.list.empty.title')} />
      }
      failure={isFailed && <LoadFailed onRetry={retry} title={t('balance.earn.failed')} />}
      keyExtractor={({ id, type }) => `${type}/${id}`}
      renderItem={({ index, item }) => (
        <>
          {rows?.[index - 1]?.type !== item.type && (
            <Text style={{ padding: SPACE.m, paddingBottom: SPACE.xs }} variant="h5">
              {t(`balance.earn.${item.type}`)}
            </Text>
          )}
          <BalanceEarnCell {...item} />
        </>
      )}
      rows={rows}
      search={search}
    >
      <BalanceTotalSection type={BalanceViewType.Earn}>
        <BalanceEarnAction />
        <BalanceHistoryAction type={BalanceViewType.Earn} />
      </BalanceTotalSection>
      <FiltersSection onSearchChange={setSearch} search={search} />
    </BalanceList>
  );
}

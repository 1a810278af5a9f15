/*
 * Lists the currencies that have plans to open. Plans are joined with the currency list, then
 * filtered by the search and, if wanted, by what the user holds. Filters see just the loaded
 * pages, so an active one also makes the component load further pages. Until the special offers
 * have their first answer, the rows and the filter section are held back, so that they don't jump
 * when offers appear above them.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { useDepositNavigation } from '#/features/deposit/utils/useDepositNavigation';
import { queryIsAwaited } from '#/shared/api/core/query/queryIsAwaited';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { hasBalance } from '#/shared/currency/balance/balanceAmount';
import type { BalanceTotal } from '#/shared/currency/balance/balanceTotal';
import { balanceTotalQuery } from '#/shared/currency/balance/balanceTotalQuery';
import { currencyCacheGetMeta } from '#/shared/currency/core/currencyCache';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { currencyMatchesSearch } from '#/shared/currency/core/currencyMeta';
import {
  BaseFlashList,
  ButtonSimple,
  Loader,
  LoadFailed,
  ResultSimple,
  SPACE,
  Styles,
  useStore,
  useStyles,
  useThrottled,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { featureIsVisible } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { earnFixedPlansSpecialsQuery } from '../../core/api/earnFixedPlans';
import { useEarnCurrencies } from '../../core/earnCurrencies';
import { lendingStore } from '../../core/lendingStore';
import { EarnDisclaimerBadge } from '../notices/earnNotices';
import {
  EarnAvailablePlansFilterSection,
  EarnSectionTotal,
  EarnSpecialPlanSection,
} from './availableSections';
import { AvailablePlansSkeleton, EarnAsset, type EarnAssetProps } from './earnAssets';

const SEARCH_THROTTLE = 200;

/**
 * Being defined outside the component, the selector stays the same function between renders, so
 * the query has no need to run it again for unchanged data.
 */
const heldTickers = (balances: BalanceTotal) =>
  Object.keys(balances).filter((ticker) => hasBalance(balances[ticker]?.total));

/**
 * The deposit button needs both the caller's consent and a visible deposit feature. The arrow
 * keeps the press event from reaching handlePress as an argument.
 */
function NothingToShow({ canDeposit }: { canDeposit: boolean }) {
  const { deposit } = useAppFeatures();
  const { handlePress } = useDepositNavigation();
  return (
    <ResultSimple
      text={t('lending.screen.empty.plans')}
      title={t('lending.screen.empty.plansTitle')}
    >
      {canDeposit && featureIsVisible(deposit) && (
        <ButtonSimple
          onPress={() => handlePress()}
          testID="Lending/available/deposit"
          text={t('trade.assets.action.deposit')}
        />
      )}
    </ResultSimple>
  );
}

/** The plans that can be opened, one row for each currency. It wants the whole width. */
export function EarnAvailablePlans() {
  const styles = useStyles(sheet);
  const { fetchNextPage, isError, plans, refetch, selectedTab, setSelectedTab } =
    useEarnCurrencies();
  const onlyMyAssets = useStore(lendingStore, (state) => state.onlyMyAssets);
  // The field shows `text` at once, while the rows filter by the throttled `search`. Only the
  // latter is trimmed: 'btc ' stays in the field as typed but looks for 'btc'.
  const [text, setText] = useState('');
  const [search, setSearch] = useThrottled('', SEARCH_THROTTLE);
  const type = (typed: string) => {
    setText(typed);
    setSearch(typed.trim());
  };
  const currencies = useQuery(currencyListQuery());
  // Balances are asked for only while the filter for own assets is on.
  const held = useQueryRealtime(balanceTotalQuery(), {
    enabled: onlyMyAssets,
    select: heldTickers,
  });

  // Whether there are offers on top decides where the rest stands, so that waits for the first answer.
  const areOffersAwaited = queryIsAwaited(useQuery(earnFixedPlansSpecialsQuery()));

  // What is looked for may lie on any page.
  const isFiltered = onlyMyAssets || search !== '';
  // Runs again when fetchNextPage changes, so pages can follow one another for as long as the hook
  // hands out a new function. Without a filter, further pages wait for scrolling.
  useEffect(() => {
    if (isFiltered) fetchNextPage?.();
  }, [fetchNextPage, isFiltered]);

  // Each plan gives one row or none. With the search 'btc' and the filter for own assets on, a BTC
  // plan matches the search but is still dropped if only ETH is held.
  const rows = (plans ?? []).flatMap(
    ({ bonusEnabled, maxRate, ticker, type }): EarnAssetProps[] => {
      const currency = currencyCacheGetMeta(currencies.data, ticker);
      // A ticker without an entry in the currency list is dropped, as there would be nothing to
      // search in or to draw. While balances are missing, the filter for own assets keeps no row.
      const isKept =
        currency &&
        currencyMatchesSearch(currency, search) &&
        (!onlyMyAssets || held.data?.includes(ticker));
      return isKept ? [{ bonusEnabled, currency, percent: maxRate, type }] : [];
    },
  );

  // Balances count as a source only while their filter is on, so an unused query can't make the
  // list fail.
  const sources = [{ data: plans, isError, refetch }, currencies, ...(onlyMyAssets ? [held] : [])];
  // A source that still has data isn't failed. Retrying touches only those listed here: if just
  // the currencies are missing, the plans aren't fetched again.
  const failed = sources.filter((source) => !source.data && source.isError);
  // The order matters. Awaited offers come first, because the rows are emptied then and would pass
  // for no result. A failure comes before the loading states, which would otherwise stay for good.
  // The empty message needs all the sources in use to have answered.
  const emptyRender = () => {
    if (areOffersAwaited) return <AvailablePlansSkeleton />;
    if (failed.length > 0) {
      const retry = () => Promise.all(failed.map((source) => source.refetch()));
      return <LoadFailed onRetry={retry} title={t('lending.screen.failed')} />;
    }
    if (onlyMyAssets && !held.data) return <Loader size={32} style={styles.loader} />;
    // A deposit is suggested only when the filter for own assets is on without a search, as a
    // search that finds nothing isn't helped by more balance.
    if (plans && currencies.data) return <NothingToShow canDeposit={onlyMyAssets && !search} />;
    return <AvailablePlansSkeleton />;
  };

  // The ticker is the row's key, so the plans must not hold the same currency twice.
  return (
    <BaseFlashList
      contentContainerStyle={styles.list}
      data={areOffersAwaited ? [] : rows}
      keyExtractor={({ currency }) => currency.ticker}
      ListEmptyComponent={emptyRender()}
      ListHeaderComponent={
        <View style={styles.header}>
          <EarnSectionTotal />
          <EarnSpecialPlanSection />
          {!areOffersAwaited && (
            <>
              <EarnDisclaimerBadge />
              <EarnAvailablePlansFilterSection
                onlyMyAssets={onlyMyAssets}
                onSearchChange={type}
                onTabChange={setSelectedTab}
                search={text}
                selectedTab={selectedTab}
              />
            </>
          )}
        </View>
      }
      onEndReached={() => fetchNextPage?.()}
      onEndReachedThreshold={0.5}
      renderItem={({ item }) => <EarnAsset {...item} />}
      withRefresh
    />
  );
}

/**
 * The insets are padding of the content, so the list itself spans the whole width and its rows
 * still keep clear of the edges.
 */
const sheet = Styles.create(({ insets }) => ({
  list: {
    paddingBottom: insets.bottom,
    paddingLeft: insets.left,
    paddingRight: insets.right,
    paddingTop: SPACE.l,
  },
  header: { gap: SPACE.l, paddingBottom: SPACE.xs },
  loader: { alignSelf: 'center', marginVertical: SPACE.xxxl },
}));

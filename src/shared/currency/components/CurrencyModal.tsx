/*
 * Shows currencies under a search field, with amounts if they are given, and hands the chosen
 * ticker to the parent. The currencies are loaded here, while the amounts and the tickers on offer
 * come in as query results. With a `payer` the holdings of the balances are read, too, to rank the
 * rows and to say where else there is money. `CurrencyModal` puts the same list into a sheet.
 */
import { useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { hasBalance } from '#/shared/currency/balance/balanceAmount';
import { currencyCacheGetValues } from '#/shared/currency/core/currencyCache';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { type CurrencyMeta, currencyMatchesSearch } from '#/shared/currency/core/currencyMeta';
import {
  BaseFlashList,
  CurrencyIcon,
  FieldInputSearch,
  Loader,
  LoadFailed,
  ModalScreen,
  ResultSimple,
  Row,
  SPACE,
  Styles,
} from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import type { BalanceType } from '#/shared/other/core/constants/appConstants';
import { balanceGapFind } from '../balance/balancePayer';
import { useBalanceHidden } from '../balance/useBalanceHidden';
import { useBalanceHoldings } from '../balance/useBalanceHoldings';

/**
 * The few fields of a query that the list reads, so a plain object such as `{ data: ['BTC'] }`
 * will do.
 */
type QueryResult<Data> = { data: Data | undefined; isError?: boolean; refetch?: () => unknown };

export type CurrencyListProps = {
  /** The amounts to show beside the currencies; without data there are none. */
  balance?: QueryResult<Record<string, { amount?: string | null }>>;
  /** The tickers to offer; all of them when absent. */
  currencies?: QueryResult<readonly string[]>;
  /**
   * `CurrencyModal` passes the list component of the sheet here.
   */
  List?: typeof BaseFlashList;
  onCurrencySelect: (ticker: string) => void;
  /** Whose amounts these are, if it pays: the list says which balance has what this one lacks. */
  payer?: BalanceType;
  /** Where one stays chosen: its ticker, or null for none of them. */
  selected?: string | null;
  /**
   * `style` goes to the frame around search and list, the other three to each row, the list and
   * its content.
   */
  style?: StyleProp<ViewStyle>;
  styleItem?: StyleProp<ViewStyle>;
  styleList?: ViewStyle;
  styleListContent?: StyleProp<ViewStyle>;
};

/** Currencies to search and choose from; those that the user has come first. */
export function CurrencyList({
  balance,
  currencies,
  List = BaseFlashList,
  onCurrencySelect,
  payer,
  selected,
  style,
  styleItem,
  styleList,
  styleListContent,
}: CurrencyListProps) {
  const { maybeHide } = useBalanceHidden();
  const [search, setSearch] = useState('');
  const all = useQuery(currencyListQuery());
  const amounts = balance?.data;

  // A hook can't be called on a condition, so without a payer its queries are switched off
  // instead.
  const holdingsOf = useBalanceHoldings({ enabled: payer !== undefined });
  const gapOf = ({ decimal, ticker }: CurrencyMeta) =>
    payer && balanceGapFind(payer, holdingsOf(ticker), undefined, decimal);
  // Worked out once per render, as sorting asks for a rank many times and the rows need the same
  // result. Before the currencies are loaded the map is empty.
  const gaps = new Map(
    all.data && currencyCacheGetValues(all.data).map((each) => [each.ticker, gapOf(each)]),
  );
  // 2 if the shown balance has some of it, 1 if only a gap was found that another balance can
  // fill, 0 otherwise.
  const rank = ({ ticker }: CurrencyMeta) =>
    hasBalance(amounts?.[ticker]?.amount) ? 2 : Number(gaps.get(ticker) !== undefined);
  // Undefined both without a restriction and while one is loading; the check of `currencies` below
  // tells these apart, so the full list doesn't flash up first.
  const offered = currencies?.data && new Set(currencies.data);
  // Undefined means not ready, an empty array that nothing matches. The sort is stable: A, B, C, D
  // with ranks 0, 2, 1, 2 become B, D, C, A, so equals keep the order of the cache. It reorders
  // the array that `filter` made, not the cache.
  const found =
    all.data &&
    (!currencies || offered) &&
    currencyCacheGetValues(all.data)
      .filter(({ ticker }) => offered?.has(ticker) ?? true)
      .filter((currency) => currencyMatchesSearch(currency, search.trim()))
      .sort((a, b) => rank(b) - rank(a));

  const rowRender = ({ item: { image, name, ticker } }: { item: CurrencyMeta }) => {
    // Both amounts of a row pass through here, so the hint is masked along with the balance.
    const amountText = (amount: string | number) =>
      maybeHide(formatAmount(amount, { currency: ticker }));
    // Stands inside the block of amounts, so without `balance` data it isn't shown, though it
    // still counts for the rank.
    const elsewhere = gaps.get(ticker);
    return (
      <Row
        isSelected={selected === undefined ? undefined : selected === ticker}
        onPress={() => onCurrencySelect(ticker)}
        style={styleItem}
        testID={`Currency/${ticker}`}
      >
        <CurrencyIcon recyclingKey={ticker} size={36} url={image} />
        <Row.TextBlock subTitle={name} title={ticker} />
        {amounts && (
          <Row.Item position="end" style={styles.amounts}>
            <Row.Text>{amountText(amounts[ticker]?.amount ?? 0)}</Row.Text>
            {elsewhere && (
              <Row.Text color="textHint" variant="body-s">
                {t(`balance.gap.elsewhere.${elsewhere.from}`, {
                  amount: amountText(elsewhere.held),
                })}
              </Row.Text>
            )}
          </Row.Item>
        )}
      </Row>
    );
  };
  // The list is tried first, so a failed refresh doesn't replace currencies that are already
  // there. Without them, an error of either query offers a retry, which refetches both; `refetch`
  // may be absent for the tickers.
  return (
    <View style={[styles.list, style]}>
      <FieldInputSearch
        onChangeText={setSearch}
        placeholder={t('currencySelect.search')}
        testID="CurrencySearch"
        value={search}
      />
      {found ? (
        <List
          contentContainerStyle={styleListContent}
          data={found}
          keyExtractor={({ ticker }) => ticker}
          ListEmptyComponent={<ResultSimple title={t('currencySelect.empty')} />}
          renderItem={rowRender}
          style={styleList}
          toBottom
        />
      ) : (
        <View style={styles.state}>
          {all.isError || currencies?.isError ? (
            <LoadFailed
              onRetry={() => Promise.all([all.refetch(), currencies?.refetch?.()])}
              title={t('currencySelect.failed')}
            />
          ) : (
            <Loader size={32} style={styles.loader} />
          )}
        </View>
      )}
    </View>
  );
}

/**
 * `List` is left out because the sheet sets its own.
 */
type CurrencyModalProps = Omit<CurrencyListProps, 'List' | 'style'> & { onClose: () => void };

/** The sheet in which the user picks a currency. */
export function CurrencyModal({ onClose, ...list }: CurrencyModalProps) {
  return (
    <ModalScreen onClose={onClose} testID="CurrencyModal">
      <ModalScreen.ContentView style={{ gap: SPACE.l }}>
        <ModalScreen.Title>{t('currencySelect.title')}</ModalScreen.Title>
        <CurrencyList {...list} List={ModalScreen.List} />
      </ModalScreen.ContentView>
    </ModalScreen>
  );
}

const styles = Styles.create({
  amounts: { flexDirection: 'column' },
  list: { flex: 1, gap: SPACE.l },
  state: { flex: 1, justifyContent: 'center' },
  loader: { alignSelf: 'center' },
});

/*
 * Turns a list of tickers into rows for picking a currency. The shared currency list supplies the
 * metadata by which tickers are filtered, and each row reports its ticker straight to `onSelect`.
 * Nothing is kept here: the choice, the search and any further condition belong to the caller.
 * When no ticker passes, an explanatory empty state takes the place of the rows.
 */
import type { ReactElement } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { ConvertCurrencyItem } from '#/features/convert/components/currency/ConvertCurrencyItem';
import type { ConvertBalance } from '#/features/convert/core/convertBalance';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { currencyCacheGetMeta } from '#/shared/currency/core/currencyCache';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import { isCurrencyType } from '#/shared/currency/core/currencyType';
import { ModalScreen, ResultSimple, Styles, useStyles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { always } from '#/shared/other/core/always';

type BuyCryptoCurrencyListProps = {
  /** The one balance whose amounts show. */
  balance?: ConvertBalance;
  contentContainerStyle?: StyleProp<ViewStyle>;
  /** A further condition on the currencies that are shown. */
  isAllowed?: (meta: CurrencyMeta) => boolean;
  ListHeaderComponent?: ReactElement | null;
  onSelect: (ticker: string) => void;
  showBalance?: boolean;
  tickers: readonly string[];
  /** A `CurrencyType`. */
  type: string;
};

/** The body of a full-height sheet in which a currency is picked. */
export function BuyCryptoCurrencyList({
  balance,
  isAllowed = always,
  onSelect,
  showBalance,
  tickers,
  type,
  ...props
}: BuyCryptoCurrencyListProps) {
  const styles = useStyles(sheet);
  const currencies = useQuery(currencyListQuery()).data;
  // The order of `tickers` is kept. A ticker without metadata is dropped first, so `isAllowed` can
  // count on a real `meta`. With `['EUR', 'BTC']` and type `fiat`, EUR stays if its metadata is of
  // that type, and BTC goes before `isAllowed` is asked.
  const kept = tickers.filter((ticker) => {
    const meta = currencyCacheGetMeta(currencies, ticker);
    return meta && isCurrencyType(meta, type) && isAllowed(meta);
  });
  return (
    <ModalScreen.List
      {...props}
      data={kept}
      ListEmptyComponent={
        <ResultSimple
          text={t('convert.currencySelect.empty.description')}
          title={t('convert.currencySelect.empty.title')}
        />
      }
      renderItem={({ item }) => (
        <ConvertCurrencyItem
          balance={balance}
          onSelect={onSelect}
          showBalance={showBalance}
          style={styles.row}
          ticker={item}
        />
      )}
      toBottom
    />
  );
}

const sheet = Styles.create(({ theme }) => ({
  row: { borderBottomColor: theme.color.border, borderBottomWidth: 1 },
}));

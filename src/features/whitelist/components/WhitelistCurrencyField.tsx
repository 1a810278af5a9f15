/*
 * A form field that shows the chosen currency and opens a modal to choose another. The modal lists
 * the tickers that aren't fiat and resolves with the pressed one, which the field hands to
 * onSelect. The field keeps no value of its own: the caller passes the ticker back in.
 */
import { useQuery } from '#/shared/api/core/query/useQuery';
import { CurrencyList } from '#/shared/currency/components/CurrencyModal';
import { type CurrencyCache, currencyCacheGetValues } from '#/shared/currency/core/currencyCache';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  CurrencyIcon,
  FieldDropList,
  type ModalProps,
  ModalScreen,
  modalPresent,
  SPACE,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/**
 * Filters and maps in one pass, as an empty array adds nothing to the result: fiat EUR and crypto
 * BTC give ['BTC'].
 */
function cryptoTickers(cache: CurrencyCache): string[] {
  return currencyCacheGetValues(cache).flatMap(({ isFiat, ticker }) => (isFiat ? [] : [ticker]));
}

/** Lets the user choose a cryptocurrency; it resolves with the ticker. */
function WhitelistCurrencyModal({ onReject, onResolve }: ModalProps<undefined, string>) {
  // The selector is declared outside the component, so the query gets the same function on every
  // render.
  const currencies = useQuery(currencyListQuery(), { select: cryptoTickers });
  return (
    <ModalScreen onClose={onReject} testID="WhitelistCurrencyModal">
      <ModalScreen.ContentView style={{ gap: SPACE.l }}>
        <ModalScreen.Title>{t('whitelist.currency.title')}</ModalScreen.Title>
        <CurrencyList
          currencies={currencies}
          List={ModalScreen.List}
          onCurrencySelect={onResolve}
        />
      </ModalScreen.ContentView>
    </ModalScreen>
  );
}

type WhitelistCurrencyFieldProps = {
  error?: string;
  /**
   * Undefined until something is chosen; the field then shows its placeholder.
   */
  ticker?: string;
  onSelect: (ticker: string) => void;
};

export function WhitelistCurrencyField({ error, ticker, onSelect }: WhitelistCurrencyFieldProps) {
  const { data: currency } = useCurrencyMeta(ticker);
  // For 'BTC' the value is "BTC" until the currency's data arrives, then "BTC · Bitcoin" with the
  // icon beside it.
  return (
    <FieldDropList
      error={error}
      label={t('whitelist.add.currency')}
      onPress={() => void modalPresent(WhitelistCurrencyModal).then(onSelect)}
      placeholder={t('whitelist.add.currencyPlaceholder')}
      size="l"
      testID="WhitelistCurrency"
      value={ticker && `${ticker}${currency ? ` · ${currency.name}` : ''}`}
    >
      {currency && <CurrencyIcon size={24} url={currency.image} />}
    </FieldDropList>
  );
}

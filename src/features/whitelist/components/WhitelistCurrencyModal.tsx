/*
 * A modal that loads the currency list, narrows it to the tickers that aren't fiat and resolves
 * with the one pressed. Closing it rejects instead, so the caller gets no ticker.
 */
import { CurrencyList } from '#/features/balance/components/asset/CurrencyModal';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { type CurrencyCache, currencyCacheGetValues } from '#/shared/currency/core/currencyCache';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { type ModalProps, ModalScreen, SPACE } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/**
 * Returning an empty array drops an entry and a one-element array keeps its ticker, so the order
 * of the cache's values is kept.
 */
function cryptoTickers(cache: CurrencyCache): string[] {
  return currencyCacheGetValues(cache).flatMap(({ isFiat, ticker }) => (isFiat ? [] : [ticker]));
}

/** Lets the user choose a cryptocurrency; it resolves with the ticker. */
export function WhitelistCurrencyModal({ onReject, onResolve }: ModalProps<undefined, string>) {
  const { t } = useTranslation();
  // CurrencyList gets the whole query result, not just the tickers, with cryptoTickers already
  // applied to its data.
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

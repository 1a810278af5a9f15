/*
 * Offers a searchable choice of one currency in a modal. The two exported modals differ only in
 * the currency type they pass on; `CurrencyChoice` holds the search text and narrows the list with
 * it. Picking a row resolves the modal with its ticker, and closing rejects it.
 */
import { useState } from 'react';
import { currencyMatchesSearch } from '#/shared/currency/core/currencyMeta';
import { FieldInputSearch, type ModalProps, ModalScreen, SPACE } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { BuyCryptoCurrencyList } from './BuyCryptoCurrencyList';

/** The tickers to offer; the modal resolves with the chosen one. */
type CurrencyModalProps = ModalProps<{ data: readonly string[]; title?: string }, string>;

export function BuyCryptoFiatCurrencyModal(props: CurrencyModalProps) {
  return <CurrencyChoice {...props} type="fiat" />;
}

export function BuyCryptoCryptoCurrencyModal(props: CurrencyModalProps) {
  return <CurrencyChoice {...props} type="crypto" />;
}

/**
 * The type does two jobs: it selects the default title and filters the list, so a ticker of the
 * other type in `payload.data` isn't shown.
 */
function CurrencyChoice({
  onReject,
  onResolve,
  payload,
  type,
}: CurrencyModalProps & { type: 'fiat' | 'crypto' }) {
  // Kept as typed, so the input shows its spaces; they are trimmed only for matching.
  const [search, setSearch] = useState('');
  return (
    <ModalScreen onClose={onReject} testID="BuyCryptoCurrencyModal">
      <ModalScreen.ContentView style={{ gap: SPACE.l }}>
        <ModalScreen.Title>
          {payload.title ?? t(`buyCrypto.currencyModal.${type}`)}
        </ModalScreen.Title>
        <FieldInputSearch
          onChangeText={setSearch}
          placeholder={t('currencySelect.search')}
          testID="CurrencySearch"
          value={search}
        />
        <BuyCryptoCurrencyList
          isAllowed={(meta) => currencyMatchesSearch(meta, search.trim())}
          onSelect={onResolve}
          tickers={payload.data}
          type={type}
        />
      </ModalScreen.ContentView>
    </ModalScreen>
  );
}

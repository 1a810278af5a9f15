import { useState } from 'react';
import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { currencyCacheGetValues } from '#/shared/currency/core/currencyCache';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { currencyMatchesSearch } from '#/shared/currency/core/currencyMeta';
import {
  CurrencyIcon,
  FieldInputSearch,
  Loader,
  LoadFailed,
  type ModalProps,
  ModalScreen,
  ResultEmpty,
  ResultSimple,
  Row,
  SPACE,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/** Lets the user choose a cryptocurrency; it resolves with the ticker. */
export function WhitelistCurrencyModal({ onReject, onResolve }: ModalProps<undefined, string>) {
  const { t } = useTranslation();
  const [search, setSearch] = useState('');
  const { data: cache, isError, refetch } = useQuery(currencyListQuery());
  const found =
    cache &&
    currencyCacheGetValues(cache).filter(
      (currency) => !currency.isFiat && currencyMatchesSearch(currency, search.trim()),
    );

  return (
    <ModalScreen onClose={onReject} testID="WhitelistCurrencyModal">
      <ModalScreen.ContentView style={{ gap: SPACE.l }}>
        <ModalScreen.Title>{t('whitelist.currency.title')}</ModalScreen.Title>
        <FieldInputSearch
          onChangeText={setSearch}
          placeholder={t('whitelist.currency.search')}
          value={search}
        />
        {found ? (
          <ModalScreen.List
            data={found}
            keyExtractor={({ ticker }) => ticker}
            ListEmptyComponent={
              <ResultSimple Result={ResultEmpty} title={t('whitelist.currency.empty')} />
            }
            renderItem={({ item: { image, name, ticker } }) => (
              <Row onPress={() => onResolve(ticker)} testID={`Currency/${ticker}`}>
                <CurrencyIcon recyclingKey={ticker} size={36} url={image} />
                <Row.TextBlock subTitle={name} title={ticker} />
              </Row>
            )}
          />
        ) : (
          <View style={{ flex: 1, justifyContent: 'center' }}>
            {isError ? (
              <LoadFailed onRetry={refetch} title={t('whitelist.currency.failed')} />
            ) : (
              <Loader size={32} style={{ alignSelf: 'center' }} />
            )}
          </View>
        )}
      </ModalScreen.ContentView>
    </ModalScreen>
  );
}

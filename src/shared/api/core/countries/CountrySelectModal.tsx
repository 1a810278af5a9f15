/*
 * Presents the list of countries with a search field and settles the modal with the user's choice.
 * The countries come from the shared query, are narrowed by the caller's filter and by the typed
 * text on each render, and are drawn as rows. Pressing a row resolves with the whole country,
 * while closing the screen rejects. The search text is the only state kept here.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { FieldInputSearch } from '#/shared/designSystem/components/fieldInput/FieldInputSearch';
import { ModalScreen } from '#/shared/designSystem/components/modalScreen/ModalScreen';
import { LoadAbsent } from '#/shared/designSystem/components/result/LoadAbsent';
import { ResultSimple } from '#/shared/designSystem/components/result/ResultSimple';
import { Styles } from '#/shared/designSystem/core/style/Styles';
import type { ModalProps } from '#/shared/designSystem/store/modal/modalTypes';
import { t } from '#/shared/localization/t';
import { useQuery } from '../query/useQuery';
import { CountrySelectRow } from './CountrySelectRow';
import { type Country, countriesQuery } from './countriesQuery';

export type CountrySelectPayload = {
  /** Only countries that pass are offered. */
  filterFn?: (country: Country) => boolean;
  /** The id of the country to mark. */
  selectedValue?: Country['id'];
};

/** Lets the user choose a country; every form that asks for one presents it. */
export function CountrySelectModal({
  payload: { filterFn = () => true, selectedValue },
  onResolve,
  onReject,
}: ModalProps<CountrySelectPayload, Country>) {
  const [search, setSearch] = useState('');
  const { data: countries, error, refetch } = useQuery(countriesQuery());

  // Trimmed and lowered like the names below, so " united " finds "United Kingdom". A blank search
  // matches every name.
  const words = search.trim().toLowerCase();
  // Stays undefined while there are no countries, which brings up LoadAbsent with the query's
  // error and refetch. An empty array is truthy, so a search without hits still draws the list,
  // with its own empty message. The order of the query is kept.
  const found = countries?.filter(
    (country) => filterFn(country) && country.name.toLowerCase().includes(words),
  );

  // Rows are keyed by code but marked by id, so selectedValue must be an id. Taps are handled
  // while the keyboard is up, so choosing a row doesn't first take a tap to dismiss it.
  return (
    <ModalScreen onClose={onReject} testID="CountrySelectModal">
      <ModalScreen.ContentView style={styles.content}>
        <ModalScreen.Title>{t('country.select.title')}</ModalScreen.Title>
        <FieldInputSearch
          onChangeText={setSearch}
          placeholder={t('country.select.search')}
          value={search}
        />
        {found ? (
          <ModalScreen.List
            data={found}
            keyExtractor={({ code }) => code}
            keyboardShouldPersistTaps="handled"
            ListEmptyComponent={<ResultSimple title={t('country.select.empty')} />}
            renderItem={({ item }) => (
              <CountrySelectRow
                country={item}
                isSelected={item.id === selectedValue}
                onPress={() => onResolve(item)}
              />
            )}
            toBottom
          />
        ) : (
          <View style={styles.centred}>
            <LoadAbsent query={{ error, refetch }} title={t('country.select.error')} />
          </View>
        )}
      </ModalScreen.ContentView>
    </ModalScreen>
  );
}

/**
 * The list's replacement fills the remaining height, so its message sits in the middle.
 */
const styles = Styles.create({
  content: { gap: 16 },
  centred: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});

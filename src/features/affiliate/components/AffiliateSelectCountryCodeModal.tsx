/*
 * Presents the list of countries in a modal with a search field above it. The list comes from a
 * shared query and is filtered here on the device, so typing sends no request. Pressing a row
 * resolves the modal with the whole country and not just its code.
 */
import { View } from 'react-native';
import { CountrySelectRow } from '#/shared/api/core/countries/CountrySelectRow';
import { type Country, countriesQuery } from '#/shared/api/core/countries/countriesQuery';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  FieldFormInputSearch,
  LoadAbsent,
  type ModalProps,
  ModalScreen,
  ResultSimple,
  SPACE,
  useSearch,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/**
 * The selection only marks a row and is compared by code, so a caller that stores nothing but the
 * code can pass it as it is.
 */
type Payload = { selectedItem?: Pick<Country, 'code'> | null; showPhoneCode?: boolean };

/** Lets the user choose a country, by its name or its dialling prefix. Dismissing it rejects. */
export function AffiliateSelectCountryCodeModal({
  onReject,
  onResolve,
  payload: { selectedItem, showPhoneCode },
}: ModalProps<Payload, Country>) {
  const search = useSearch(500);
  const { data: countries, error, refetch } = useQuery(countriesQuery());

  // Trimmed and lowercased to match names in any case: " Fr " becomes "fr" and finds "France".
  // Blank input becomes an empty string, which any name includes, so the full list shows.
  const words = search.value.trim().toLowerCase();
  // Stays undefined until the countries arrive, which is a different case from an empty array.
  // Prefixes are searched only when they are shown, so a row can't match on something the user
  // doesn't see.
  const found = countries?.filter(
    ({ name, phoneCode }) =>
      name.toLowerCase().includes(words) || (showPhoneCode && phoneCode.includes(words)),
  );

  // An empty result still renders the list, with its message for no matches; an undefined one
  // renders the loading or failed state with a retry.
  return (
    <ModalScreen
      accessibilityLabel={t('country.select.title')}
      onClose={onReject}
      testID="AffiliateSelectCountryCodeModal"
    >
      <ModalScreen.ContentView style={{ gap: SPACE.l }}>
        <FieldFormInputSearch
          control={search.form.control}
          name="search"
          placeholder={t('markets.search.placeholder')}
          testID="CountrySearchInput"
        />
        {found ? (
          <ModalScreen.List
            data={found}
            keyboardShouldPersistTaps="handled"
            keyExtractor={({ code }) => code}
            ListEmptyComponent={<ResultSimple title={t('country.select.empty')} />}
            renderItem={({ item }) => (
              <CountrySelectRow
                country={item}
                isSelected={item.code === selectedItem?.code}
                onPress={() => onResolve(item)}
                showPhoneCode={showPhoneCode}
              />
            )}
            toBottom
          />
        ) : (
          <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center' }}>
            <LoadAbsent query={{ error, refetch }} title={t('country.select.error')} />
          </View>
        )}
      </ModalScreen.ContentView>
    </ModalScreen>
  );
}

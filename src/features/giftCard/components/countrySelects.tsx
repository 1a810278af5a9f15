// The countries of gift cards are the service's own few, not the exchange's list.

import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { CountryFlag } from '#/shared/api/core/countries/CountryFlag';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  FieldDropList,
  type FieldDropListProps,
  Loader,
  LoadFailed,
  type ModalProps,
  modalPresent,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { ModalSelect } from '#/shared/other/components/modal/ModalSelect';
import {
  type GiftCardBrandCountry,
  type GiftCardCountry,
  giftCardCountriesQuery,
} from '../core/api/giftCardCatalogue';

/**
 * `onSelect` gives a code and not a country, so whoever shows this modal has to find the record
 * again.
 */
type CountryModalProps = {
  countries: GiftCardCountry[];
  selected?: GiftCardCountry;
  onClose: () => void;
  onSelect: (code: string) => void;
  children?: ReactNode;
};

/**
 * The list behind both selects. The codes are the options' keys and have to be unique within
 * `countries`; `children` make room for a loading or failed state.
 */
function CountryModal({ children, countries, selected, ...modal }: CountryModalProps) {
  return (
    <ModalSelect
      {...modal}
      options={countries.map(({ code, name }) => ({ key: code, label: name }))}
      testID="GiftCardCountryModal"
      title={t('giftCard.create.selectCountry')}
      value={selected?.code}
    >
      {children}
    </ModalSelect>
  );
}

/**
 * Until a country is chosen there is neither value nor flag, and the placeholder shows.
 */
function CountryField({ country, ...field }: FieldDropListProps & { country?: GiftCardCountry }) {
  return (
    <FieldDropList
      {...field}
      placeholder={t('giftCard.create.selectCountry')}
      value={country?.name}
      willNeverError
    >
      {country && <CountryFlag code={country.code} />}
    </FieldDropList>
  );
}

/**
 * A brand's countries come wrapped, as `{ country: { code, name } }`. They are unwrapped for the
 * list, and the chosen code is matched back to its wrapper, which is what the modal resolves with.
 * The `!` holds because the options are made from the same array that is searched.
 */
function CountrySelectModal({
  onReject,
  onResolve,
  payload: { countries, selectedCountry },
}: ModalProps<
  { countries: GiftCardBrandCountry[]; selectedCountry?: GiftCardBrandCountry },
  GiftCardBrandCountry
>) {
  return (
    <CountryModal
      countries={countries.map(({ country }) => country)}
      onClose={onReject}
      onSelect={(code) => onResolve(countries.find(({ country }) => country.code === code)!)}
      selected={selectedCountry?.country}
    />
  );
}

/**
 * `Value` is the bare country for the catalogue and the wrapper for a brand, so `onSelect` gives
 * back the same shape that `country` takes.
 */
type SelectProps<Value> = {
  country?: Value;
  onSelect: (country: Value) => void;
  style?: StyleProp<ViewStyle>;
};

/** One of a brand's countries. */
export function CountrySelect({
  countries,
  country,
  onSelect,
  style,
}: SelectProps<GiftCardBrandCountry> & { countries: GiftCardBrandCountry[] }) {
  // A choice reaches `onSelect` through the modal's `onResolve`. Closing goes to `onReject`, so
  // the country chosen before stays.
  const ask = () =>
    modalPresent(CountrySelectModal, { countries, selectedCountry: country }).then(onSelect);
  return (
    <CountryField
      country={country?.country}
      onPress={ask}
      size="l"
      style={style}
      testID="GiftCardCountry"
    />
  );
}

/**
 * Queries the countries itself, unlike the modal for a brand, so its payload carries nothing but
 * the selection.
 */
function CreateCountrySelectModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<{ selectedCountry?: GiftCardCountry }, GiftCardCountry>) {
  // The empty default lets the modal open before there is an answer, with the loader in place of
  // options. The failure shows only with an empty list: countries that are already there stay
  // usable when a refetch fails.
  const { data: countries = [], isError, isPending, refetch } = useQuery(giftCardCountriesQuery());
  return (
    <CountryModal
      countries={countries}
      onClose={onReject}
      onSelect={(chosen) => onResolve(countries.find(({ code }) => code === chosen)!)}
      selected={payload.selectedCountry}
    >
      {isPending && <Loader size={32} style={{ alignSelf: 'center' }} />}
      {isError && countries.length === 0 && (
        <LoadFailed onRetry={refetch} title={t('country.select.error')} />
      )}
    </CountryModal>
  );
}

/** The country of the catalogue. */
export function CreateCountrySelect({ country, onSelect, style }: SelectProps<GiftCardCountry>) {
  // The current country is handed over only to mark it in the list; the field changes once the
  // parent passes a new `country`.
  const ask = () =>
    modalPresent(CreateCountrySelectModal, { selectedCountry: country }).then(onSelect);
  return (
    <CountryField
      country={country}
      onPress={ask}
      size="xl"
      style={style}
      testID="GiftCardCreateCountry"
    />
  );
}

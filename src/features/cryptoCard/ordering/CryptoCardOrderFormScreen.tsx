/*
 * Collects the delivery address for a physical card and passes it on, with the PIN and referral id
 * already in the route params, to the choice of aggregator. Two queries serve the country field:
 * one gives the full list of countries, the other the codes that can be delivered to. What is
 * typed is also handed to the flow's keeper, which supplies the form's starting values. The schema
 * runs on submit, and the country's id is turned into its alpha-3 code before navigation.
 */
import { z } from 'zod';
import { CountrySelect } from '#/shared/api/core/countries/CountrySelect';
import { countriesQuery } from '#/shared/api/core/countries/countriesQuery';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  FormFieldInputSimple,
  FormSubmitButton,
  formErrorForField,
  LoadFailed,
  Screen,
  SPACE,
  Text,
  useForm,
  useFormField,
} from '#/shared/designSystem';
import {
  validationLatin,
  validationNotEmpty,
} from '#/shared/designSystem/components/formHeadless/formValidators';
import { t } from '#/shared/localization/t';
import { useFlowTyped } from '#/shared/navigation/core/useFlowTyped';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { cryptoCardOrderCountryListQuery } from '../core/api/cryptoCardOrders';
import { cryptoCardCaptureDeliveryClick } from '../core/cryptoCardCapture';
import { CryptoCardGate } from '../dashboard/CryptoCardGate';

/**
 * The limit is inclusive and applies to the first address line alone: 45 characters pass, 46 do
 * not.
 */
const STREET_LENGTH_MAX = 45;

/**
 * All four text fields build on this rule, so the second address line is as mandatory as the
 * first.
 */
const line = z.string().superRefine(validationNotEmpty).superRefine(validationLatin);

const cryptoCardOrderSchema = z.object({
  address1: line.max(STREET_LENGTH_MAX, {
    // As a function, the message is translated when the check fails, not when the module loads.
    error: () => t('validation.lengthMax', { value: STREET_LENGTH_MAX }),
  }),
  address2: line,
  city: line,
  country: z.string(),
  postalCode: line,
});

/** The text fields, with what the browser may fill them from. */
const LINES = [
  ['address1', 'address-line1'],
  ['address2', 'address-line2'],
  // What browsers call it; the platform's types know the phones' names.
  ['city', 'address-level2' as 'postal-address-locality'],
  ['postalCode', 'postal-code'],
] as const;

function DeliveryForm() {
  const navigation = useNavigation();
  const { name, params } = useRoute<'CryptoCardOrderForm'>();
  const served = useQuery(cryptoCardOrderCountryListQuery());
  const countries = useQuery(countriesQuery()).data;

  // The country starts undefined, which z.string() rejects, so the form cannot be submitted before
  // one is chosen.
  const [defaultValues, typedKeep] = useFlowTyped({
    address1: '',
    address2: '',
    city: '',
    country: undefined as string | undefined,
    postalCode: '',
  });
  // Each change hands over the whole set of values, not the changed field, so the keeper holds a
  // complete form.
  const form = useForm({
    defaultValues,
    listeners: { onChange: ({ formApi }) => typedKeep(formApi.state.values) },
    validators: { onSubmit: cryptoCardOrderSchema },
    onSubmit: ({ value }) => {
      // The form stores the country's id, as the select needs it, while delivery works with the
      // code: Germany is held by its id and sent as DEU.
      const country = countries?.find(({ id }) => id === value.country)?.alpha3code;
      // The country list may not be loaded yet, and without a code the next screen could not ask
      // for aggregators.
      if (!country) return;
      cryptoCardCaptureDeliveryClick({ deliveryCountry: country });
      // The country must come after the spread value, or the id would overwrite the code.
      navigation.navigate('CryptoCardOrderAggregator', {
        ...params,
        delivery: { ...value, country },
      });
    },
  });
  // The select is not one of the simple text inputs, so its value, errors and changes are wired by
  // hand through this field.
  const country = useFormField({ form, name: 'country' });

  // The select stays disabled until the served codes are there, and its filter then hides
  // countries outside them. If the codes fail to load, a retry replaces the select alone, so the
  // address lines and what was typed in them remain.
  return (
    <Screen testID={name}>
      <Screen.Content contentContainerStyle={{ gap: SPACE.xs }}>
        <Text style={{ marginBottom: SPACE.m }}>{t('cryptoCard.order.address.text')}</Text>
        {served.isError && !served.data ? (
          <LoadFailed
            onRetry={served.refetch}
            title={t('cryptoCard.order.address.countriesFailed')}
          />
        ) : (
          <CountrySelect
            disabled={!served.data}
            error={formErrorForField(country.errors)}
            filterFn={({ alpha3code }) => served.data?.has(alpha3code) ?? false}
            label={t('cryptoCard.order.address.country')}
            onValueChange={({ id }) => country.handleChange(id)}
            placeholder={t('cryptoCard.order.address.countryPlaceholder')}
            size="l"
            testID="Delivery/country"
            value={countries?.find(({ id }) => id === country.value)}
          />
        )}
        {LINES.map(([field, autoComplete]) => (
          <FormFieldInputSimple
            autoComplete={autoComplete}
            form={form}
            key={field}
            label={t(`cryptoCard.order.address.${field}`)}
            name={field}
            size="l"
            testID={`Delivery/${field}`}
          />
        ))}
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton form={form} testID="Submit" text={t('global.action.continue')} />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** Where a physical card is sent. */
export function CryptoCardOrderFormScreen() {
  return <CryptoCardGate>{() => <DeliveryForm />}</CryptoCardGate>;
}

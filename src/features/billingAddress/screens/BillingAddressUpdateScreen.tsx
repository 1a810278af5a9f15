/*
 * Edits the billing address in one form that serves both creating and updating. The gate passes in
 * the stored address or null, which becomes the form's record and decides the starting values and
 * the heading. On submission the schema checks the values, one of two mutations sends them, and
 * the word returned by onSubmit travels through onDone to the success screen.
 */
import { View } from 'react-native';
import { CountrySelect } from '#/shared/api/core/countries/CountrySelect';
import { countriesQuery } from '#/shared/api/core/countries/countriesQuery';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { recordRead } from '#/shared/api/core/query/recordRead';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  FormFieldInputSimple,
  FormSubmitButton,
  formErrorForField,
  Screen,
  SPACE,
  Styles,
  useForm,
  useFormField,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { BillingAddressGate } from '../components/BillingAddressGate';
import {
  type BillingAddress,
  billingAddressCreateMutation,
  billingAddressQuery,
  billingAddressUpdateMutation,
} from '../core/api/billingAddress';
import { billingAddressUpdateSchema } from '../core/billingAddressUpdateSchema';

/**
 * Gives each input a string to start from, and makes sure each part is present in what is sent.
 */
const EMPTY = { firstName: '', lastName: '', country: '', city: '', line1: '', line2: '', zip: '' };

/** Enters the billing address, or changes the stored one. */
export function BillingAddressUpdateScreen() {
  return <BillingAddressGate>{(stored) => <AddressForm stored={stored} />}</BillingAddressGate>;
}

function AddressForm({ stored }: { stored: BillingAddress | null }) {
  const navigation = useNavigation();
  // Needed only to find the chosen country's entry by its code; until it loads the select shows no
  // value.
  const countries = useQuery(countriesQuery()).data;

  const form = useForm({
    edits: {
      record: stored,
      read: recordRead(billingAddressQuery()),
      // Stored parts lie over the blanks: an address without line2 starts with '' there, and a
      // null record, whose spread adds nothing, starts wholly blank.
      values: (now) => ({ ...EMPTY, ...now }),
    },
    validators: { onSubmit: billingAddressUpdateSchema },
    onSubmit: async ({ record: now, value }) => {
      // Chosen by the record the form hands over at submission, not by the `stored` of the last
      // render.
      const mutation = now ? billingAddressUpdateMutation() : billingAddressCreateMutation();
      // A part that is absent from the value is sent as '' rather than left out.
      await mutationExecute(mutation, { ...EMPTY, ...value });
      return now ? ('update' as const) : ('create' as const);
    },
    action: {
      leadsTo: 'BillingAddressUpdateSuccess',
      // Replacing takes the form off the stack, so going back from the success screen doesn't
      // return to a form already sent.
      onDone: (type) => navigation.replace('BillingAddressUpdateSuccess', { type }),
    },
  });
  // The country select isn't a form input, so its value, errors and changes are wired by hand. The
  // form holds the code alone, while the select takes the whole country.
  const country = useFormField({ form, name: 'country' });

  // The props common to the text inputs; the name ties each to its form value, label and test ID.
  const input = (name: keyof BillingAddress) =>
    ({
      form,
      name,
      label: t(`billingAddress.field.${name}`),
      size: 'l',
      testID: `BillingAddress/${name}`,
    }) as const;
  return (
    <Screen testID="BillingAddressUpdate">
      <Screen.Content>
        <PageHeading
          description={t('billingAddressUpdate.description')}
          title={t(stored ? 'billingAddress.edit' : 'billingAddress.empty.buttons.addAddress')}
        />
        <View style={styles.pair}>
          <View style={styles.half}>
            <FormFieldInputSimple {...input('firstName')} autoComplete="given-name" />
          </View>
          <View style={styles.half}>
            <FormFieldInputSimple {...input('lastName')} autoComplete="family-name" />
          </View>
        </View>
        <CountrySelect
          error={formErrorForField(country.errors)}
          filterFn={({ kycAllowed }) => kycAllowed}
          label={t('billingAddress.field.country')}
          onValueChange={({ code }) => country.handleChange(code)}
          size="l"
          testID="BillingAddress/country"
          value={countries?.find(({ code }) => code === country.value)}
        />
        <FormFieldInputSimple {...input('line1')} autoComplete="address-line1" />
        <FormFieldInputSimple
          {...input('line2')}
          autoComplete="address-line2"
          placeholder={t('billingAddressUpdate.optional')}
        />
        <View style={styles.pair}>
          <View style={styles.half}>
            <FormFieldInputSimple {...input('city')} />
          </View>
          <View style={styles.half}>
            <FormFieldInputSimple {...input('zip')} autoComplete="postal-code" />
          </View>
        </View>
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton form={form} testID="Submit" text={t('global.action.save')} />
      </Screen.ButtonContainer>
    </Screen>
  );
}

const styles = Styles.create({
  half: { flex: 1 },
  pair: { flexDirection: 'row', gap: SPACE.m },
});

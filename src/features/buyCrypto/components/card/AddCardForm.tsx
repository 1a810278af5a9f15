/*
 * Collects a bank card with its holder's billing address and registers the card. On submit the
 * address is stored first, then the card is registered, and the resulting token reaches `onAdded`
 * through the form's action. The stored address is loaded at the start to fill the fields, and
 * submitting stays disabled until it is known whether there is one. Throughout, `undefined` means
 * not yet known and `null` means that no address is stored.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import {
  type BillingAddress,
  billingAddressCreateMutation,
  billingAddressQuery,
  billingAddressUpdateMutation,
} from '#/features/billingAddress/core/api/billingAddress';
import { buyCryptoSavedCardMutation } from '#/features/payment/core/api/card';
import type { Action } from '#/shared/action/actionRun';
import { CountrySelect } from '#/shared/api/core/countries/CountrySelect';
import { countriesQuery } from '#/shared/api/core/countries/countriesQuery';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  FormFieldInputSimple,
  type FormHandle,
  FormSubmitButton,
  formErrorForField,
  Loader,
  LoadFailed,
  RowToggle,
  Screen,
  ScreenStateNotAuthorized,
  SPACE,
  Styles,
  Text,
  useForm,
  useFormField,
  useFormValue,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import {
  type AddCardValues,
  buyCryptoAddCardSchema,
  buyCryptoBillingAddressFromValues,
  cardRegistrationFromValues,
} from '../../core/addCard';
import { SavedCardFieldInput } from './cardFields';

/**
 * The fields that `AddressFields` can hide. An error in one of them opens the section, so a field
 * added there belongs in this list too.
 */
const PLACE_FIELDS = ['country', 'city', 'line1', 'line2', 'zip'] as const;
/**
 * Adds the holder's names, which are filled from the stored address as well but are always
 * visible.
 */
const ADDRESS_FIELDS = ['firstName', 'lastName', ...PLACE_FIELDS] as const;
/**
 * Saving is the default, and it stays so where `isSavingOptional` isn't set, since the toggle
 * isn't rendered then.
 */
const DEFAULT_VALUES: AddCardValues = { savedCard: true };

type Form = FormHandle<AddCardValues>;

type AddCardFormProps = Pick<Action, 'leadsTo'> & {
  /** The card may also be used once, without saving it. */
  isSavingOptional?: boolean;
  /** Hears which card it is, if the card service has told. */
  onAdded: (token: string | undefined) => void;
  /** Hears how the card service has answered: with the error, or with null. */
  onAnswer?: (error: unknown) => void;
};

/** Each try reads anew: one whose answer was lost may have stored the address. */
async function addressStore(values: AddCardValues, form: Pick<Form, 'setFieldValue'>) {
  // Fetched at submit time rather than taken from the component's `stored`, which keeps the
  // address the form began with.
  const stored = await queryFetch(billingAddressQuery());
  // A stored address is left alone unless the user has asked to change it or an earlier try has
  // set the flag.
  if (stored && !values.updateAddress) return;
  // The next try may bring a corrected address.
  form.setFieldValue('updateAddress', true);
  // Suppose no address exists. The first try creates one, and then the card is refused. The next
  // try finds the address, sees the flag and updates it, so a correction isn't lost and no second
  // address is created.
  await mutationExecute(
    stored ? billingAddressUpdateMutation() : billingAddressCreateMutation(),
    buyCryptoBillingAddressFromValues(values),
  );
}

/** A whole screen: a bank card and its holder's billing address. */
export function AddCardForm({ isSavingOptional, leadsTo, onAdded, onAnswer }: AddCardFormProps) {
  const { name } = useRoute();
  const isLoggedIn = useIsLoggedIn();
  const address = useQuery(billingAddressQuery());
  // The one that the form began with: storing another doesn't rearrange it under the finger.
  const [stored, setStored] = useState(address.data);
  // Setting state during render lets the first known answer show without a pass through an effect.
  // It can't loop: once `stored` is an address or null, the condition is false, and later query
  // data is ignored.
  if (stored === undefined && address.data !== undefined) setStored(address.data);

  const form = useForm({
    defaultValues: DEFAULT_VALUES,
    validators: { onSubmit: buyCryptoAddCardSchema },
    // The order is fixed: if storing the address fails, the error ends the submit before any card
    // data is sent, and `onAnswer` isn't called, as the card service wasn't asked.
    onSubmit: async ({ value, formApi }) => {
      await addressStore(value, formApi);
      const registration = mutationExecute(
        buyCryptoSavedCardMutation(),
        cardRegistrationFromValues(value),
      );
      // A side branch that only reports the outcome. Its second handler keeps this branch from
      // becoming an unhandled rejection, while the `await` below still throws the same error into
      // the form.
      registration.then(
        () => onAnswer?.(null),
        (error) => onAnswer?.(error),
      );
      // The returned token is what `onDone` receives. It may be undefined, which `onAdded`
      // accepts.
      return (await registration).token;
    },
    action: {
      whereToLook: t('savedCards.whereToLook'),
      leadsTo,
      onDone: onAdded,
    },
  });
  const savedCard = useFormField({ form, name: 'savedCard' });

  // Fills the form once the address is known, which may be after the user has begun to type. With
  // no stored address the loop runs over an empty list.
  useEffect(() => {
    for (const field of stored ? ADDRESS_FIELDS : []) {
      // What the user has typed wins: if the city was edited while the address loaded, only the
      // other fields are filled.
      if (form.getFieldMeta(field)?.isDirty) continue;
      // `dontUpdateMeta` keeps the filled fields from counting as edited by the user, which the
      // check above depends on.
      form.setFieldValue(field, stored?.[field], { dontUpdateMeta: true });
    }
  }, [form, stored]);

  // Must stay below the hooks: returning earlier would change their number when the login state
  // changes.
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  return (
    <Screen testID={name}>
      <Screen.Content>
        <PageHeading
          description={t('savedCards.add.description')}
          title={t('savedCards.add.title')}
        />
        <SavedCardFieldInput form={form} name="cardNumber" testID="AddCard/cardNumber" />
        <View style={styles.pair}>
          <Input
            filter="expiryDate"
            form={form}
            inputMode="numeric"
            label={t('savedCards.add.expiryDate')}
            maxLength={5}
            name="expiryDate"
            placeholder={t('savedCards.add.expiryDatePlaceholder')}
          />
          <Input
            form={form}
            label={t('savedCards.add.cardName')}
            maxLength={50}
            name="cardName"
            placeholder={t('billingAddressUpdate.optional')}
          />
        </View>
        <View style={styles.pair}>
          <Input autoComplete="given-name" form={form} name="firstName" />
          <Input autoComplete="family-name" form={form} name="lastName" />
        </View>
        {stored !== undefined && <AddressFields form={form} stored={stored} />}
        {stored !== undefined && isSavingOptional && (
          <RowToggle
            onValueChange={savedCard.handleChange}
            testID="AddCard/savedCard"
            title={t('savedCards.add.save')}
            value={!!savedCard.value}
          />
        )}
        {stored === undefined && !address.isError && <Loader style={styles.loader} />}
        {stored === undefined && address.isError && (
          <LoadFailed onRetry={address.refetch} title={t('billingAddress.failed')} />
        )}
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton
          disabled={stored === undefined}
          form={form}
          testID="AddCard/submit"
          text={t('savedCards.button.add')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

type InputProps = Parameters<typeof FormFieldInputSimple<AddCardValues>>[0];

/**
 * Takes the label from the field's name unless one is given: `city` uses
 * `billingAddress.field.city`. The props are spread first, so size and test ID can't be overridden
 * by a caller.
 */
function Input(props: InputProps) {
  const { name } = props;
  const label = props.label ?? t(`billingAddress.field.${name}`);
  return (
    <View style={styles.input}>
      <FormFieldInputSimple {...props} label={label} size="l" testID={`AddCard/${name}`} />
    </View>
  );
}

/** A stored address is one line, until the user wants another or something is wrong with it. */
function AddressFields({ form, stored }: { form: Form; stored: BillingAddress | null }) {
  const countries = useQuery(countriesQuery()).data;
  const country = useFormField({ form, name: 'country' });
  const updateAddress = useFormField({ form, name: 'updateAddress' });
  // Watches the place fields' errors alone, not those of the names or the card, which are visible
  // anyway.
  const hasError = useFormValue(form, ({ fieldMeta }) =>
    PLACE_FIELDS.some((field) => fieldMeta[field]?.errors.length),
  );
  // Closed means hidden by style, not unmounted: the inputs stay tied to the form, and a failed
  // validation can bring them back. Without a stored address the section is open from the start.
  const isOpen = !stored || updateAddress.value || hasError;
  return (
    <>
      <Text.Heading style={styles.heading} variant="h4">
        {t('billingAddress.title')}
      </Text.Heading>
      {stored && (
        <>
          <Text>
            {[stored.line1, stored.line2, stored.zip, stored.city].filter(Boolean).join(', ')}
          </Text>
          <RowToggle
            onValueChange={updateAddress.handleChange}
            testID="AddCard/updateAddress"
            title={t('savedCards.add.updateAddress')}
            value={!!updateAddress.value}
          />
        </>
      )}
      <View style={!isOpen && styles.hidden}>
        <CountrySelect
          error={formErrorForField(country.errors)}
          filterFn={({ kycAllowed }) => kycAllowed}
          label={t('billingAddress.field.country')}
          onValueChange={({ code }) => country.handleChange(code)}
          size="l"
          testID="AddCard/country"
          value={countries?.find(({ code }) => code === country.value)}
        />
        <View style={styles.pair}>
          <Input autoComplete="address-line1" form={form} name="line1" />
          <Input
            autoComplete="address-line2"
            form={form}
            name="line2"
            placeholder={t('billingAddressUpdate.optional')}
          />
        </View>
        <View style={styles.pair}>
          <Input form={form} name="city" />
          <Input autoComplete="postal-code" form={form} name="zip" />
        </View>
      </View>
    </>
  );
}

const styles = Styles.create({
  heading: { marginVertical: SPACE.s },
  hidden: { display: 'none' },
  input: { flex: 1 },
  loader: { alignSelf: 'center', marginVertical: SPACE.xxxl },
  pair: { flexDirection: 'row', gap: SPACE.m },
});

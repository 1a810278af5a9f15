/*
 * Collects who the applicant is in the first application step: names, email, contact, phone and
 * account name. The form is made by the caller, and the fields here bind to it through `control`,
 * so their values live in that form; the only local state is the country picked for the phone.
 * Pressing the step's button goes through handleSubmit to handleNext, which records the click and
 * passes the renamed values to onPressRegister. Someone who isn't logged in also gets a link to
 * the login screen.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { useState } from 'react';
import type { Control } from 'react-hook-form';
import { CountryFlag } from '#/shared/api/core/countries/CountryFlag';
import { countriesQuery } from '#/shared/api/core/countries/countriesQuery';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  FieldBody,
  FieldContainer,
  FieldDropList,
  FieldError,
  FieldFormInputSimple,
  FieldHeading,
  FieldInput,
  Icon,
  modalPresent,
  Pressable,
  SPACE,
  Text,
  type TextProps,
  useSchemaField,
  type useZodForm,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type {
  AffiliatePersonalValues,
  AffiliateRegisterData,
} from '../../core/affiliateApplication';
import { phoneFieldValueUpdate } from '../../core/phoneFieldValue';
import { analyticsCaptureRegistrationStepClick } from '../../utils/analytics/affiliateCapture';
import { Line } from '../Line';
import { ApplicationStep, CountryModal } from './ApplicationStep';
import { AffiliateYourContactModal, contactTypes } from './applicationModals';

type Values = AffiliatePersonalValues;

/**
 * Last resort for the phone's country: used when none has been picked and the user's data is
 * missing or names no country.
 */
const COUNTRY_DEFAULT = 'GB';
/**
 * Limit for the inputs built by `input` below; the phone field sets its own.
 */
const TEXT_LENGTH_MAX = 80;

/**
 * The caller's props are spread last, so they win over the colour, the variant and even onPress.
 */
function AffiliateLogin(props: TextProps) {
  const navigation = useNavigation();
  return (
    <Text color="link" onPress={() => navigation.navigate('Login')} variant="body-l" {...props} />
  );
}

/** A number with its dialling prefix. The flag follows the prefix, and choosing a flag changes it. */
function PhoneField({ control }: { control: Control<Values> }) {
  const field = useSchemaField<string, Values>({ control, name: 'phone' });
  const countries = useQuery(countriesQuery()).data;
  const home = useUser().data?.country;
  // Stays undefined until a country is picked, so a home country that loads late can still take
  // effect.
  const [chosen, setChosen] = useState<string>();

  const countryCode = chosen ?? home ?? COUNTRY_DEFAULT;
  // Of countries that share a prefix, the chosen one has to come first.
  const prefixes = Object.fromEntries(
    [...(countries ?? []).filter(({ code }) => code === countryCode), ...(countries ?? [])].map(
      ({ code, phoneCode }) => [code, phoneCode],
    ),
  );
  // The chosen country is listed twice above, but an object keeps a repeated key at the place
  // where it was first set, so it stays in front: entries for US, CA, US give the keys US, CA.
  // Until the countries load, the map is empty. The result may be undefined, hence the optional
  // reads below.
  const phone = phoneFieldValueUpdate(field.value, { countryCode }, prefixes);

  // Rewrites the whole value on each edit, so spaces, brackets and dashes never reach the form.
  const type = (text: string) => {
    const digits = text.replace(/\D/g, '');
    // Text with a plus is taken as a full number: +44 (20) 7946 becomes +44207946. Without one, an
    // empty field gets the prefix, so typing 7 under +44 gives +447, while a field that already
    // had a value just gets its plus back. If no digits are left, the field is emptied, so a
    // prefix can be deleted.
    if (text.includes('+')) field.handleChange(`+${digits}`);
    else field.handleChange(digits && `${field.value ? '+' : (phone?.prefix ?? '+')}${digits}`);
  };
  const choose = async () => {
    const selectedItem = phone && { code: phone.country };
    const { code, phoneCode } = await modalPresent(CountryModal, {
      selectedItem,
      showPhoneCode: true,
    });
    // Kept apart from the number, because a shared prefix alone can't tell which of its countries
    // was meant.
    setChosen(code);
    // Puts the new code before the part already typed after the old prefix; with nothing typed,
    // the code stands alone.
    field.handleChange(`${phoneCode}${phone?.phoneNumber ?? ''}`);
  };

  return (
    <FieldContainer error={field.error?.message} size="l">
      <FieldHeading label={t('affiliateProgram.register.phone')} />
      <FieldBody>
        <Pressable
          accessibilityLabel={t('country.select.title')}
          isControl
          onPress={choose}
          testID="PhoneCountry"
        >
          <Line gap={SPACE.xs}>
            <CountryFlag code={phone?.country ?? countryCode} />
            <Icon Icon={ChevronDown} size={16} />
          </Line>
        </Pressable>
        <FieldInput
          autoComplete="tel"
          keyboardType="phone-pad"
          maxLength={24}
          onChangeText={type}
          placeholder={phone?.prefix}
          testID="Phone"
          value={field.value}
        />
      </FieldBody>
      <FieldError />
    </FieldContainer>
  );
}

/**
 * The form stores the contact's name, and the icon is looked up from it, so an empty value shows
 * no icon. The value changes only once the modal resolves.
 */
function ContactField({ control }: { control: Control<Values> }) {
  const { handleChange, value } = useSchemaField<string, Values>({ control, name: 'contact' });
  const contact = contactTypes.find(({ name }) => name === value);
  return (
    <FieldDropList
      label={t('affiliateProgram.register.contact')}
      onPress={() => modalPresent(AffiliateYourContactModal, value).then(handleChange)}
      size="l"
      testID="Contact"
      value={value}
    >
      {contact && <Icon Icon={contact.Icon} size={20} />}
    </FieldDropList>
  );
}

type AffiliateStatusRegisterProps = ReturnType<typeof useZodForm<Values>> & {
  onPressRegister: (data: AffiliateRegisterData) => void;
};

/** Who applies, and how to reach them. */
export function AffiliateStatusRegister({
  form: { control },
  handleSubmit,
  onPressRegister,
}: AffiliateStatusRegisterProps) {
  const isLoggedIn = useIsLoggedIn();

  // The form and the register data name two fields differently: accountUsername becomes
  // accountName and contact becomes messenger. The rest pass through unchanged, so a field added
  // to the form reaches onPressRegister too.
  const handleNext = ({ accountUsername, contact, ...values }: Values) => {
    analyticsCaptureRegistrationStepClick({ step: 'personalData' });
    onPressRegister({ ...values, accountName: accountUsername, messenger: contact });
  };
  // Derives label and testID from the field's name, so a new field needs a text under
  // affiliateProgram.register. `as const` keeps size as the literal 'l' instead of widening it to
  // string.
  const input = (name: keyof Values) =>
    ({
      control,
      label: t(`affiliateProgram.register.${name}`),
      maxLength: TEXT_LENGTH_MAX,
      name,
      size: 'l',
      testID: name,
    }) as const;

  return (
    <ApplicationStep onNext={handleSubmit(handleNext)} step="register">
      <Line style={{ alignItems: 'flex-start' }}>
        <FieldFormInputSimple
          {...input('fullName')}
          autoComplete="given-name"
          style={{ flex: 1 }}
        />
        <FieldFormInputSimple
          {...input('lastName')}
          autoComplete="family-name"
          style={{ flex: 1 }}
        />
      </Line>
      <FieldFormInputSimple
        {...input('email')}
        autoCapitalize="none"
        keyboardType="email-address"
      />
      <ContactField control={control} />
      <PhoneField control={control} />
      <FieldFormInputSimple {...input('accountUsername')} autoCapitalize="none" />
      {!isLoggedIn && (
        <AffiliateLogin style={{ textAlign: 'center' }} testID="AffiliateLogin">
          {t('affiliateProgram.register.login')}
        </AffiliateLogin>
      )}
    </ApplicationStep>
  );
}

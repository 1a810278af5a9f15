/*
 * Collects the declaration of ownership and sends it to the exchange. What the exchange already
 * knows arrives as a template and goes into the fields that the user hasn't edited. On submission
 * the schema checks the values, the date is turned into text and the mutation runs. After a
 * success the screen goes back; when the outcome is unknown, the list of tiers decides whether it
 * stays.
 */
import { useEffect } from 'react';
import { apiErrorGetMessage, apiErrorIsRefusal } from '#/shared/api/core/error/apiError';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  AlertError,
  AlertSimple,
  ButtonRetry,
  FormFieldInputSimple,
  type FormHandle,
  FormSubmitButton,
  formErrorForField,
  Screen,
  ScreenStateNotAuthorized,
  SPACE,
  useForm,
  useFormField,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { KycFormADateOfBirthField } from '../components/formA/KycFormADateOfBirth';
import { KycVQFLogo } from '../components/formA/KycVQFLogo';
import {
  type KycFormATemplate,
  kycFormASubmitMutation,
  kycFormATemplateQuery,
} from '../core/api/kycFormA';
import { kycTierListQuery } from '../core/api/kycTiers';
import { KycTierStepType } from '../core/kycEnums';
import {
  type KycFormAValues,
  kycFormAFormatDate,
  kycFormAParseDate,
  kycFormASchema,
} from '../core/kycFormASchema';
import { kycTierNextStep } from '../core/kycTier';

const TEXT_FIELDS = ['firstName', 'lastName', 'nationality', 'address'] as const;

/**
 * The date starts as `undefined`, as there is no empty Date; the schema refuses it and the empty
 * texts alike on submission.
 */
const EMPTY: KycFormAValues = {
  firstName: '',
  lastName: '',
  dateOfBirth: undefined,
  nationality: '',
  address: '',
};

/** Fills in what the exchange knows, except where the user has been quicker. */
function templateApply(form: FormHandle<KycFormAValues>, template: KycFormATemplate): void {
  // A field that has no meta yet counts as open, so it can be filled in too.
  const isOpen = (name: keyof KycFormAValues) => !form.getFieldMeta(name)?.isDirty;
  for (const name of TEXT_FIELDS) {
    const text = template[name];
    // A text that the template lacks leaves the field as it is instead of clearing it.
    if (text && isOpen(name)) form.setFieldValue(name, text);
  }
  // Parsed as local midnight, "1990-01-31" is still the 31st when it is formatted for submission,
  // also west of UTC.
  if (template.dateOfBirth && isOpen('dateOfBirth')) {
    form.setFieldValue('dateOfBirth', kycFormAParseDate(template.dateOfBirth));
  }
}

/** The declaration of who owns the funds, a step of some tiers. */
export function KycFormAScreen() {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  // A template that fails to load doesn't block the form: an alert with a retry stands above
  // fields that can be filled in by hand. It is left out while a template is at hand, and gives
  // the error's own message only for a refusal.
  const { data: template, error, refetch } = useQuery(kycFormATemplateQuery());

  const form = useForm({
    defaultValues: EMPTY,
    validators: { onSubmit: kycFormASchema },
    onSubmit: async ({ value: { address, dateOfBirth, firstName, lastName, nationality } }) => {
      // The schema's type keeps the fields optional, so this narrows them for the mutation. The
      // `false` keeps `onDone` from leaving the screen when nothing was sent.
      if (!address || !dateOfBirth || !firstName || !lastName || !nationality) return false;
      await mutationExecute(kycFormASubmitMutation(), {
        address,
        dateOfBirth: kycFormAFormatDate(dateOfBirth),
        firstName,
        lastName,
        nationality,
      });
      return true;
    },
    action: {
      whereToLook: t('kyc.formA.whereToLook'),
      onDone: (isSent) => isSent && navigation.goBack(),
      // The form stays, with what was typed, only while it is still asked for.
      onUnknown: async () => {
        // If this request fails too, it throws before `goBack` can be reached, and the form stays
        // with its values.
        const tiers = await queryFetch(kycTierListQuery(), { retry: false });
        // Looks at the first open step of each tier. With "sumsub" completed and "form_a" open,
        // the form is still wanted; once "form_a" is completed, that tier no longer keeps the
        // screen open.
        if (!tiers.some((tier) => kycTierNextStep(tier)?.type === KycTierStepType.FormA)) {
          navigation.goBack();
        }
      },
    },
  });
  // The date input takes a value and a change handler, so its field is read here, while the text
  // inputs are given the form and a name.
  const dateOfBirth = useFormField({ form, name: 'dateOfBirth' });

  // Runs again when the template changes, which is why `templateApply` has to spare the fields
  // that were edited meanwhile.
  useEffect(() => {
    if (template) templateApply(form, template);
  }, [form, template]);

  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  // `as const` keeps `size` the literal 'l' instead of a string. For "firstName" the label's key
  // is `kyc.formA.firstName.label` and the test id is `KycFormA/firstName`.
  const input = (name: (typeof TEXT_FIELDS)[number]) =>
    ({
      form,
      name,
      label: t(`kyc.formA.${name}.label`),
      size: 'l',
      testID: `KycFormA/${name}`,
    }) as const;
  return (
    <Screen testID="KycFormA">
      <Screen.Content>
        <KycVQFLogo height={24} style={{ flexShrink: 0, marginBottom: SPACE.l }} />
        <PageHeading description={t('kyc.formA.text')} title={t('kyc.formA.title')} />
        {error && !template && (
          <AlertSimple
            Alert={AlertError}
            style={{ marginBottom: SPACE.l }}
            text={apiErrorIsRefusal(error) && apiErrorGetMessage(error)}
            title={t('kyc.formA.templateFailed')}
          >
            <ButtonRetry onPress={refetch} />
          </AlertSimple>
        )}
        <FormFieldInputSimple {...input('firstName')} autoComplete="given-name" />
        <FormFieldInputSimple {...input('lastName')} autoComplete="family-name" />
        <KycFormADateOfBirthField
          error={formErrorForField(dateOfBirth.errors)}
          label={t('kyc.formA.dateOfBirth.label')}
          onChange={dateOfBirth.handleChange}
          value={dateOfBirth.value}
        />
        <FormFieldInputSimple {...input('nationality')} />
        <FormFieldInputSimple
          {...input('address')}
          autoComplete="street-address"
          placeholder={t('kyc.formA.address.placeholder')}
        />
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton form={form} testID="Submit" text={t('kyc.formA.submit')} />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/*
 * Lets a user with two-factor authentication add an address to the whitelist. `AccountGate`
 * supplies the user, and only an enrolled one gets the form; others see a screen that asks for
 * enrolment. The form checks its values against the currencies and the addresses already listed,
 * then sends them with codes from the two-factor step and the e-mail. The screen goes back when
 * the action is done, and also when its outcome is unknown.
 */
import { TwoFaRequiredScreen } from '#/features/twoFa/components/TwoFaRequired';
import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import { type EnrolledUser, twoFaIsEnrolled } from '#/features/twoFa/core/twoFaIsEnrolled';
import { twoFaPerformWithEmailStrict } from '#/features/twoFa/utils/perform/twoFaPerformWithEmailStrict';
import { twoFaEmailFor } from '#/features/twoFa/utils/twoFaEmailSend';
import { twoFaJudge } from '#/features/twoFa/utils/twoFaJudge';
import { twoFaSubmit } from '#/features/twoFa/utils/twoFaSubmit';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import {
  FormFieldInputSimple,
  FormSubmitButton,
  formErrorForField,
  Screen,
  SPACE,
  toastSuccessShow,
  useForm,
  useFormField,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { AccountGate } from '#/shared/navigation/components/AccountGate';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { WhitelistAddressField } from '../components/WhitelistAddressField';
import { WhitelistCurrencyField } from '../components/WhitelistCurrencyField';
import { whitelistAddressAddMutation, whitelistSettingsQuery } from '../core/api/whitelist';
import { whitelistAddressSchema } from '../core/WhitelistAddressForm';

const DESCRIPTION_LENGTH_MAX = 200;

function AddAddressForm({ user }: { user: EnrolledUser }) {
  const navigation = useNavigation();
  const route = useRoute<'AddAddress'>();
  // Both queries may still be loading, which leaves these undefined. The schema then lets through
  // what it can't compare: without `known`, for example, no address counts as a duplicate.
  const currencies = useQuery(currencyListQuery()).data;
  const known = useQuery(whitelistSettingsQuery()).data?.addresses;

  // The schema is made anew on each render, so it takes up currencies and addresses that arrive
  // after the form has opened.
  const form = useForm({
    defaultValues: { address: '', description: '', ticker: '' },
    validators: { onSubmit: whitelistAddressSchema(currencies, known) },
    onSubmit: async ({ value }) => {
      const { address, description, ticker } = value;
      // Shared by the e-mail and the request below. The two must name the same purpose and
      // address, since these say what the e-mailed code confirms.
      const purpose = { type: 'add-to-whitelist', typeId: address };
      // Kept as a function of the codes, because they are known only once the two-factor step has
      // run.
      const add = (twoFa: TwoFaPayload) =>
        mutationExecute(whitelistAddressAddMutation(), {
          ...purpose,
          address,
          description,
          ticker,
          twoFa,
        });
      const email = twoFaEmailFor(purpose);
      // From the inside out: `twoFaJudge` wraps `add`, `twoFaPerformWithEmailStrict` gets the
      // codes for the wrapped operation, and `twoFaSubmit` surrounds the whole attempt. The
      // address is sent only when `add` is called with codes.
      await twoFaSubmit(() =>
        twoFaJudge(add, (judged) => twoFaPerformWithEmailStrict(judged, { user, ...email })),
      );
      // Comes after the await, so a rejected attempt shows no success.
      toastSuccessShow(t('whitelist.toast.success'));
    },
    action: {
      whereToLook: t('whitelist.whereToLook'),
      onDone: navigation.goBack,
      onUnknown: navigation.goBack,
    },
  });
  // The currency picker takes plain props instead of the form, so its field is bound here. Its
  // empty starting value '' is passed on as undefined, meaning that nothing is chosen yet.
  const ticker = useFormField({ form, name: 'ticker' });

  return (
    <Screen testID={route.name}>
      <Screen.Content contentContainerStyle={{ gap: SPACE.s }}>
        <PageHeading
          description={t('whitelist.add.description')}
          title={t('whitelist.add.title')}
        />
        <WhitelistCurrencyField
          error={formErrorForField(ticker.errors)}
          onSelect={ticker.handleChange}
          ticker={ticker.value || undefined}
        />
        <WhitelistAddressField form={form} />
        <FormFieldInputSimple
          form={form}
          label={t('whitelist.add.name')}
          maxLength={DESCRIPTION_LENGTH_MAX}
          name="description"
          placeholder={t('whitelist.add.namePlaceholder')}
          size="l"
          testID="WhitelistDescription"
        />
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton form={form} testID="Submit" text={t('whitelist.add.button')} />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** Adds an address to the whitelist. */
export function AddAddressScreen() {
  // The check narrows `user` to the `EnrolledUser` that the form requires, so the form itself
  // needn't deal with a user who can't confirm.
  return (
    <AccountGate>
      {(user) =>
        twoFaIsEnrolled(user) ? (
          <AddAddressForm user={user} />
        ) : (
          <TwoFaRequiredScreen text={t('whitelist.add.twoFa')} />
        )
      }
    </AccountGate>
  );
}

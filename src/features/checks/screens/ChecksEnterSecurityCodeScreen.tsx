/*
 * Asks for the code that a claim needs and leads on to the recipient's details with it. The route
 * decides between two forms: one checks an existing code, the other trades an access code for a
 * new code of the user's own. Both submit through a mutation, hand the accepted code from
 * `onSubmit` to `onDone`, and share one handler that puts a refused code under the right field.
 */
import { apiErrorGetMessage, apiErrorHasField, isApiError } from '#/shared/api/core/error/apiError';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  type FormHandle,
  formSubmitErrorsReplace,
  hapticPlayError,
  ModalClosedError,
  useForm,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { CheckClaimGate } from '../components/CheckClaimGate';
import { CheckCodeField, ChecksFormStep, ContinueButton } from '../components/ChecksFormStep';
import { checkChangePasswordMutation, checkValidateCodeMutation } from '../core/api/checkClaims';
import { checkNewSecurityCodeSchema, checkSecurityCodeSchema } from '../core/checkForms';

/** A refused code stands under `field`. */
function codeRefusalShow<Values>(form: FormHandle<Values>, field: string) {
  // Throws on both paths, so a refusal never turns into a success and the `return` after the
  // awaited call isn't reached. A code error becomes ModalClosedError once its message stands
  // under the field; any other error passes on unchanged.
  return (error: unknown): never => {
    if (isApiError(error) && apiErrorHasField(error, 'code')) {
      hapticPlayError();
      formSubmitErrorsReplace(form, { [field]: [apiErrorGetMessage(error) ?? ''] });
      throw new ModalClosedError();
    }
    throw error;
  };
}

function CodeForm({ checkId }: { checkId: string }) {
  const navigation = useNavigation();
  const form = useForm({
    defaultValues: { securityCode: '' },
    validators: { onSubmit: checkSecurityCodeSchema },
    onSubmit: async ({ formApi, value: { securityCode: code } }) => {
      await mutationExecute(checkValidateCodeMutation(), { check: checkId, code }).catch(
        codeRefusalShow(formApi as FormHandle<unknown>, 'securityCode'),
      );
      // Reaches `onDone` as its argument, and from there the next screen's params.
      return code;
    },
    action: {
      leadsTo: 'ChecksRecipientDetails',
      // `navigate` keeps this form in the stack, so the user can come back and enter another code.
      onDone: (code) => navigation.navigate('ChecksRecipientDetails', { checkId, code }),
    },
  });
  return (
    <ChecksFormStep
      button={<ContinueButton form={form} />}
      text={t('checks.code.text')}
      title={t('checks.code.title')}
    >
      <CheckCodeField form={form} label={t('checks.row.code')} name="securityCode" />
    </ChecksFormStep>
  );
}

function NewCodeForm({ checkId }: { checkId: string }) {
  const navigation = useNavigation();
  const form = useForm({
    defaultValues: { accessCode: '', securityCode: '', repeatedSecurityCode: '' },
    validators: { onSubmit: checkNewSecurityCodeSchema },
    // `repeatedSecurityCode` is for the schema alone and isn't sent.
    onSubmit: async ({ formApi, value: { accessCode, securityCode } }) => {
      // `code` is the access code here and `personalCode` the new one, so an error about `code`
      // belongs under `accessCode`.
      await mutationExecute(checkChangePasswordMutation(), {
        check: checkId,
        code: accessCode,
        personalCode: securityCode,
      }).catch(codeRefusalShow(formApi as FormHandle<unknown>, 'accessCode'));
      // The next step must get the new code, since the access code has just been traded for it.
      return securityCode;
    },
    action: {
      whereToLook: t('checks.code.new.whereToLook'),
      // The access code is used up: there is no way back to this form.
      leadsTo: 'ChecksRecipientDetails',
      onDone: (code) => navigation.replace('ChecksRecipientDetails', { checkId, code }),
      onUnknown: navigation.goBack,
    },
  });
  return (
    <ChecksFormStep
      button={<ContinueButton form={form} />}
      text={t('checks.code.new.text')}
      title={t('checks.code.new.title')}
    >
      <CheckCodeField form={form} label={t('checks.row.accessCode')} name="accessCode" />
      <CheckCodeField form={form} label={t('checks.code.new.label')} name="securityCode" />
      <CheckCodeField form={form} label={t('checks.code.new.repeat')} name="repeatedSecurityCode" />
    </ChecksFormStep>
  );
}

export function ChecksEnterSecurityCodeScreen() {
  const { checkId, isPasswordReassigned } = useRoute<'ChecksEnterSecurityCode'>().params;
  // Both forms take the same props, which lets one element below serve either.
  const Form = isPasswordReassigned ? NewCodeForm : CodeForm;
  return <CheckClaimGate checkId={checkId}>{() => <Form checkId={checkId} />}</CheckClaimGate>;
}

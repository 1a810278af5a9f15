/*
 * Sends a check to an email address and then shows that it was sent. The form validates its
 * values, asks the user to confirm the address in a modal, and only then runs the mutation. The
 * address returned by the submit handler travels through the form's action to the success screen,
 * which puts it into its text. The success screen takes the form's place in the stack, so leaving
 * it does not lead back to a filled-in form.
 */
import { View } from 'react-native';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  ButtonSimple,
  FormFieldInputSimple,
  FormSubmitButton,
  Modal,
  ModalConfirm,
  type ModalProps,
  modalPresent,
  RADIUS,
  ResultSuccess,
  RowToggle,
  Screen,
  ScreenStateResult,
  SPACE,
  Text,
  useForm,
  useFormField,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { CheckPicture } from '../components/CheckPicture';
import { CheckCodeField } from '../components/ChecksFormStep';
import { CheckGate, ChecksGate } from '../components/checkGates';
import { ChecksInfoButton, ChecksSendByEmailInfoModal } from '../components/checksHeaders';
import { type CheckDetails, checkSendByEmailMutation } from '../core/api/checks';
import { checkEmailSchema } from '../core/checkForms';
import { CheckSecurityType } from '../core/checksEnums';

/**
 * Shows the address as typed for a last look before sending. Closing rejects the modal's promise
 * and confirming resolves it with no value, because the caller already holds the address.
 */
function ChecksConfirmEmailToSendModal({
  onReject,
  onResolve,
  payload: { email },
}: ModalProps<{ email: string }>) {
  return (
    <ModalConfirm
      confirmText={t('checks.email.send')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="ChecksConfirmEmailToSendModal"
    >
      <Modal.Title>{t('checks.email.confirm.title')}</Modal.Title>
      <Modal.Text>{t('checks.email.confirm.text')}</Modal.Text>
      <Text style={{ marginVertical: SPACE.m }} variant="h4">
        {email}
      </Text>
    </ModalConfirm>
  );
}

/**
 * The access code field is mounted only while the toggle is on, but its value lives in the form,
 * so hiding the field does not by itself empty `accessCode`.
 */
function EmailForm({ check }: { check: CheckDetails }) {
  const navigation = useNavigation();
  const form = useForm({
    defaultValues: { email: '', withAccessCode: false, accessCode: '' },
    validators: { onSubmit: checkEmailSchema },
    // The order matters: the mutation stands after the awaited confirmation, so a rejected modal
    // ends the handler with nothing sent. The code depends on the toggle and not on the text. If
    // the user types "1234" and then switches the toggle off, `accessCode` may still hold "1234",
    // but `code` goes out as undefined.
    onSubmit: async ({ value: { accessCode, email, withAccessCode } }) => {
      await modalPresent(ChecksConfirmEmailToSendModal, { email });
      await mutationExecute(checkSendByEmailMutation(), {
        check: check.id,
        code: withAccessCode ? accessCode : undefined,
        email,
      });
      // This becomes the argument of `onDone` below, which needs the address for the success
      // screen.
      return email;
    },
    action: {
      whereToLook: t('checks.email.whereToLook'),
      // A function, so the text is looked up when it is needed and not when the form is set up.
      doneText: () => t('checks.email.sent.title'),
      leadsTo: 'ChecksConfirmEmailSuccess',
      // `replace` rather than `navigate`: the form leaves the stack, and going back from the
      // success screen cannot land on it and send the check again.
      onDone: (email) => navigation.replace('ChecksConfirmEmailSuccess', { email }),
    },
  });
  // Subscribes the component to this one field, so that flipping the toggle renders the code field
  // in or out.
  const withAccessCode = useFormField({ form, name: 'withAccessCode' });
  // Affects only the hint under the code field: an unrecoverable check is told that the new code
  // replaces its code, another check gets the general hint.
  const hasCode = check.securityType === CheckSecurityType.Unrecoverable;

  return (
    <Screen testID="ChecksSendEmail">
      <NavigationHeader
        right={<ChecksInfoButton modal={ChecksSendByEmailInfoModal} />}
        title={t('checks.email.title')}
      />
      <Screen.Content contentContainerStyle={{ gap: SPACE.s }}>
        <CheckPicture check={check} style={{ borderRadius: RADIUS.xl, marginBottom: SPACE.l }} />
        <FormFieldInputSimple
          autoCapitalize="none"
          form={form}
          inputMode="email"
          label={t('checks.email.label')}
          name="email"
          placeholder="name@example.com"
          size="l"
          testID="CheckEmailInput"
        />
        <RowToggle
          onValueChange={withAccessCode.handleChange}
          testID="CheckAccessCodeToggle"
          title={t('checks.email.withCode')}
          value={withAccessCode.value}
        />
        {withAccessCode.value && (
          <View>
            <CheckCodeField form={form} label={t('checks.row.accessCode')} name="accessCode" />
            <Text variant="body-s">
              {t(hasCode ? 'checks.email.codeReplaces' : 'checks.email.codeHint')}
            </Text>
          </View>
        )}
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton form={form} testID="Submit" text={t('checks.email.send')} />
      </Screen.ButtonContainer>
    </Screen>
  );
}

export function ChecksSendEmailScreen() {
  const { checkId } = useRoute<'ChecksSendEmail'>().params;
  return (
    <ChecksGate>
      <CheckGate checkId={checkId}>{(check) => <EmailForm check={check} />}</CheckGate>
    </ChecksGate>
  );
}

/**
 * The route's params go to the translation as a whole, so their names must match the placeholders
 * in the text. Since the form was replaced, `goBack` returns to the screen from which the form was
 * opened.
 */
export function ChecksConfirmEmailSuccessScreen() {
  const navigation = useNavigation();
  const { name, params } = useRoute<'ChecksConfirmEmailSuccess'>();
  return (
    <ScreenStateResult
      Result={ResultSuccess}
      Screen={Screen}
      testID={name}
      text={t('checks.email.sent.text', params)}
      title={t('checks.email.sent.title')}
    >
      <ButtonSimple
        onPress={() => navigation.goBack()}
        testID="Done"
        text={t('checks.email.sent.done')}
      />
    </ScreenStateResult>
  );
}

/*
 * Asks for one or two consents before an API key is created. The payload decides which boxes there
 * are, and the list of names made from it drives the checkboxes, the validation and the analytics
 * event alike. Accepting first reports a missing consent, if there is one, and then submits the
 * form, whose validator decides whether the modal resolves. Closing the modal rejects it.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import {
  ButtonSimple,
  FormCheckbox,
  Modal,
  type ModalProps,
  SPACE,
  TextVirtual,
  useForm,
} from '#/shared/designSystem';
import { envServer } from '#/shared/env/utils/envServer';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { t } from '#/shared/localization/t';
import { linkingOpenExternalUrl } from '#/shared/navigation/links/linkingOpenExternalUrl';
import {
  OAuthCaptureApiKeyConfirmAction,
  OAuthCaptureApiKeyConsentError,
  oauthCaptureApiKeyPermissionsConfirm,
} from '../utils/analytics/oauthCapture';

/**
 * The children are optional because the element is passed to BaseTrans empty; the linked words
 * come from the translated text.
 */
function OAuthTermsLink({ children }: { children?: ReactNode }) {
  const open = () =>
    linkingOpenExternalUrl(`${envServer().frontend}/terms/fastapi-terms-and-conditions`);
  return (
    <TextVirtual color="link" onPress={open}>
      {children}
    </TextVirtual>
  );
}

/**
 * unaccepted is only handed on to the analytics event and has no say in what the user must tick.
 */
type Payload = { canWithdraw: boolean; clientName: string; unaccepted: string[] };

/** Resolves when the user has agreed to the API terms and, if the key allows them, to withdrawals. */
export function OAuthApiKeyConsentModal({ onReject, onResolve, payload }: ModalProps<Payload>) {
  const { canWithdraw, clientName, unaccepted } = payload;
  // Both fields exist even when withdrawals are not asked about; names decides which of them
  // count.
  const defaultValues = { termsAccepted: false, withdrawalAccepted: false };
  const names = canWithdraw
    ? (['termsAccepted', 'withdrawalAccepted'] as const)
    : (['termsAccepted'] as const);
  // Keeps the order of names, so the terms come before the withdrawals.
  const missingOf = (values: typeof defaultValues) => names.filter((name) => !values[name]);

  const form = useForm({
    defaultValues,
    validators: {
      onSubmit: ({ value }) => {
        // Each missing box gets its own error, so two empty boxes are both marked. Returning
        // undefined tells the form that it is valid.
        const errors = missingOf(value).map((name) => [name, t('validation.required')]);
        return errors.length > 0 ? { fields: Object.fromEntries(errors) } : undefined;
      },
    },
    onSubmit: () => onResolve(),
  });

  const handleAccept = () => {
    // Only the first missing consent is reported: with both boxes empty the event carries
    // TermsNotAccepted, and WithdrawalNotAccepted is sent only once the terms are ticked.
    const [missing] = missingOf(form.state.values);
    if (missing) {
      const { TermsNotAccepted, WithdrawalNotAccepted } = OAuthCaptureApiKeyConsentError;
      oauthCaptureApiKeyPermissionsConfirm({
        action: OAuthCaptureApiKeyConfirmAction.Accept,
        consentError: missing === 'termsAccepted' ? TermsNotAccepted : WithdrawalNotAccepted,
        partnerName: clientName,
        unaccepted,
      });
    }
    // Submits even when a consent is missing, because it is the validator run by the submit that
    // shows the errors at the boxes.
    void form.handleSubmit();
  };

  return (
    <Modal isConfirmation onClose={onReject} testID="OAuthApiKeyConsentModal">
      <Modal.Content>
        <Modal.Title>{t('oauthScopes.apiKey.consent.title', { name: clientName })}</Modal.Title>
        <View style={{ gap: SPACE.l, paddingVertical: SPACE.s }}>
          {names.map((name) => (
            <FormCheckbox.Container key={name} size="l">
              <FormCheckbox form={form} name={name} testID={`OAuthConsent/${name}`} />
              <FormCheckbox.Content>
                <BaseTrans
                  components={{ Link: <OAuthTermsLink /> }}
                  i18nKey={`oauthScopes.apiKey.consent.${name}`}
                  parent={FormCheckbox.Text}
                  values={{ name: clientName }}
                />
              </FormCheckbox.Content>
            </FormCheckbox.Container>
          ))}
        </View>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          onPress={handleAccept}
          testID="OAuthAccept"
          text={t('oauthScopes.apiKey.consent.accept')}
        />
        <Modal.ButtonClose title={t('global.action.cancel')} />
      </Modal.ButtonContainer>
    </Modal>
  );
}

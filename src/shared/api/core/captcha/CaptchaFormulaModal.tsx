/*
 * Shows a picture with a question, posts the typed answer together with the email, and resolves
 * once that post succeeds. A failure keeps the modal open with a message at the field, so the same
 * picture can be answered again. Closing the modal is what rejects it.
 */
import { useState } from 'react';
import { Image } from 'react-native';
import { ButtonPrimary } from '#/shared/designSystem/components/button/buttons';
import { FieldInputSimple } from '#/shared/designSystem/components/fieldInput/FieldInputSimple';
import { Modal } from '#/shared/designSystem/components/modal/Modal';
import { Styles } from '#/shared/designSystem/core/style/Styles';
import type { ModalProps } from '#/shared/designSystem/store/modal/modalTypes';
import { t } from '#/shared/localization/t';
import { apiErrorGetMessage, isApiError } from '../error/apiError';
import { httpPost } from '../http/httpPost';
import { mutationConfigMake } from '../query/mutationConfigMake';
import { mutationExecute } from '../query/mutationExecute';
import { queryKeyMake } from '../query/queryKeyMake';
import type { CaptchaFormulaImage } from './captchaFormulaGenerateMutation';

type CaptchaFormulaAnswer = { email: string; answer: string };

function captchaFormulaVerifyMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(captchaFormulaVerifyMutation),
    // The verdict is whether this resolves: nobody reads what it returns, so a wrong answer has to
    // arrive as a failure.
    mutationFn: (body: CaptchaFormulaAnswer) =>
      httpPost('/v2/login/captcha/validate', body, { acts: false }),
    changes: [],
  });
}

/** Asks the question of a picture; resolves once the exchange has accepted the answer. */
export function CaptchaFormulaModal({
  payload: { email, imageBase64 },
  onResolve,
  onReject,
}: ModalProps<CaptchaFormulaImage>) {
  const [answer, setAnswer] = useState('');
  const [error, setError] = useState<string>();

  // The message is about the answer that was sent, so the first edit takes it away.
  const change = (text: string) => {
    setAnswer(text);
    setError(undefined);
  };

  const confirm = async () => {
    // Spaces alone are no answer. The button is disabled by the same test, and the text is trimmed
    // again when sent: " 12 " goes out as "12".
    if (!answer.trim()) return;
    try {
      await mutationExecute(captchaFormulaVerifyMutation(), { email, answer: answer.trim() });
      onResolve();
    } catch (failure) {
      // For anything but an API error this is `false`, not a text.
      const message = isApiError(failure) && apiErrorGetMessage(failure);
      // `||` rather than `??`, so that `false` and an empty message both fall back to the general
      // text.
      setError(message || t('captcha.formula.failed'));
    }
  };

  return (
    <Modal onClose={onReject} testID="CaptchaFormulaModal">
      <Modal.Content contentContainerStyle={styles.content}>
        <Modal.Title>{t('captcha.formula.title')}</Modal.Title>
        <Modal.Text>{t('captcha.formula.text')}</Modal.Text>
        <Image
          resizeMode="contain"
          source={{ uri: imageBase64 }}
          style={styles.picture}
          testID="CaptchaFormulaPicture"
        />
        <FieldInputSimple
          autoFocus
          error={error}
          inputMode="numeric"
          label={t('captcha.formula.answer')}
          onChangeText={change}
          value={answer}
        />
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonPrimary
          autoLoading
          disabled={!answer.trim()}
          onPress={confirm}
          testID="CaptchaFormulaConfirm"
        >
          <ButtonPrimary.Text>{t('global.action.confirm')}</ButtonPrimary.Text>
        </ButtonPrimary>
      </Modal.ButtonContainer>
    </Modal>
  );
}

const styles = Styles.create({
  content: { gap: 12 },
  picture: { height: 56, alignSelf: 'stretch' },
});

/*
 * Shows the generated key as a QR code and as text, and turns the codes on with the first one the
 * user types. A submit goes from the form over `twoFaSubmit` to `totpTurn`, with a passkey proof
 * in between if the user is enrolled. The result says whether it is this key that was turned on:
 * then `onDidEnable` runs, otherwise a warning appears. A ref carries the memory of a lost answer
 * from one submit to the next.
 */
import { useRef } from 'react';
import { View } from 'react-native';
import { z } from 'zod';
import { apiOutcomeIsUnknown } from '#/shared/api/core/error/apiError';
import { useUser } from '#/shared/api/core/session/useUser';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import {
  AlertSimple,
  ButtonSecondary,
  ButtonSimple,
  clipboardWrite,
  FONT_IOSEVKA,
  FormFieldInputTotp,
  FormSubmitButton,
  ModalClosedError,
  RADIUS,
  Screen,
  SPACE,
  Styles,
  Text,
  toastWarningShow,
  useForm,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { TotpSetup } from '../../core/api/twoFaContract';
import type { TwoFaPayload } from '../../core/TwoFaPayload';
import { twoFaCodeSchema } from '../../core/twoFaCodeSchema';
import { twoFaIsEnrolled } from '../../core/twoFaIsEnrolled';
import { totpCaptureEnableClick } from '../../utils/analytics/passkeyCapture';
import { twoFaPerformWithPasskey } from '../../utils/perform/twoFaPerformWithPasskey';
import { totpTurn } from '../../utils/totpTurn';
import { twoFaSubmit } from '../../utils/twoFaSubmit';
import { TotpQrCode } from './TotpQrCode';

type TotpEnableFormProps = { setup: TotpSetup; onDidEnable: () => void };

const schema = z.object({ totp: twoFaCodeSchema });

/** Shows the new key and takes the first code that the user's app makes of it. */
export function TotpEnableForm({ onDidEnable, setup }: TotpEnableFormProps) {
  const styles = useStyles(sheet);
  const user = useUser().data;
  const { secret } = setup;
  // Encoded because it becomes part of a URL, where `+` must turn into `%2B`. Without an e-mail it
  // is empty.
  const account = encodeURIComponent(user?.email ?? '');
  // The server's URL wins; the one built here steps in only when that is null or undefined.
  const url = setup.url ?? `otpauth://totp/Korvex:${account}?secret=${secret}&issuer=Korvex`;

  /** An earlier code may have turned it on: then it is this key that counts. */
  const isAnswerLost = useRef(false);

  const form = useForm({
    defaultValues: { totp: '' },
    validators: { onSubmit: schema },
    onSubmit: async ({ value: { totp } }) => {
      // Throws instead of returning, as an undefined result would count as "not ours" in `onDone`
      // and show the warning.
      if (!user) throw new ModalClosedError();
      const turn = (twoFa: TwoFaPayload | null) => totpTurn(true, { totp, twoFa });
      // Chosen at each submit from the current user. Someone without a factor sends `null` as
      // proof, since the code from the new key is all they have.
      const submit = () => (twoFaIsEnrolled(user) ? twoFaPerformWithPasskey(turn) : turn(null));
      const isTurned = await twoFaSubmit(submit).catch((error) => {
        // The request may have worked although its answer never came. The flag stays set, so if
        // the next try returns false, it still counts as success for this key.
        if (apiOutcomeIsUnknown(error)) isAnswerLost.current = true;
        totpCaptureEnableClick({ error: captureErrorMake(error) });
        // Rethrown after the capture, so that the submit fails and the success capture below is
        // skipped.
        throw error;
      });
      totpCaptureEnableClick({ error: null });
      // False only when nothing was turned on by this submit and no earlier answer was lost.
      return isTurned || isAnswerLost.current;
    },
    action: {
      onDone: (isOurs) => (isOurs ? onDidEnable() : toastWarningShow(t('twoFa.totp.elsewhere'))),
    },
  });

  // The key is displayed in groups of four for easier typing, so `ABCDEFGHIJ` reads `ABCD EFGH
  // IJ`. The copy button writes it without the spaces and marks it as sensitive.
  return (
    <Screen testID="TotpEnableForm">
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }}>
        <Text.Heading>{t('twoFa.totp.enable.title')}</Text.Heading>
        <Text>{t('twoFa.totp.enable.add')}</Text>
        <TotpQrCode text={url} />
        <View style={styles.key}>
          <Text selectable style={styles.secret} testID="TotpSecret">
            {secret.match(/.{1,4}/g)?.join(' ')}
          </Text>
          <ButtonSimple
            Button={ButtonSecondary}
            onPress={() => clipboardWrite(secret, { isSensitive: true })}
            size="s"
            testID="TotpCopy"
            text={t('twoFa.totp.copy')}
          />
        </View>
        <AlertSimple text={t('twoFa.totp.enable.save')} />
        <FormFieldInputTotp form={form} label={t('twoFa.totp.enable.code')} name="totp" />
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton form={form} testID="Submit" text={t('twoFa.totp.enable.button')} />
      </Screen.ButtonContainer>
    </Screen>
  );
}

const sheet = Styles.create(({ theme }) => ({
  key: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.m,
    gap: SPACE.m,
    padding: SPACE.l,
  },
  secret: {
    color: theme.color.textHead,
    fontFamily: FONT_IOSEVKA,
    fontSize: 16,
    lineHeight: 24,
    textAlign: 'center',
  },
}));

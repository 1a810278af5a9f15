import { View } from 'react-native';
import { z } from 'zod';
import { ResendButton } from '#/features/auth/components/ResendButton';
import {
  ButtonPlainPrimary,
  FormFieldInputEmailCode,
  FormFieldInputTotp,
  FormModal,
  Modal,
  type ModalProps,
  SPACE,
  useForm,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { twoFaCodeSchema } from '../core/twoFaCodeSchema';

/** The codes that the modal asks for: `code` from the e-mail, `totp` from the authenticator app. */
type Codes = { code?: string; totp?: string };

type CodeModalProps<Values extends Codes> = Pick<ModalProps, 'onResolve' | 'onReject'> & {
  /** Empty texts of the codes asked for. */
  codes: Values;
  text: string;
  testID: string;
  /** The modal stays open, and shows why, while this rejects. */
  onSubmit: (codes: Values) => Promise<unknown>;
  onResend?: () => unknown;
};

/** Asks for the codes that confirm one operation. */
export function CodeModal<Values extends Codes>({
  codes,
  onReject,
  onResend,
  onResolve,
  onSubmit,
  testID,
  text,
}: CodeModalProps<Values>) {
  const { t } = useTranslation();
  const form = useForm<Codes>({
    defaultValues: codes,
    validators: {
      onSubmit: z.object({
        code: codes.code === undefined ? z.undefined() : twoFaCodeSchema,
        totp: codes.totp === undefined ? z.undefined() : twoFaCodeSchema,
      }),
    },
    onSubmit: async ({ value }) => {
      await onSubmit(value as Values);
      onResolve();
    },
  });

  return (
    <FormModal
      form={form}
      onClose={onReject}
      submitText={t('global.action.confirm')}
      testID={testID}
    >
      <Modal.Content contentContainerStyle={{ gap: SPACE.m }}>
        <Modal.Title>{t('twoFa.code.title')}</Modal.Title>
        <Modal.Text>{text}</Modal.Text>
        <View style={{ marginBottom: onResend && SPACE.s }}>
          {codes.code !== undefined && (
            <FormFieldInputEmailCode
              autoFocus
              filter="digits"
              form={form}
              label={t('global.code.email')}
              name="code"
            />
          )}
          {onResend && (
            <ResendButton
              Button={ButtonPlainPrimary}
              buttonSize="s"
              label={t('global.code.resend')}
              onPress={onResend}
              style={{ alignItems: 'flex-start' }}
              timerLabel={t('global.code.resendIn')}
            />
          )}
        </View>
        {codes.totp !== undefined && (
          <FormFieldInputTotp
            autoFocus={codes.code === undefined}
            form={form}
            label={t('twoFa.code.totp')}
            name="totp"
            onSubmitEditing={() => void form.handleSubmit()}
          />
        )}
      </Modal.Content>
    </FormModal>
  );
}

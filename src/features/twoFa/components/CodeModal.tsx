/*
 * Shows a modal that collects confirmation codes and passes them to the caller's `onSubmit`. The
 * keys of `codes` decide which fields appear and what is validated; the modal resolves after a
 * successful submit and rejects when closed. Alongside, `useMail` follows the first message and
 * each resend, and replaces the explanation with an alert when one fails.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import { z } from 'zod';
import { ResendButton } from '#/features/auth/components/ResendButton';
import {
  ButtonPlainPrimary,
  ButtonSimple,
  FormFieldInputEmailCode,
  FormFieldInputTotp,
  FormModal,
  Modal,
  type ModalProps,
  SPACE,
  useForm,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useSheetAside } from '#/shared/navigation/core/useSheetAside';
import { noop } from '#/shared/other/core/noop';
import { twoFaCodeSchema } from '../core/twoFaCodeSchema';
import { twoFaErrorIsPurpose } from '../utils/perform/twoFaErrors';

/** `totp` is the authenticator app's; a code that was sent is `code` or `otp`, as its request has it. */
type Codes = { code?: string; otp?: string; totp?: string };

type CodeModalProps<Values extends Codes> = Pick<ModalProps, 'onResolve' | 'onReject'> & {
  /** Empty texts of the codes asked for. */
  codes: Values;
  text: string;
  testID: string;
  /** The modal stays open, and shows why, while this rejects. */
  onSubmit: (codes: Values) => Promise<unknown>;
  /** What is under way to the user. */
  firstMail?: unknown;
  /**
   * Without it there is no resend button. What it returns is watched like the first mail, so it
   * should be the promise of the sending.
   */
  onResend?: () => unknown;
  /** For a code that didn't come by e-mail. */
  sentLabel?: string;
};

/** Tells whether a code is on its way, and watches over the next ones. */
function useMail(firstMail: unknown, onReject: ModalProps['onReject']) {
  const [isUnsent, setIsUnsent] = useState(false);
  const watch = async (mail: unknown) => {
    // A new try clears the alert of the last one before its outcome is known.
    setIsUnsent(false);
    try {
      // Awaiting a plain value passes at once, so a missing `firstMail` counts as sent.
      await mail;
    } catch (error) {
      setIsUnsent(true);
      // What is beneath says why.
      if (twoFaErrorIsPurpose(error)) onReject(error);
      // Passed on so that the resend button learns of the failure too. The first watch has nobody
      // to tell and drops it.
      throw error;
    }
  };
  // As an effect event it reads the current `firstMail` and `onReject` without being a dependency,
  // so the effect below can run on mount alone and a later render doesn't start a second watch.
  const firstWatch = useEffectEvent(() => watch(firstMail).catch(noop));
  useEffect(() => void firstWatch(), []);
  return { isUnsent, watch };
}

/** Asks for the codes that confirm one operation. */
export function CodeModal<Values extends Codes>({
  codes,
  firstMail,
  onReject,
  onResend,
  onResolve,
  onSubmit,
  sentLabel,
  testID,
  text,
}: CodeModalProps<Values>) {
  const navigation = useNavigation();
  const sheetAside = useSheetAside();
  const mail = useMail(firstMail, onReject);
  const names = Object.keys(codes) as (keyof Codes)[];
  // The first key other than `totp` gets the field for a sent code: `otp` and `totp` together show
  // two fields, `totp` alone shows one and takes the focus. Pass only one of `code` and `otp`,
  // since a second would be validated without having a field.
  const sentName = names.find((name) => name !== 'totp');
  const form = useForm<Codes>({
    defaultValues: codes,
    validators: {
      onSubmit: z.object(Object.fromEntries(names.map((name) => [name, twoFaCodeSchema]))),
    },
    // The form starts from `codes` and so keeps its keys, which is what the cast relies on.
    // `onResolve` must come after the await: a rejected submit then skips it and leaves the modal
    // open.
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
        {mail.isUnsent ? (
          <Modal.Text accessibilityRole="alert" color="conditionError">
            {t('twoFa.code.unsent')}
          </Modal.Text>
        ) : (
          <Modal.Text>{text}</Modal.Text>
        )}
        <View style={{ marginBottom: onResend && SPACE.s }}>
          {sentName && (
            <FormFieldInputEmailCode
              autoFocus
              filter="digits"
              form={form}
              label={sentLabel ?? t('global.code.email')}
              name={sentName}
            />
          )}
          {onResend && (
            <ResendButton
              Button={ButtonPlainPrimary}
              buttonSize="s"
              label={t('global.code.resend')}
              isUnsent={mail.isUnsent}
              onResend={() => mail.watch(onResend())}
              style={{ alignItems: 'flex-start' }}
              timerLabel={t('global.code.resendIn')}
            />
          )}
        </View>
        {codes.totp !== undefined && (
          <FormFieldInputTotp
            autoFocus={!sentName}
            form={form}
            label={t('twoFa.code.totp')}
            name="totp"
          />
        )}
        <View style={{ alignItems: 'flex-start', marginBottom: SPACE.m }}>
          <ButtonSimple
            Button={ButtonPlainPrimary}
            onPress={() => {
              // Neither `onResolve` nor `onReject` is called here, so going to Support doesn't by
              // itself count as an answer.
              sheetAside();
              navigation.navigate('Support');
            }}
            size="s"
            testID="CodeLost"
            text={t('twoFa.code.lost')}
          />
        </View>
      </Modal.Content>
    </FormModal>
  );
}

/*
 * Renders a form that replaces the anti-phishing code, with the caller's children above the field.
 * Submitting validates the code, then twoFaSubmit runs twoFaPerform for the given user, and the
 * two-factor result goes into the mutation together with the code.
 */
import type { ReactNode } from 'react';
import { z } from 'zod';
import type { EnrolledUser } from '#/features/twoFa/core/twoFaIsEnrolled';
import { twoFaPerform } from '#/features/twoFa/utils/perform/twoFaPerform';
import { twoFaSubmit } from '#/features/twoFa/utils/twoFaSubmit';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  FormFieldInputSimple,
  FormSubmitButton,
  Screen,
  SPACE,
  toastSuccessShow,
  useForm,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { antiPhishingCodeChangeMutation } from '../../core/api/antiPhishing';

/**
 * Must match the upper bound in the pattern below, or the field would stop short of a valid code
 * or allow one that is too long.
 */
const LENGTH_MAX = 20;
/**
 * Takes 4 to 20 Latin letters or digits in either case: "Ab12" passes, "Ab1" and "Ab-12" don't.
 */
const schema = z.object({
  antiPhishingCode: z.string().regex(/^[a-z\d]{4,20}$/i, 'antiPhishing.main.field.invalid'),
});

type AntiPhishingFormProps = {
  user: EnrolledUser;
  /** Stands above the field. */
  children: ReactNode;
};

/** Takes a new code. */
export function AntiPhishingForm({ user, children }: AntiPhishingFormProps) {
  const form = useForm({
    defaultValues: { antiPhishingCode: '' },
    validators: { onSubmit: schema },
    onSubmit: async ({ value: { antiPhishingCode }, formApi }) => {
      // If this rejects, the reset and the toast are skipped, so the typed code stays in the
      // field.
      await twoFaSubmit(() =>
        twoFaPerform(
          (twoFa) => mutationExecute(antiPhishingCodeChangeMutation(), { antiPhishingCode, twoFa }),
          { user },
        ),
      );
      // Empties the field after success, because the form stays on screen.
      formApi.reset();
      toastSuccessShow(t('antiPhishing.main.toast.changed'));
    },
  });

  return (
    <>
      <Screen.Content>
        {children}
        <FormFieldInputSimple
          autoCapitalize="none"
          form={form}
          label={t('antiPhishing.main.field.label')}
          maxLength={LENGTH_MAX}
          name="antiPhishingCode"
          placeholder={t('antiPhishing.main.field.placeholder')}
          size="l"
          style={{ paddingTop: SPACE.l }}
          testID="AntiPhishingNewCode"
        />
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton form={form} testID="Submit" text={t('global.action.save')} />
      </Screen.ButtonContainer>
    </>
  );
}

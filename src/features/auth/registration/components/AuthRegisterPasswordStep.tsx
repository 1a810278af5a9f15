/*
 * Draws the password step: a subtitle that repeats the e-mail address, the password field with its
 * badges, and the referral block where the partner code feature is visible. The props not used
 * here are passed on to the referral block as they came. The items take orders 0, 1 and 2, so they
 * appear one after another.
 */
import { AuthPasswordField } from '#/features/auth/components/AuthPasswordField';
import type { AuthAttributionResolved } from '#/features/auth/core/attribution/authAttributionResolvedQuery';
import { Styles, Text, TextVirtual, textVariantToStyle, useTheme } from '#/shared/designSystem';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { t } from '#/shared/localization/t';
import { featureGetPartnerCode } from '#/shared/other/features/featureCombined';
import { featureIsVisible } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import type { PasswordForm, ReferralForm } from '../core/registrationForms';
import { AuthPasswordBadges } from './AuthPasswordBadges';
import { AuthRegisterReferral } from './AuthRegisterReferral';
import { AuthStepItem } from './steps/AuthStepItem';

type AuthRegisterPasswordStepProps = {
  attribution: AuthAttributionResolved | undefined;
  email: string;
  form: PasswordForm;
  /**
   * Separate from the password form, so the code is no part of the password's values.
   */
  referralForm: ReferralForm;
  /**
   * Kept by the caller, as is the referral form, so unmounting this step does not fold the block
   * again.
   */
  referralIsOpen: boolean;
  onReferralIsOpenChange: (isOpen: boolean) => void;
};

/** The last step of a sign-up. */
export function AuthRegisterPasswordStep({
  email,
  form,
  ...referral
}: AuthRegisterPasswordStepProps) {
  // The address is a TextVirtual inside the translated sentence, so it gets its heading look from
  // a style made for the current theme.
  const emailStyle = textVariantToStyle('h5', useTheme());
  // When this is false the third item is not mounted at all, and the first two keep their orders.
  const hasReferral = featureIsVisible(featureGetPartnerCode(useAppFeatures()));
  return (
    <>
      <AuthStepItem order={0} style={styles.subtitle}>
        <BaseTrans
          components={{ Email: <TextVirtual style={emailStyle}>{email}</TextVirtual> }}
          i18nKey="auth.signUp.passwordSubTitle"
          parent={Text}
          testID="SignUpPasswordSubtitle"
        />
      </AuthStepItem>
      <AuthStepItem order={1} style={styles.block}>
        <AuthPasswordField
          accessibilityLabel={t('kit.input.password')}
          autoComplete="new-password"
          autoFocus
          form={form}
          name="password"
          testID="SignUpPassword"
          validation={<AuthPasswordBadges form={form} name="password" />}
        />
      </AuthStepItem>
      {hasReferral && (
        <AuthStepItem order={2} style={styles.block}>
          <AuthRegisterReferral {...referral} />
        </AuthStepItem>
      )}
    </>
  );
}

const styles = Styles.create({ subtitle: { marginTop: 16 }, block: { marginTop: 24 } });

/*
 * Draws a foldable block for a referral code. The caller owns both the open state and the form: a
 * press on the header only asks for the opposite state, and the field and the check box write to
 * the form. Folded, the header shows the entered code as a badge; open, it shows the input, and
 * for an affiliate's attribution also the consent to share data.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import Gift from 'lucide-react-native/icons/gift';
import { View } from 'react-native';
import { AuthAttributionKind } from '#/features/auth/core/attribution/AuthAttribution';
import type { AuthAttributionResolved } from '#/features/auth/core/attribution/authAttributionResolvedQuery';
import {
  BadgeSimple,
  BadgeSuccess,
  FormCheckbox,
  FormFieldInputSimple,
  Icon,
  Pressable,
  RADIUS,
  Styles,
  Text,
  useFormValue,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { ReferralForm } from '../core/registrationForms';

/** Beside the box that lets an affiliate know whom they have brought. */
function AffiliateShareData() {
  // Takes no parent, unlike the consent sentences of the agreements, and keeps the default look of
  // the text beside a check box.
  return <FormCheckbox.Text>{t('affiliate.referralSignUp.shareData')}</FormCheckbox.Text>;
}

type AuthRegisterReferralProps = {
  /**
   * While this is undefined the visitor counts as not brought by an affiliate, and the sharing box
   * stays hidden.
   */
  attribution: AuthAttributionResolved | undefined;
  referralForm: ReferralForm;
  referralIsOpen: boolean;
  /**
   * Gets the state wanted, not a toggle: with the block open, a press calls it with false.
   */
  onReferralIsOpenChange: (isOpen: boolean) => void;
};

/** The code of an invitation, for those who have one. */
export function AuthRegisterReferral({
  attribution,
  referralForm,
  referralIsOpen,
  onReferralIsOpenChange,
}: AuthRegisterReferralProps) {
  const styles = useStyles(sheet);
  // Read from the form and not from the input, because the input is unmounted while the block is
  // folded, just when the badge needs the code. An empty code gives no badge.
  const code = useFormValue(referralForm, ({ values }) => values.referralCode);
  // Decides only whether the sharing box is drawn; the code can be typed with any attribution.
  const isAffiliate = attribution?.kind === AuthAttributionKind.Affiliate;
  return (
    <View style={styles.box}>
      <Pressable
        aria-expanded={referralIsOpen}
        onPress={() => onReferralIsOpenChange(!referralIsOpen)}
        style={styles.header}
        testID="SignUpReferral"
      >
        <Icon Icon={Gift} size={20} />
        <Text color="textHead" style={styles.title}>
          {t('auth.signUp.referral.title')}
        </Text>
        {!referralIsOpen && !!code && (
          <BadgeSimple Badge={BadgeSuccess} size="s" style={styles.code} text={code} />
        )}
        <View style={referralIsOpen && styles.turned}>
          <Icon color="iconSecondary" Icon={ChevronDown} size={20} />
        </View>
      </Pressable>
      {referralIsOpen && (
        <View style={styles.content}>
          <FormFieldInputSimple
            accessibilityLabel={t('auth.signUp.referral.title')}
            autoCapitalize="none"
            autoComplete="off"
            form={referralForm}
            name="referralCode"
            placeholder={t('auth.signUp.referral.placeholder')}
            size="l"
            testID="SignUpReferralCode"
          />
          {isAffiliate && (
            <FormCheckbox.Container>
              <FormCheckbox
                form={referralForm}
                name="enableShareAffiliate"
                testID="SignUpShareAffiliate"
              />
              <FormCheckbox.Content>
                <AffiliateShareData />
              </FormCheckbox.Content>
            </FormCheckbox.Container>
          )}
        </View>
      )}
    </View>
  );
}

/**
 * The title takes the width left over and the badge may shrink, so a long code gives way instead
 * of pushing the arrow out of the row. The turned style flips the arrow while the block is open.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  box: { borderColor: color.border, borderRadius: RADIUS.m, borderWidth: 1 },
  header: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: 12,
    minHeight: 52,
    paddingHorizontal: 16,
  },
  title: { flex: 1 },
  code: { flexShrink: 1 },
  turned: { transform: [{ rotate: '180deg' }] },
  content: { gap: 4, paddingBottom: 12, paddingHorizontal: 16 },
}));

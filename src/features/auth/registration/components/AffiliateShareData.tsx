import { FormCheckbox } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/** Beside the box that lets an affiliate know whom they have brought. */
export function AffiliateShareData() {
  const { t } = useTranslation();
  return <FormCheckbox.Text>{t('affiliate.referralSignUp.shareData')}</FormCheckbox.Text>;
}

import { AlertSimple, SvgWarningFilled } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/** Whoever shows a code to sign in with could be after the account. */
export function Warning() {
  const { t } = useTranslation();
  return (
    <AlertSimple
      Icon={SvgWarningFilled}
      text={t('screen.acceptAuthByQr.alert.desc')}
      title={t('screen.acceptAuthByQr.alert.title')}
    />
  );
}

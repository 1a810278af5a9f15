import { AlertSimple, SvgWarningFilled } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/** Whoever shows a code to sign in with could be after the account. */
export function Warning() {
  return (
    <AlertSimple
      Icon={SvgWarningFilled}
      text={t('screen.acceptAuthByQr.alert.desc')}
      title={t('screen.acceptAuthByQr.alert.title')}
    />
  );
}

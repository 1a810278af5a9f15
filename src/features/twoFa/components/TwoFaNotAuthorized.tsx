import { ScreenStateNotAuthorized } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/** Stands for the screens of the second factors while nobody is signed in. */
export function TwoFaNotAuthorized() {
  const { t } = useTranslation();
  return (
    <ScreenStateNotAuthorized
      text={t('twoFa.state.auth.text')}
      title={t('twoFa.state.auth.title')}
    />
  );
}

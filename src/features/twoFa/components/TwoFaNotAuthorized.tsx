import { ScreenStateNotAuthorized } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/** Stands for the screens of the second factors while nobody is signed in. */
export function TwoFaNotAuthorized() {
  return (
    <ScreenStateNotAuthorized
      text={t('twoFa.state.auth.text')}
      title={t('twoFa.state.auth.title')}
    />
  );
}

import { ScreenStateNotFound } from '#/shared/designSystem/components/screen/ScreenStateNotFound';
import { t } from '#/shared/localization/t';

/** Stands for a screen that doesn't exist, or isn't there for this user. */
export function NavigationNotFoundScreen() {
  return (
    <ScreenStateNotFound text={t('features.notFound.desc')} title={t('features.notFound.title')} />
  );
}

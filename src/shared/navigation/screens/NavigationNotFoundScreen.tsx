import { ScreenStateNotFound } from '#/shared/designSystem/components/screen/ScreenStateNotFound';
import { useTranslation } from '#/shared/localization/useTranslation';

/** Stands for a screen that doesn't exist, or isn't there for this user. */
export function NavigationNotFoundScreen() {
  const { t } = useTranslation();
  return (
    <ScreenStateNotFound text={t('features.notFound.desc')} title={t('features.notFound.title')} />
  );
}

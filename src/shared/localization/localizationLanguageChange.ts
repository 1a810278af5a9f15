import { queryCacheInvalidate } from '#/shared/api/core/query/queryCacheClear';
import { i18n } from '#/shared/localization/core/i18n';
import { localizationDateUpdate } from './localizationDateUpdate';

/** Switches the interface language, and renews what the exchange sent in the old one. */
export async function localizationLanguageChange(language: string): Promise<void> {
  await i18n.changeLanguage(language);
  await i18n.reloadResources([language]);
  localizationDateUpdate();
  void queryCacheInvalidate();
}

import type { LanguageDetectorAsyncModule } from 'i18next';
import { noop } from '#/shared/other/core/noop';
import { storage } from '#/shared/other/utils/storage/storage';
import { localizationBestLocale } from './localizationBestLocale';

const KEY = 'localization/language';

/** Keeps the interface language: chosen from the phone's at first, then whatever was set last. */
export const LanguageDetectorPlugin: LanguageDetectorAsyncModule = {
  type: 'languageDetector',
  async: true,
  init: noop,
  detect: (callback: (language: string) => void) => {
    const stored = storage.getString(KEY);
    if (stored) callback(stored);
    else void localizationBestLocale().then(callback);
  },
  cacheUserLanguage: async (language: string) => storage.set(KEY, language),
};

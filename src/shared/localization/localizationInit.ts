/*
 * Brings the translation library up and resolves to the translator once texts can be read. The
 * app's own texts load first, then plugins are registered, then the library starts and reads each
 * language through the backend. Date names come last, since they depend on the language found.
 * Failures on the way reach the caller as a `LocalizationError`.
 */
import type { BackendModule } from 'i18next';
import { pageLanguageSet } from '#/platform/pageLanguage';
import { i18n } from '#/shared/localization/core/i18n';
import { noop } from '#/shared/other/core/noop';
import { i18nOptions, i18nValues } from './core/i18nOptions';
import { LocalizationError } from './core/LocalizationError';
import { lateTextsAdd, missingKeyHandle, missingKeyText } from './core/lateTexts';
import { translationsListen, translationsLoad } from './core/translations';
import { LanguageDetectorPlugin } from './LanguageDetectorPlugin';
import { localizationDateUpdate } from './localizationDateUpdate';
import { localizationRequest } from './localizationRequest';
import { type Translator, t } from './t';

const backend: BackendModule = {
  type: 'backend',
  init: noop,
  read: (language, _namespace, callback) => {
    void localizationRequest({}, language, null, (error, { data }) => callback(error, data));
  },
};

/**
 * Calls made during a start share this promise, so the library is set up once for them. A failure
 * clears it, and the next call starts afresh.
 */
let starting: Promise<Translator> | undefined;

/** Starts the texts, once; a later call loads them again. */
export async function localizationInit(): Promise<Translator> {
  if (i18n.isInitialized) {
    await i18n.reloadResources();
    return t;
  }
  starting ??= start().catch((error) => {
    starting = undefined;
    throw error;
  });
  return starting;
}

async function start(): Promise<Translator> {
  // Without its own texts the app has nothing to fall back on.
  await translationsLoad().catch(errorThrow);
  // Registered before `init`, so that the first language, set during it, reaches the page too.
  i18n.on('languageChanged', pageLanguageSet);
  i18n.use(LanguageDetectorPlugin).use(backend).use(i18nValues);
  await new Promise<void>((resolve, reject) => {
    // Both the callback and a rejected `init` may end up here; a promise settles once, so the
    // second has no effect.
    const onEnd = (error: unknown) => (error ? reject(errorMake(error)) : resolve());
    i18n
      .init(
        {
          ...i18nOptions,
          saveMissing: true,
          saveMissingPlurals: false,
          saveMissingTo: 'current',
          missingKeyHandler: missingKeyHandle,
          parseMissingKeyHandler: missingKeyText,
        },
        onEnd,
      )
      .catch(onEnd);
    translationsListen(lateTextsAdd);
  });
  localizationDateUpdate();
  return t;
}

function errorMake(error: unknown): LocalizationError {
  // i18next can hand over a list of load errors; the first one speaks for all.
  return LocalizationError.from(Array.isArray(error) ? error[0] : error);
}

function errorThrow(error: unknown): never {
  throw errorMake(error);
}

import type { InitOptions } from 'i18next';

/** How texts are written: "{price}" for a value, dots between the segments of a key. */
export const i18nOptions: InitOptions = {
  fallbackLng: 'en',
  load: 'languageOnly',
  nsSeparator: false,
  returnNull: false,
  // Texts are never put into markup, so nothing is escaped.
  interpolation: { prefix: '{', suffix: '}', escapeValue: false },
};

import type { FormatterModule, InitOptions } from 'i18next';
import { FORMAT_MISSING } from '../formatNumber';

/** How texts are written: "{price}" for a value, dots between the segments of a key. */
export const i18nOptions: InitOptions = {
  fallbackLng: 'en',
  load: 'languageOnly',
  nsSeparator: false,
  returnNull: false,
  // Texts are never put into markup, so nothing is escaped.
  interpolation: { prefix: '{', suffix: '}', escapeValue: false, alwaysFormat: true },
};

/** A value that is missing reads as that in every text, and never "undefined" or "NaN". */
export const i18nValues: FormatterModule = {
  type: 'formatter',
  init() {},
  add() {},
  addCached() {},
  format: (value) => ((value ?? null) === null || String(value) === 'NaN' ? FORMAT_MISSING : value),
};

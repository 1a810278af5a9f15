import { i18n } from '#/shared/localization/core/i18n';
import { FORMAT_MISSING } from './formatNumber';

export type TranslationValues = Record<string, unknown>;

/** Gives the text of a key; `count` picks the plural form, with `ordinal` the ordinal one. */
export type Translator = (key: string, values?: TranslationValues) => string;

/**
 * The text of a key in the current language. `componentMemory` draws components again when the language or
 * its texts change; what an effect makes of texts takes `t` from `useTranslation`.
 */
export const t: Translator = (key, values) => {
  const isCountUnknown = values && 'count' in values && (values.count ?? null) === null;
  // Without any count there is no text.
  const text = i18n.t(key, { ...values, ...(isCountUnknown && { count: Number.NaN }) });
  // No per cent of what isn't known. Before the texts are there, there is none.
  return text?.replace(`${FORMAT_MISSING}%`, FORMAT_MISSING);
};

export function translationExists(key: string): boolean {
  return i18n.exists(key);
}

/** The current interface language; "en" before the texts are there. */
export function languageGet(): string {
  return i18n.language ?? 'en';
}

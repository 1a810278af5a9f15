/** The languages that the exchange writes to its users in. `code` is its own name for one. */
export const LANGUAGES = [
  { iso: 'en', code: 'en', name: 'English' },
  { iso: 'uk', code: 'ua', name: 'Українська' },
  { iso: 'zh', code: 'zh', name: '简体中文' },
] as const;

export type Language = (typeof LANGUAGES)[number]['iso'];

/** What the exchange itself says: `phrase[account.language]`. */
export type Phrase = Readonly<Record<Language, string>>;

/** A name or a figure is the same in every language. */
export type Words = Phrase | string;

export function wordsIn(language: Language, words: Words): string {
  return typeof words === 'string' ? words : words[language];
}

/** A day as people write it: 11 Oct 2026. */
export function dayWrite(language: Language, moment: number): string {
  const locale = language === 'en' ? 'en-GB' : language;
  return new Date(moment).toLocaleDateString(locale, { dateStyle: 'medium', timeZone: 'UTC' });
}

/** Line breaks, and marks that change the direction of the letters around them. */
const UNSEEN = /[\p{Cc}\u061c\u200e\u200f\u2028-\u202e\u2066-\u2069]+/gu;

/** Somebody's own words on one line; those from right to left stay within the quotation marks. */
export function wordsQuote(text: string): string {
  return `“\u2068${text.replace(UNSEEN, ' ').trim()}\u2069”`;
}

export function languageFind(name: unknown) {
  return LANGUAGES.find(({ iso, code }) => name === iso || name === code);
}

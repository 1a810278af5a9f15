/** The languages that the exchange writes to its users in. `code` is its own name for one. */
export const LANGUAGES = [
  { iso: 'en', code: 'en', name: 'English' },
  { iso: 'uk', code: 'ua', name: 'Українська' },
  { iso: 'zh', code: 'zh', name: '简体中文' },
] as const;

export type Language = (typeof LANGUAGES)[number]['iso'];

/** What the exchange itself says: `phrase[account.language]`. */
export type Phrase = Readonly<Record<Language, string>>;

export function languageFind(name: unknown) {
  return LANGUAGES.find(({ iso, code }) => name === iso || name === code);
}

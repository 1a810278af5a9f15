/** Locales that the server and the web site name differently from the app. */
const LOCALE_MAP: Record<string, string> = { 'en-AU': 'en', uk: 'ua' };

export function mappedLocale(language: string): string {
  return Object.hasOwn(LOCALE_MAP, language) ? LOCALE_MAP[language]! : language;
}

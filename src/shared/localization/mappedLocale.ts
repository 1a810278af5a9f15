import { recordGet } from '#/shared/other/core/recordGet';

/** Locales that the server and the web site name differently from the app. */
const LOCALE_MAP: Record<string, string> = { 'en-AU': 'en', uk: 'ua' };

export function mappedLocale(language: string): string {
  return recordGet(LOCALE_MAP, language) ?? language;
}

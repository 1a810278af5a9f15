/*
 * Lists the countries with their names in the reader's language, sorted by that language's rules.
 */
import { countries } from '../engine/countries';
import type { Exchange } from '../engine/Exchange';
import type { Routes } from '../server/routes';

/** The web's name of a language where it isn't the usual one. */
const LANGUAGES: Record<string, string> = { ua: 'uk', zh_Hans: 'zh-Hans', zh_Hant: 'zh-Hant' };

/**
 * ua becomes uk, while a form such as pt_BR falls back to English, because Intl throws on a
 * malformed tag.
 */
function languageOf(locale = 'en'): string {
  const language = LANGUAGES[locale] ?? locale;
  return /^[a-z]{2}(-\w+)?$/i.test(language) ? language : 'en';
}

export function countriesRoutes({ get }: Routes, _exchange: Exchange) {
  get('/v2/countries', ({ query }) => {
    const language = languageOf(query.locale);
    const names = new Intl.DisplayNames([language, 'en'], { type: 'region' });
    const named = countries.map((country) => ({ ...country, name: names.of(country.code)! }));
    // The map above made a new array, so sorting leaves the shared list alone.
    return { data: named.sort((a, b) => a.name.localeCompare(b.name, language)) };
  });
}

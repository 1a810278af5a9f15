// The translations under `exchange/texts/<language>/<feature>.json`, held against the English texts.
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

const folder = join(__dirname, '../exchange/texts');

export const LANGUAGES = ['uk', 'zh_Hans'];

const PLURAL = /_(zero|one|two|few|many|other)$/;

/** All texts of a language by their dotted keys. */
export function translationsRead(language: string, root = folder): Map<string, string> {
  const files = readdirSync(join(root, language)).sort();
  return new Map(
    files.flatMap((file) =>
      Object.entries<string>(JSON.parse(readFileSync(join(root, language, file), 'utf8'))),
    ),
  );
}

/** Where the translations of an English file lie: features by their name, the rest by its layer. */
export function featureOf(source: string): string {
  const [layer, feature] = source.split('/');
  return layer === 'features' ? feature! : layer!;
}

/** The keys that a language needs for an English one: a plural has a form for each of its numbers. */
function keysIn(language: string, key: string, texts: Map<string, string>): string[] {
  const stem = key.replace(PLURAL, '');
  if (stem === key || !texts.has(`${stem}_one`) || !texts.has(`${stem}_other`)) return [key];
  const { pluralCategories } = new Intl.PluralRules(language.replace('_', '-')).resolvedOptions();
  return pluralCategories.map((form) => `${stem}_${form}`);
}

/** Names in braces, tags of rich texts. A number may be left out of a form that says it in words. */
function placeholdersOf(text: string): string {
  const found = text.match(/\{\w+\}|<\/?\w+\/?>/g) ?? [];
  return [...new Set(found)]
    .filter((name) => name !== '{count}')
    .sort()
    .join(' ');
}

/** What is wrong with a language's texts, and the English ones that it has yet to translate. */
export function translationsCheck(
  language: string,
  english: Map<string, string>,
  translated = translationsRead(language),
): { faults: string[]; missing: Map<string, string> } {
  const wanted = new Map<string, string>();
  for (const [key, text] of english) {
    for (const each of keysIn(language, key, english)) wanted.set(each, text);
  }
  const faults = [...translated].flatMap(([key, text]) => {
    const original = wanted.get(key);
    if (original === undefined) return [`${language} ${key}: there is no such text any more`];
    const [has, needs] = [placeholdersOf(text), placeholdersOf(original)];
    return has === needs ? [] : [`${language} ${key}: has ${has || 'nothing'}, needs ${needs}`];
  });
  const missing = new Map([...wanted].filter(([key]) => !translated.has(key)));
  return { faults, missing };
}

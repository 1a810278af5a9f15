// The translations under `exchange/texts/<language>/<feature>.json`, held against the English texts.
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

const folder = join(__dirname, '../exchange/texts');

export const LANGUAGES = ['uk', 'zh_Hans'];

const PLURAL = /_(zero|one|two|few|many|other)$/;

type TranslationFile = [path: string, texts: Record<string, string>];

function filesRead(language: string): TranslationFile[] {
  return readdirSync(join(folder, language))
    .sort()
    .map((file) => [
      `exchange/texts/${language}/${file}`,
      JSON.parse(readFileSync(join(folder, language, file), 'utf8')),
    ]);
}

/** All texts of a language by their dotted keys. */
export function translationsRead(language: string): Map<string, string> {
  return new Map(filesRead(language).flatMap(([, texts]) => Object.entries(texts)));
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

/** Friends are addressed so; several people may be. */
const FAMILIAR: Record<string, RegExp> = { zh_Hans: /你(?!们)/ };

/** Names in braces, tags of rich texts. */
function placeholdersOf(text: string): string {
  const found = text.match(/\{\w+\}|<\/?\w+\/?>/g) ?? [];
  return [...new Set(found)].sort().join(' ');
}

/** What is wrong with a language's texts, and the English ones that it has yet to translate. */
export function translationsCheck(
  language: string,
  english: Map<string, string>,
  files = filesRead(language),
): { faults: string[]; missing: Map<string, string> } {
  const wanted = new Map<string, string>();
  for (const [key, text] of english) {
    for (const each of keysIn(language, key, english)) wanted.set(each, text);
  }
  const faults = files.flatMap(([path, texts]) =>
    Object.entries(texts).flatMap(([key, text]) => {
      const original = wanted.get(key);
      if (original === undefined) return [`${path}: there is no text ${key} any more`];
      const familiar = FAMILIAR[language]?.exec(text);
      if (familiar) return [`${path}: ${key} addresses people as ${familiar[0]}`];
      const [has, needs] = [placeholdersOf(text), placeholdersOf(original)];
      return has === needs
        ? []
        : [`${path}: ${key} has ${has || 'nothing'}, needs ${needs || 'nothing'}`];
    }),
  );
  const translated = new Set(files.flatMap(([, texts]) => Object.keys(texts)));
  const missing = new Map([...wanted].filter(([key]) => !translated.has(key)));
  return { faults, missing };
}

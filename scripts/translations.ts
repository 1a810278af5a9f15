// The translations under `exchange/texts/<language>/<feature>.json`, held against the English texts.
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { BUILD_VERSION } from '../src/shared/env/core/buildInfo';

const folder = join(__dirname, '../exchange/texts');

export const LANGUAGES = ['uk', 'zh_Hans'];

const PLURAL = /_(zero|one|two|few|many|other)$/;

type TranslationFile = [path: string, texts: Record<string, string>];

/** What the code of this version was the last to name: its phones show it until they have a newer one. */
const UNTIL = /^until-[\d.]+\.json$/;

function filesRead(language: string, isUntil = false): TranslationFile[] {
  return readdirSync(join(folder, language))
    .filter((file) => UNTIL.test(file) === isUntil)
    .sort((a, b) => a.localeCompare(b, 'en', { numeric: true }))
    .map((file) => [
      `exchange/texts/${language}/${file}`,
      JSON.parse(readFileSync(join(folder, language, file), 'utf8')),
    ]);
}

/** All texts of a language by their dotted keys; `isUntil` gives those that the code has left. */
export function translationsRead(language: string, isUntil = false): [string, string][] {
  return filesRead(language, isUntil).flatMap(([, texts]) => Object.entries(texts));
}

/** Takes the translations that no text asks for any more to those of this version, and drops the oldest. */
export function translationsKeep(language: string, english: Map<string, string>): void {
  const wanted = wantedIn(language, english);
  const write = (path: string, texts: object) =>
    writeFileSync(join(folder, '../..', path), `${JSON.stringify(texts, null, 2)}\n`);
  const path = `exchange/texts/${language}/until-${BUILD_VERSION}.json`;
  const kept = Object.fromEntries(filesRead(language, true))[path] ?? {};
  for (const [path, texts] of filesRead(language)) {
    const gone = Object.keys(texts).filter((key) => !wanted.has(key));
    for (const key of gone) {
      kept[key] = texts[key]!;
      delete texts[key];
    }
    if (gone.length > 0) write(path, texts);
  }
  if (Object.keys(kept).length > 0) write(path, kept);
  for (const [old] of filesRead(language, true).slice(0, -2)) rmSync(join(folder, '../..', old));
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

/** The keys that a language needs, each with its English text. */
function wantedIn(language: string, english: Map<string, string>): Map<string, string> {
  return new Map(
    [...english].flatMap(([key, text]) =>
      keysIn(language, key, english).map((each): [string, string] => [each, text]),
    ),
  );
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
  const wanted = wantedIn(language, english);
  const faults = files.flatMap(([path, texts]) =>
    Object.entries(texts).flatMap(([key, text]) => {
      const original = wanted.get(key);
      if (original === undefined) return [`${path}: no text ${key} any more (--keep moves it)`];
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

// Merges every `*.en.json` under `src` into the one set of English texts that the app ships, and
// holds the source's keys and the translations against it: `npx tsx scripts/texts.ts`, or with
// `--watch` again after every change. `--missing uk cryptoCard` prints what a feature lacks in a
// language, ready to be translated. `--keep` takes translations whose text is gone out of the features'
// files, to those that the web server still gives to phones with the last release.
import {
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  watch,
  writeFileSync,
} from 'node:fs';
import { join, relative } from 'node:path';
import {
  featureOf,
  LANGUAGES,
  translationsCheck,
  translationsKeep,
  translationsRead,
} from './translations';

export type Texts = { [segment: string]: string | Texts };

const root = join(__dirname, '..');
const folder = join(root, '.cache/texts');
const target = join(folder, 'en.json');

/** All texts by their dotted keys, the files that they lie in, and what is wrong with them. */
export function textsRead(folder = join(root, 'src')): {
  texts: Map<string, string>;
  sources: Map<string, string>;
  faults: string[];
} {
  const texts = new Map<string, string>();
  const faults: string[] = [];
  const sources = new Map<string, string>();

  for (const file of textFiles(folder)) {
    const source = relative(folder, file);
    for (const [key, text] of Object.entries(fileRead(file, faults))) {
      const known = texts.get(key);
      if (typeof text !== 'string' || text.trim() === '') {
        faults.push(`${key}: no text (${source})`);
      } else if (text === key) {
        faults.push(`${key}: the text is the key (${source})`);
      } else if (known !== undefined && known !== text) {
        faults.push(`${key}: "${known}" (${sources.get(key)}) or "${text}" (${source})?`);
      } else {
        texts.set(key, text);
        sources.set(key, source);
      }
    }
  }
  return { texts, sources, faults: [...faults, ...branchFaults(texts)] };
}

/** Texts by their dotted keys as the tree that the app reads. */
export function textsNest(texts: Iterable<[key: string, text: string | Texts]>): Texts {
  const nested: Texts = {};
  for (const [key, text] of [...texts].sort(([a], [b]) => (a < b ? -1 : 1))) {
    const segments = key.split('.');
    const leaf = segments.pop()!;
    let branch = nested;
    for (const segment of segments) {
      branch[segment] ??= {};
      branch = branch[segment] as Texts;
    }
    branch[leaf] = text;
  }
  return nested;
}

export function textsMerge(base: Texts, over: Texts): Texts {
  const merged = { ...base };
  for (const [key, value] of Object.entries(over)) {
    const old = merged[key];
    merged[key] =
      typeof old === 'object' && typeof value === 'object' ? textsMerge(old, value) : value;
  }
  return merged;
}

/** What phones read in a language: also what only those with the last release still ask for. */
export function textsServed(language: string): Texts {
  const former = translationsRead(language, true).map((each) => textsNest([each]));
  return [...former, textsNest(translationsRead(language))].reduce(textsMerge);
}

function textFiles(folder: string): string[] {
  return readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.en.json'))
    .map((file) => join(folder, file))
    .sort();
}

function fileRead(file: string, faults: string[]): Record<string, unknown> {
  try {
    return JSON.parse(readFileSync(file, 'utf8'));
  } catch (error) {
    faults.push(`${file}: ${error}`);
    return {};
  }
}

function branchFaults(texts: Map<string, string>): string[] {
  const faults = new Set<string>();
  for (const key of texts.keys()) {
    for (let dot = key.indexOf('.'); dot > 0; dot = key.indexOf('.', dot + 1)) {
      const branch = key.slice(0, dot);
      if (texts.has(branch)) faults.add(`${branch}: both a text and the branch of ${key}`);
    }
  }
  return [...faults];
}

/** The keys that the source names and no text has: `t('shop.titel')` would show as it stands. */
export function keysMissing(
  keys = [...textsRead().texts.keys()],
  folder = join(root, 'src'),
): string[] {
  const isText = textLookup(keys);
  const branches = new Set(keys.map((key) => key.slice(0, key.lastIndexOf('.'))));
  return readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.tsx?$/.test(file) && !/\.test\.tsx?$/.test(file))
    .flatMap((file) =>
      literalKeys(readFileSync(join(folder, file), 'utf8'), branches)
        .filter((key) => !isText(key))
        .map((key) => `${key}: there is no such text (${file})`),
    );
}

/**
 * What is meant as a key: arguments of the translator and of rich texts, and whatever reads like the
 * neighbour of a known text ("wallet.deposit.titel" beside "wallet.deposit.title").
 */
function literalKeys(code: string, branches: Set<string>): string[] {
  const inCalls = /(?:\bt\(|\btranslationExists\(|\bi18nKey(?:=\{?|:))\s*(['"`])(.+?)\1/gs;
  const alone = /(['"])(validation\.\w+|[a-z]\w*(?:\.\w+){2,})\1/g;
  return [
    ...[...code.matchAll(inCalls)].map(([, , key]) => key!).filter((key) => /^\w+\.\S+$/.test(key)),
    ...[...code.matchAll(alone)]
      .map(([, , key]) => key!)
      .filter((key) => branches.has(key.slice(0, key.lastIndexOf('.')))),
  ];
}

/** Plural forms carry an ending; a part that is computed (`${type}`) matches any text. */
function textLookup(keys: string[]): (key: string) => boolean {
  const known = new Set(
    keys.map((key) => key.replace(/(_ordinal)?_(one|other|zero|two|few|many)$/, '')),
  );
  for (const key of keys) known.add(key);
  return (key) => {
    if (!key.includes('${')) return known.has(key);
    const pattern = key
      .split(/\$\{[^}]*\}/)
      .map((part) => part.replace(/[.*+?^$()|[\]\\]/g, '\\$&'))
      .join('.+');
    const regex = new RegExp(`^${pattern}$`);
    return [...known].some((candidate) => regex.test(candidate));
  };
}

function fileWrite(file: string, texts: Texts): void {
  const content = `${JSON.stringify(texts)}\n`;
  if (existsSync(file) && readFileSync(file, 'utf8') === content) return;
  // Replaced as a whole: the bundler and the tests may be reading it, and others writing it as well.
  const own = `${file}.${process.pid}`;
  writeFileSync(own, content);
  renameSync(own, file);
}

function textsWrite(): boolean {
  const { texts, sources, faults } = textsRead();
  if (faults.length > 0) {
    console.error(faults.join('\n'));
    return false;
  }
  mkdirSync(folder, { recursive: true });
  fileWrite(target, textsNest(texts));
  // For the web server of a release: the app asks it for all languages but English.
  for (const language of LANGUAGES) {
    fileWrite(join(folder, `${language}.json`), textsServed(language));
  }
  console.log(`${texts.size} texts in ${relative(root, target)}`);
  const untrue = LANGUAGES.flatMap((language) => {
    const { faults, missing } = translationsCheck(language, texts);
    const untranslated = [...missing.keys()].map(
      (key) => `exchange/texts/${language}/${featureOfKey(key, sources)}.json: ${key} is missing`,
    );
    return [...faults, ...untranslated];
  });
  const wrong = [...keysMissing([...texts.keys()]), ...untrue];
  if (wrong.length > 0) console.error(wrong.join('\n'));
  return wrong.length === 0;
}

/** The feature of an English text, or of a plural form that only its translation has. */
function featureOfKey(key: string, sources: Map<string, string>): string {
  const stem = key.slice(0, key.lastIndexOf('_'));
  return featureOf((sources.get(key) ?? sources.get(`${stem}_one`))!);
}

/** Begun anew after each change: a file that was replaced, as git and some editors do, is lost from sight. */
function textsWatch(): void {
  let timer: NodeJS.Timeout;
  const watcher = watch(join(root, 'src'), { recursive: true }, (_event, file) => {
    if (!file?.endsWith('.en.json')) return;
    clearTimeout(timer);
    timer = setTimeout(() => {
      watcher.close();
      textsWatch();
      textsWrite();
    }, 100);
  });
}

function missingPrint(language: string, feature?: string): void {
  const { texts, sources } = textsRead();
  const { missing } = translationsCheck(language, texts);
  const rows = [...missing].filter(([key]) => !feature || featureOfKey(key, sources) === feature);
  console.log(JSON.stringify(Object.fromEntries(rows), null, 2));
}

const [, , flag, ...words] = process.argv;
if (require.main === module && flag === '--keep') {
  for (const language of LANGUAGES) translationsKeep(language, textsRead().texts);
}
if (require.main === module && flag === '--missing') {
  missingPrint(words[0]!, words[1]);
} else if (require.main === module) {
  const isWritten = textsWrite();
  if (process.argv.includes('--watch')) {
    textsWatch();
  } else if (!isWritten) {
    process.exitCode = 1;
  }
}

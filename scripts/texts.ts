// Merges every `*.en.json` under `src` into the one set of English texts that the app ships, and
// holds the translations against it: `npx tsx scripts/texts.ts`, or with `--watch` again after every
// change. `--missing uk cryptoCard` prints what a feature lacks in a language.
import { mkdirSync, readdirSync, readFileSync, renameSync, watch, writeFileSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import { featureOf, LANGUAGES, translationsCheck } from './translations';

export type Texts = { [segment: string]: string | Texts };

const root = join(__dirname, '..');
const target = join(root, '.cache/texts/en.json');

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

function textsWrite(): boolean {
  const { texts, faults } = textsRead();
  if (faults.length > 0) {
    console.error(faults.join('\n'));
    return false;
  }
  mkdirSync(dirname(target), { recursive: true });
  // Replaced as a whole: the bundler and the tests may be reading it.
  writeFileSync(`${target}.new`, `${JSON.stringify(textsNest(texts))}\n`);
  renameSync(`${target}.new`, target);
  console.log(`${texts.size} texts in ${relative(root, target)}`);
  const stale = LANGUAGES.flatMap((language) => translationsCheck(language, texts).faults);
  if (stale.length > 0) console.error(stale.join('\n'));
  return stale.length === 0;
}

function missingPrint(language: string, feature?: string): void {
  const { texts, sources } = textsRead();
  const { missing } = translationsCheck(language, texts);
  const stemOf = (key: string) => key.slice(0, key.lastIndexOf('_'));
  const rows = [...missing].filter(([key]) => {
    const source = sources.get(key) ?? sources.get(`${stemOf(key)}_one`)!;
    return !feature || featureOf(source) === feature;
  });
  console.log(JSON.stringify(Object.fromEntries(rows), null, 2));
}

const [, , flag, ...words] = process.argv;
if (require.main === module && flag === '--missing') {
  missingPrint(words[0]!, words[1]);
} else if (require.main === module) {
  const isWritten = textsWrite();
  if (process.argv.includes('--watch')) {
    let timer: NodeJS.Timeout;
    watch(join(root, 'src'), { recursive: true }, (_event, file) => {
      if (file?.endsWith('.en.json')) {
        clearTimeout(timer);
        timer = setTimeout(textsWrite, 100);
      }
    });
  } else if (!isWritten) {
    process.exitCode = 1;
  }
}

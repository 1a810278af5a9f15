import { mkdtempSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { textsNest, textsRead } from './texts';
import { LANGUAGES, translationsCheck } from './translations';

const source = join(__dirname, '../src');

test('every text of the app is sound', () => {
  expect(textsRead().faults).toEqual([]);
});

test('every literal key of the source has a text', () => {
  const keys = [...textsRead().texts.keys()];
  const isText = textLookup(keys);
  const branches = new Set(keys.map((key) => key.slice(0, key.lastIndexOf('.'))));
  const missing = sourceFiles().flatMap(({ file, code }) =>
    literalKeys(code, branches)
      .filter((key) => !isText(key))
      .map((key) => `${key} (${file})`),
  );
  expect(missing).toEqual([]);
});

test('faults are named, sound texts are nested', () => {
  const folder = mkdtempSync(join(tmpdir(), 'texts-'));
  const write = (name: string, texts: object) =>
    writeFileSync(join(folder, `${name}.en.json`), JSON.stringify(texts));

  write('a', { 'shop.title': 'Shop', 'shop.buy': 'Buy', 'shop.empty': '', 'shop.x': 'shop.x' });
  write('b', { 'shop.title': 'Store', 'shop.buy': 'Buy', 'shop.buy.now': 'Buy now' });

  const { texts, faults } = textsRead(folder);
  expect(faults).toEqual([
    'shop.empty: no text (a.en.json)',
    'shop.x: the text is the key (a.en.json)',
    'shop.title: "Shop" (a.en.json) or "Store" (b.en.json)?',
    'shop.buy: both a text and the branch of shop.buy.now',
  ]);
  texts.delete('shop.buy.now');
  expect(textsNest(texts)).toEqual({ shop: { title: 'Shop', buy: 'Buy' } });
});

test('translations keep up with the English texts, in the plural forms of their language', () => {
  const { texts } = textsRead();
  expect(LANGUAGES.flatMap((language) => translationsCheck(language, texts).faults)).toEqual([]);

  const english = new Map([
    ['shop.hello', 'Hello {name}, see <b>this</b>'],
    ['shop.items_one', '{count} item'],
    ['shop.items_other', '{count} items'],
  ]);
  const ukrainian = new Map([
    ['shop.hello', 'Вітаємо, {nom}'],
    ['shop.items_one', 'один товар'],
    ['shop.items_few', '{count} товари'],
    ['shop.bye', 'До побачення'],
  ]);
  const { faults, missing } = translationsCheck('uk', english, ukrainian);
  expect(faults).toEqual([
    'uk shop.hello: has {nom}, needs </b> <b> {name}',
    'uk shop.bye: there is no such text any more',
  ]);
  expect([...missing.keys()]).toEqual(['shop.items_many', 'shop.items_other']);
});

function sourceFiles(): { file: string; code: string }[] {
  return readdirSync(source, { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.tsx?$/.test(file) && !/\.test\.tsx?$/.test(file))
    .map((file) => ({ file, code: readFileSync(join(source, file), 'utf8') }));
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

/*
 * Checks the app's real texts and translations, and then the checks themselves. Each real set must
 * give no faults; small made-up sets, with one mistake of each sort, must give exactly the
 * expected messages in their order. The made-up English texts and sources lie in new temporary
 * folders, while translations are handed over directly. A failure can therefore mean a fault in
 * the app's texts as well as one in the code that checks them.
 */
import { mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { keysMissing, textsNest, textsRead } from './texts';
import { LANGUAGES, translationsCheck } from './translations';

test('every text of the app is sound', () => {
  expect(textsRead().faults).toEqual([]);
});

test('a key that the source names has a text', () => {
  expect(keysMissing()).toEqual([]);

  const folder = mkdtempSync(join(tmpdir(), 'keys-'));
  writeFileSync(
    join(folder, 'Shop.tsx'),
    "t('shop.titel'); t('shop.title'); t('shop.items', { count }); i18nKey: 'shop.by'",
  );
  // `shop.items` passes because the plural ending of `shop.items_one` is cut off before keys are
  // compared.
  expect(keysMissing(['shop.title', 'shop.items_one'], folder)).toEqual([
    'shop.titel: there is no such text (Shop.tsx)',
    'shop.by: there is no such text (Shop.tsx)',
  ]);
});

test('faults are named, sound texts are nested', () => {
  const folder = mkdtempSync(join(tmpdir(), 'texts-'));
  const write = (name: string, texts: object) =>
    writeFileSync(join(folder, `${name}.en.json`), JSON.stringify(texts));

  // Files are read in the order of their names, so `a` has the first word: its "Shop" is kept and
  // the "Store" of `b` is reported. "Buy" stands in both and is no conflict.
  write('a', { 'shop.title': 'Shop', 'shop.buy': 'Buy', 'shop.empty': '', 'shop.x': 'shop.x' });
  write('b', { 'shop.title': 'Store', 'shop.buy': 'Buy', 'shop.buy.now': 'Buy now' });

  const { texts, faults } = textsRead(folder);
  expect(faults).toEqual([
    'shop.empty: no text (a.en.json)',
    'shop.x: the text is the key (a.en.json)',
    'shop.title: "Shop" (a.en.json) or "Store" (b.en.json)?',
    'shop.buy: both a text and the branch of shop.buy.now',
  ]);
  // `shop.buy` can't be a text and hold `now` at once, so one must go before nesting. The empty
  // text and the one equal to its key were never taken in.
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
  // Each entry but `shop.items_few` has a fault: a wrong placeholder and lost tags, a lost count,
  // and a key that English lacks.
  const ukrainian = {
    'shop.hello': 'Вітаємо, {nom}',
    'shop.items_one': 'один товар',
    'shop.items_few': '{count} товари',
    'shop.bye': 'До побачення',
  };
  const { faults, missing } = translationsCheck('uk', english, [['uk/shop.json', ukrainian]]);
  expect(faults).toEqual([
    'uk/shop.json: shop.hello has {nom}, needs </b> <b> {name}',
    // The form also stands for 21 and 31.
    'uk/shop.json: shop.items_one has nothing, needs {count}',
    'uk/shop.json: no text shop.bye any more (--keep moves it)',
  ]);
  // Ukrainian has four plural forms where English has two. `one` and `few` are given, so the other
  // two are missing, and these are told apart from faults.
  expect([...missing.keys()]).toEqual(['shop.items_many', 'shop.items_other']);
  // Placeholder and tags are right here, so the form of address is the only fault; the absent
  // plural texts don't count as one.
  const chinese = { 'shop.hello': '你好 {name}，看<b>这个</b>' };
  expect(translationsCheck('zh_Hans', english, [['zh/shop.json', chinese]]).faults).toEqual([
    'zh/shop.json: shop.hello addresses people as 你',
  ]);
});

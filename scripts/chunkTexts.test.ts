/*
 * Checks which texts `textsAttach` ties to each code module. The test hands its texts and three
 * short sources as JSON to a child Node.js process, whose script builds the module map, runs the
 * step and prints the sorted needs of each module. The printed lists come back in the order of
 * `CODE`.
 */
import { execFileSync } from 'node:child_process';

const TEXTS = {
  'shop.title': 'features/shop.en.json',
  'shop.coins_one': 'features/shop.en.json',
  'shop.state.open': 'features/shop.en.json',
  'shop.refusal': 'features/shop.en.json',
  'bank.title': 'features/bank.en.json',
  'error.sentByExchange': 'shared/common.en.json',
};

const CODE = {
  router: `go('shop'),t('shop.title')`,
  computed: `t(\`shop.state.\${e}\`)`,
  foreign: `t("bank.title"),t('shop.coins',{count:e})`,
};

// The build's steps are modules that only Node.js itself loads.
const SCRIPT = `
  import { textsAttach } from './build/chunkTexts.mjs';
  const [files, code] = JSON.parse(process.argv[1]).map(Object.entries);
  const own = code.map(([id, source]) => ({ id, name: 'src/' + id, source, needs: [] }));
  const where = { root: 'router', isFirst: (id) => id === 'router' };
  const texts = { texts: new Map(files), sources: new Map(files) };
  textsAttach(new Map(own.map((module) => [module.id, module])), where, texts);
  console.log(JSON.stringify(own.map(({ needs }) => needs.map((id) => id.slice(5)).sort())));`;

test('code brings the texts that it can show, and the first screen no feature’s others', () => {
  // With `-e` there is no script path, so the JSON arrives as `process.argv[1]`.
  const args = ['--input-type=module', '-e', SCRIPT, JSON.stringify([TEXTS, CODE])];
  // The script's relative import is resolved from `cwd`, so it must be this directory.
  const output = execFileSync(process.execPath, args, { cwd: __dirname, encoding: 'utf8' });
  expect(JSON.parse(output)).toEqual([
    ['error.sentByExchange', 'shop.title'],
    ['shop.refusal', 'shop.state.open'],
    ['bank.title', 'shop.coins_one', 'shop.refusal'],
  ]);
});

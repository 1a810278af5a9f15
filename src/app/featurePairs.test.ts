/*
 * Finds the features that import each other and compares them with the list of accepted pairs.
 * Imports are read from the source text, so no feature's code runs.
 */
import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';

/** Features that import each other, and why. May only get shorter: what both need lies in `shared`. */
const PAIRS = {
  'auth security': 'a sign-in sets the PIN, and the lock signs out',
  'auth twoFa': 'a sign-in is a second factor, and some factors are set up while signing in',
  'autoInvest lite': 'the lite app explains auto-invest with a sheet of its own',
  'balance borrow': 'a transfer between balances can borrow',
  'balance convert': 'a balance offers what changes it',
  'balance deposit': 'a balance offers what changes it',
  'balance trade': 'collateral is both a balance and the margin of positions',
  'balance withdraw': 'a balance offers what changes it',
  'botCompetition bots': 'the list of bots leads to their competition',
  'bots trade': 'bots are a tab of the trade screen, and draw on its chart',
  'buyCrypto convert': 'buying is a tab of the convert screen',
  'buyCrypto deposit': 'a deposit and a purchase are paid by the same card',
  'convert rfq': 'a frozen quote is a conversion',
  'convert topUp': 'a top-up may be a conversion',
  'deposit history': 'the addresses of deposits have a history, and a refund is a deposit’s',
  'home lite': 'both presentations have a home screen of the same parts',
};

const FEATURES = path.join(__dirname, '../features');

/**
 * Looks at quoted strings that begin with `#` or a dot. `#/features/home/x` loses its first two
 * characters; in `auth/core/a.ts`, `../../home/x` is joined to `features/auth/core` and also
 * becomes `features/home/x`. Both give `home`, while paths outside `features` give nothing.
 */
function importedFeatures(file: string): string[] {
  const source = readFileSync(path.join(FEATURES, file), 'utf8');
  return [...source.matchAll(/'((?:#|\.)[^'\n]*)'/g)]
    .map(([, name = '']) =>
      name.startsWith('#') ? name.slice(2) : path.join('features', file, '..', name),
    )
    .flatMap((name) => /^features\/([^/]+)\//.exec(name)?.[1] ?? []);
}

test('features stand on one another one way, but for those with a reason', () => {
  const files = (readdirSync(FEATURES, { recursive: true }) as string[]).filter(
    (file) => /\.tsx?$/.test(file) && !/\.test\.tsx?$/.test(file),
  );
  // Each entry reads "user used", as in `auth security`, and the set keeps it once however many
  // files import it.
  const uses = new Set(
    files.flatMap((file) => importedFeatures(file).map((used) => `${file.split('/')[0]} ${used}`)),
  );
  const pairs = [...uses].filter((use) => {
    const [one = '', other = ''] = use.split(' ');
    // Of the two directions only the alphabetical one is kept, which also drops a feature's
    // imports from itself.
    return one < other && uses.has(`${other} ${one}`);
  });
  // Order matters in this comparison, so a new key of `PAIRS` goes in its sorted place. A pair
  // that is no longer mutual fails as well, until it is taken off the list.
  expect(pairs.sort()).toEqual(Object.keys(PAIRS));
});

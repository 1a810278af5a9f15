// Speed and memory, as ratios measured in one run. `npm run bench start` runs one of them.
import { spawnSync } from 'node:child_process';
import { readdirSync } from 'node:fs';
import path from 'node:path';
import {
  appBuild,
  chromiumRequire,
  emptyPageBuild,
  fail,
  optionsRead,
  packagesInstall,
  ROOT,
  starterBuild,
} from './lib.mjs';

const all = readdirSync(path.join(ROOT, 'bench'))
  .filter((file) => file.endsWith('.bench.ts'))
  .map((file) => file.replace('.bench.ts', ''));
const { positionals: wanted } = optionsRead({}, true);
const unknown = wanted.find((name) => !all.includes(name));
if (unknown) fail(`There is no bench "${unknown}". There are: ${all.join(', ')}`);

await packagesInstall();
const chromium = await chromiumRequire();
await appBuild();

// Weights are read from the build; the other benches compare the app with the empty page.
if (wanted.join() !== 'screens') await emptyPageBuild();
const benches = all.filter((name) => wanted.length === 0 || wanted.includes(name));
if (benches.includes('start')) await starterBuild();
let isOk = true;
for (const name of benches) {
  console.log(`\n${name}`);
  const { status } = spawnSync(process.execPath, ['--import', 'tsx', `bench/${name}.bench.ts`], {
    cwd: ROOT,
    stdio: 'inherit',
    env: { ...process.env, CHROMIUM_PATH: chromium },
  });
  isOk &&= status === 0;
}
process.exit(isOk ? 0 : 1);

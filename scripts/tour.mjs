// Opens screens, tells what is wrong with them, and saves their pictures under `.cache/tour`:
// `npm run tour -- [pattern] [--dark] [--failing] [--locale uk] [--size 360x640] [--text 200]`. The pattern
// matches routes and features. With --failing the exchange fails everything that a screen reads; --text
// is the text size that the user chose in the browser, in percent.
// With JOURNEY_APP naming a development server, nothing is built.
import { spawnSync } from 'node:child_process';
import { appBuild, chromiumRequire, nodeCheck, packagesInstall, ROOT } from './lib.mjs';

nodeCheck();
if (!process.env.JOURNEY_APP) {
  await packagesInstall();
  await appBuild();
}
const args = ['--import', 'tsx', 'tests/tour/pictures.ts', ...process.argv.slice(2)];
const { status } = spawnSync(process.execPath, args, {
  cwd: ROOT,
  stdio: 'inherit',
  env: { ...process.env, CHROMIUM_PATH: await chromiumRequire() },
});
process.exit(status ?? 1);

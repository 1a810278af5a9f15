// Taps every button twice on the roads where money and rights move, and tells where the second tap
// did harm: `npm run drill -- [pattern] [--gaps 400,1150] [--slow 1,5]`. The pattern matches roads.
// With --lost each button's answer is lost instead, and what the user is told is printed.
// With JOURNEY_APP naming a development server, nothing is built.
import { spawnSync } from 'node:child_process';
import { appBuild, chromiumRequire, nodeCheck, packagesInstall, ROOT } from './lib.mjs';

nodeCheck();
if (!process.env.JOURNEY_APP) {
  await packagesInstall();
  await appBuild();
}
const args = ['--import', 'tsx', 'tests/drill/drill.ts', ...process.argv.slice(2)];
const { status } = spawnSync(process.execPath, args, {
  cwd: ROOT,
  stdio: 'inherit',
  env: { ...process.env, CHROMIUM_PATH: await chromiumRequire() },
});
process.exit(status ?? 1);

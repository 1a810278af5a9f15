import { spawn } from 'node:child_process';
import { appBuild, DIST, nodeCheck, packagesInstall, ROOT } from './lib.mjs';

nodeCheck();
await packagesInstall();
await appBuild();

const args = ['--import', 'tsx', 'exchange/main.ts', '--dist', DIST, '--sign-in'];
const exchange = spawn(process.execPath, [...args, ...process.argv.slice(2)], {
  cwd: ROOT,
  stdio: 'inherit',
});
exchange.on('exit', (code) => process.exit(code ?? 0));
for (const signal of ['SIGINT', 'SIGTERM']) {
  process.on(signal, () => exchange.kill(signal));
}

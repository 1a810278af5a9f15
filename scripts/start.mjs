import { spawn } from 'node:child_process';
import {
  appBuild,
  DIST,
  nodeCheck,
  optionsRead,
  packagesInstall,
  portChoose,
  ROOT,
} from './lib.mjs';

const { values } = optionsRead({
  port: { type: 'string', hint: '5000' },
  host: { type: 'string', hint: '0.0.0.0' },
  test: { type: 'boolean' },
  'demo-email': { type: 'string' },
  'demo-password': { type: 'string' },
});
const asked = values.port ?? process.env.EXCHANGE_PORT;
const host = values.host ?? process.env.EXCHANGE_HOST ?? '127.0.0.1';
// Refused before the build, chosen after it: by then another command may have taken it.
await portChoose(asked ?? 0, 4000, host);

nodeCheck();
await packagesInstall();
await appBuild();

const port = String(await portChoose(asked, 4000, host));
const given = [...process.argv.slice(2), '--host', host, '--port', port];
const args = ['--import', 'tsx', 'exchange/main.ts', '--dist', DIST, '--sign-in', ...given];
const exchange = spawn(process.execPath, args, {
  cwd: ROOT,
  stdio: 'inherit',
});
exchange.on('exit', (code) => process.exit(code ?? 0));
for (const signal of ['SIGINT', 'SIGTERM']) {
  process.on(signal, () => exchange.kill(signal));
}

// The development server: `npm run dev`. The framework's own, behind a local exchange.
import { spawn } from 'node:child_process';
import { existsSync } from 'node:fs';
import path from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import {
  ENVIRONMENT,
  exchangeRun,
  optionsRead,
  packagesInstall,
  portChoose,
  progressShow,
  ROOT,
  settingsCheck,
} from './lib.mjs';

const { values: options } = optionsRead({
  port: { type: 'string', hint: '8081' },
  // For journeys, which start exchanges of their own in front of it: the whole app is compiled at once,
  // React runs without its checks and warnings, and a change waits until a page is loaded.
  journeys: { type: 'boolean', default: false },
});
// Refused at once, chosen in the end: by then another command may have taken it.
if (options.port !== undefined) await portChoose(options.port, 8081);

await packagesInstall();
await settingsCheck();
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => process.exit(0));

/** Runs beside this command, and ends with it. */
function beside(args, environment) {
  const child = spawn(process.execPath, args, {
    cwd: ROOT,
    stdio: ['ignore', 'pipe', 'inherit'],
    env: { ...process.env, ...environment },
  });
  // On a terminal the framework would offer to open the app without its exchange.
  child.stdout.pipe(process.stdout);
  process.on('exit', () => child.kill());
  return child;
}

beside(['--import', 'tsx', 'scripts/texts.ts', '--watch']);
// The bundler overlooks folders that come later, as this one does on the first start.
while (!existsSync(path.join(ROOT, '.cache/texts/en.json'))) await wait(100);

const port = await portChoose(options.port, 8081);
const address = `http://127.0.0.1:${port}`;
const server = ['node_modules/expo/bin/cli', 'start', '--host', 'localhost', '--port', `${port}`];
if (options.journeys) server.push('--no-dev');
beside(['--dns-result-order=ipv4first', ...server], {
  ...ENVIRONMENT,
  ...(options.journeys && { EXPO_NO_METRO_LAZY: '1' }),
}).on('exit', (code) => process.exit(code ?? 1));

/** Compiles what a page starts with, so that the first one needn't wait for it. */
async function startCompile() {
  const page = await (await fetch(address)).text();
  const [, script] = /src="([^"]+\.bundle[^"]*)"/.exec(page);
  await (await fetch(address + script.replaceAll('&amp;', '&'))).text();
}

const done = progressShow('Compiling the app');
// Until the server is there; a request also ends after five minutes, though the work goes on.
while (await startCompile().catch(() => true)) await wait(300);
done();
console.log(`The development server: ${address}`);
if (!options.journeys) await exchangeRun(['--app', address, '--sign-in', '--test']);

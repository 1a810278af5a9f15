import { appBuild, DIST, exchangeRun, optionsRead, packagesInstall, portChoose } from './lib.mjs';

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

await packagesInstall();
await appBuild();

const given = ['--dist', DIST, '--sign-in', ...process.argv.slice(2)];
await exchangeRun(given, { asked, host, onExit: (code) => process.exit(code ?? 0) });

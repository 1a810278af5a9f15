// Everything that must hold before a change lands: texts, lint, types, unit tests, and what a user
// does in a real browser. Ends with the counts.
import { readFileSync, rmSync } from 'node:fs';
import path from 'node:path';
import { appBuild, chromiumRequire, optionsRead, packagesInstall, ROOT, run } from './lib.mjs';
import { olderChromiumGet } from './olderChromium.mjs';

let passed = 0;
let failed = 0;

async function check(label, command, args) {
  const { isOk, output } = await run(label, command, args);
  if (isOk) {
    passed += 1;
  } else {
    failed += 1;
    console.error(`${label} failed:\n${output}`);
  }
}

async function jestRun(label, config, environment) {
  const report = path.join(ROOT, '.cache', `${config}.json`);
  rmSync(report, { force: true });
  const args = ['jest', '--config', config, '--json', '--outputFile', report, '--silent'];
  const { output } = await run(label, 'npx', args, environment);
  try {
    const result = JSON.parse(readFileSync(report, 'utf8'));
    passed += result.numPassedTests;
    failed += result.numFailedTests + result.numRuntimeErrorTestSuites;
    if (result.success) {
      return;
    }
  } catch {
    failed += 1;
  }
  console.error(`${label} failed:\n${output}`);
}

optionsRead({});
await packagesInstall();
// Without windows of its own the browser needs a fifth less of the processor.
const chromium = await chromiumRequire('chromium-headless-shell');
await check('Texts', 'npx', ['tsx', 'scripts/texts.ts']);
await check('Lint and format', 'npx', ['biome', 'ci', '--colors=off', '--error-on-warnings', '.']);
await check('Types', 'npx', ['tsc']);
await jestRun('Unit tests', 'jest.config.js');
await appBuild();
await jestRun('Journeys in the browser', 'jest.journeys.config.js', {
  CHROMIUM_PATH: chromium,
  // It shows no notifications either.
  NOTIFYING_CHROMIUM_PATH: await chromiumRequire(),
  OLDER_CHROMIUM_PATH: await olderChromiumGet(),
});

console.log(`${passed} passed, ${failed} failed`);
process.exit(failed === 0 ? 0 : 1);

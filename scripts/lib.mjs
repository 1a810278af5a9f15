// What `npm start`, `npm test` and the other commands have in common. Runs before any package is
// installed, so it uses nothing but Node.js.
import { execFileSync, spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import {
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  utimesSync,
  writeFileSync,
} from 'node:fs';
import { createServer } from 'node:net';
import path from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { fileURLToPath } from 'node:url';
import { parseArgs } from 'node:util';
import { firstScreenFault, kilobytes } from './build/weights.mjs';
import { INSTALLED, packageMissing, packagesAreLocked } from './packages.mjs';

export const ROOT = path.join(path.dirname(fileURLToPath(import.meta.url)), '..');
const CACHE = path.join(ROOT, '.cache');
export const DIST = path.join(CACHE, 'app');
const WEIGHTS = path.join(CACHE, 'weights.json');
const KEEPER = path.join(ROOT, 'scripts/keeper.mjs');
/** What ends a command: Ctrl+C, another program, and a closed terminal. */
const SIGNALS = ['SIGINT', 'SIGTERM', 'SIGHUP'];
export const ENVIRONMENT = {
  // Settings come from the environment alone, where they are checked.
  EXPO_NO_DOTENV: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_NO_TYPESCRIPT_SETUP: '1',
  EXPO_OFFLINE: '1',
};
const IS_WINDOWS = process.platform === 'win32';

// Builds, tests and the exchange each choose their own; a shell may have one for other work.
delete process.env.NODE_ENV;

export function fail(message) {
  console.error(`\n${message}`);
  process.exit(1);
}

/**
 * What the command was given. Read it first: nobody should wait for a build to learn of a misspelt
 * option. An option's `hint` shows what it takes, and its `form` tells what else it would misread.
 */
export function optionsRead(options, allowPositionals = false) {
  try {
    const given = parseArgs({ options, allowPositionals });
    for (const [name, { form, hint }] of Object.entries(options)) {
      const value = given.values[name];
      if (form && value !== undefined && !form.test(value)) {
        fail(`--${name} takes something like ${hint}, not "${value}".`);
      }
    }
    return given;
  } catch (error) {
    const names = Object.entries(options).map(([name, { type, hint }]) =>
      type === 'string' ? `--${name} ${hint ?? '<value>'}` : `--${name}`,
    );
    const those =
      names.length > 0 ? `The options are: ${names.join(', ')}` : 'There are no options.';
    return fail(`${error.message.split('. ')[0].replace(/\.?$/, '.')}\n${those}`);
  }
}

/** Why nothing can listen there; nothing if it can. */
const listenFault = (port, host) =>
  new Promise((resolve) => {
    const server = createServer()
      .once('error', ({ code }) => resolve(code))
      .listen(port, host, () => server.close(() => resolve(undefined)));
  });

async function isPortFree(port, host) {
  const fault = await listenFault(port, host);
  if (fault === 'EACCES') fail(`This user may not take port ${port}. Choose one above 1023.`);
  if (fault && fault !== 'EADDRINUSE') {
    fail(`This machine has no address "${host}". --host 0.0.0.0 takes all that it has.`);
  }
  // The page is opened at "localhost", which browsers look for here first.
  const isHidden = host === '127.0.0.1' && (await listenFault(port, '::1')) === 'EADDRINUSE';
  return !fault && !isHidden;
}

/** The port that was asked for, or the first free one from the usual one on. */
export async function portChoose(asked, usual, host = '127.0.0.1') {
  const port = Number(asked ?? usual);
  if (!Number.isInteger(port) || port < 0 || port > 65_535) {
    fail(`--port takes a number from 0 to 65535, not "${asked}".`);
  }
  if (await isPortFree(port, host)) return port;
  if (asked !== undefined) {
    fail(`Port ${port} is taken. Choose another one, or leave out --port to take a free one.`);
  }
  for (let next = port + 1; next < port + 100; next += 1) {
    if (await isPortFree(next, host)) {
      console.log(`Port ${port} is taken: using ${next}`);
      return next;
    }
  }
  return fail(`The ports from ${port} on are taken. Name a free one with --port.`);
}

/**
 * Shows how long a step has been going on once it takes more than two seconds. The cursor stays at
 * the line's start, so that whatever else is printed meanwhile replaces the line.
 */
export function progressShow(label) {
  const started = Date.now();
  const seconds = () => Math.round((Date.now() - started) / 1000);
  const isTerminal = process.stdout.isTTY;
  const timer = setInterval(
    () => {
      const text = `${label} … ${seconds()} s`;
      process.stdout.write(isTerminal ? `${text}\r` : `${text}\n`);
    },
    isTerminal ? 1000 : 10_000,
  );
  console.log(`${label} …`);
  return () => {
    clearInterval(timer);
    if (seconds() >= 2) {
      console.log(`${label}: done in ${seconds()} s`);
    }
  };
}

/** Whether this command installs or builds, and others wait for it. */
let isLocked = false;

/**
 * Runs a program quietly; what it printed shows only when it fails. `answer` is what it printed apart
 * from errors and remarks. What runs under the lock writes where the next command will write, too: it
 * ends with this command, and Ctrl+C waits for that.
 */
export async function run(label, command, args, environment = {}, cwd = ROOT) {
  const done = progressShow(label);
  const options = { cwd, env: { ...process.env, ...ENVIRONMENT, ...environment } };
  const child = isLocked
    ? spawn(process.execPath, [KEEPER, command, ...args], { ...options, detached: !IS_WINDOWS })
    : spawn(command, args, {
        ...options,
        stdio: ['ignore', 'pipe', 'pipe'],
        shell: IS_WINDOWS,
      });
  let isStopped = false;
  const stop = () => {
    isStopped = true;
    child.stdin.end();
  };
  if (isLocked) for (const signal of SIGNALS) process.on(signal, stop);
  let answer = '';
  let output = '';
  child.stdout.on('data', (data) => {
    answer += data;
    output += data;
  });
  child.stderr.on('data', (data) => {
    output += data;
  });
  const code = await new Promise((resolve, reject) => {
    child.on('error', reject);
    child.on('close', resolve);
  });
  if (isStopped) process.exit(130);
  for (const signal of SIGNALS) process.off(signal, stop);
  done();
  return { isOk: code === 0, answer, output };
}

function filesOf(folder) {
  return readdirSync(folder, { withFileTypes: true }).flatMap((entry) => {
    const file = path.join(folder, entry.name);
    return entry.isDirectory() ? filesOf(file) : [file];
  });
}

function hashOf(files) {
  const hash = createHash('sha1');
  for (const file of files.sort()) {
    hash.update(path.relative(ROOT, file)).update('\0').update(readFileSync(file));
  }
  return hash.digest('hex');
}

/** Does the work only when what it is made from changed since the last time. */
async function whenChanged(name, hash, target, work) {
  const mark = path.join(CACHE, `${name}.hash`);
  if (existsSync(target) && existsSync(mark) && readFileSync(mark, 'utf8') === hash) {
    return;
  }
  await work();
  mkdirSync(CACHE, { recursive: true });
  writeFileSync(mark, hash);
}

const LOCK = path.join(CACHE, 'lock');
/** Milliseconds; whoever holds the lock touches it far more often, unless it was killed. */
const LOCK_LIFETIME = 60_000;

function isLockHeld() {
  try {
    const isFresh = Date.now() - statSync(LOCK).mtimeMs < LOCK_LIFETIME;
    return isFresh && process.kill(Number(readFileSync(LOCK, 'utf8')), 0);
  } catch {
    return false;
  }
}

/** Two commands that install or build at once would spoil each other's files: one waits. */
async function inTurn(work) {
  mkdirSync(CACHE, { recursive: true });
  for (let isTold = false; ; isTold = true) {
    try {
      writeFileSync(LOCK, String(process.pid), { flag: 'wx' });
      break;
    } catch (error) {
      if (error.code !== 'EEXIST') throw error;
    }
    if (!isLockHeld()) rmSync(LOCK, { force: true });
    else if (!isTold) console.log('Waiting for another command that builds here …');
    // Also long enough for what a killed command had started to end.
    await wait(500);
  }
  isLocked = true;
  const unlock = () => rmSync(LOCK, { force: true });
  process.once('exit', unlock);
  const timer = setInterval(() => utimesSync(LOCK, new Date(), new Date()), 5_000).unref();
  try {
    return await work();
  } finally {
    isLocked = false;
    clearInterval(timer);
    process.off('exit', unlock);
    unlock();
  }
}

/** The exchange's status when somebody has taken its port since that was chosen: `exchange/main.ts`. */
const PORT_TAKEN = 98;

/**
 * Starts the local exchange on the port that was asked for, or on the first free one, and ends it with
 * this command. Another command that starts one here chooses its port only when this one listens.
 */
export function exchangeRun(given, { asked, host = '127.0.0.1', onExit = () => {} } = {}) {
  return inTurn(async () => {
    let status;
    do {
      const port = await portChoose(asked, 4000, host);
      const args = ['--import', 'tsx', 'exchange/main.ts', ...given];
      const exchange = spawn(process.execPath, [...args, '--host', host, '--port', String(port)], {
        cwd: ROOT,
        stdio: ['inherit', 'inherit', 'inherit', 'ipc'],
      });
      for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => exchange.kill(signal));
      process.on('exit', () => exchange.kill());
      status = await new Promise((resolve) => {
        exchange.once('message', resolve);
        exchange.once('exit', (code) => {
          resolve(code);
          if (code !== PORT_TAKEN) onExit(code);
        });
      });
    } while (status === PORT_TAKEN);
  });
}

export function packagesInstall() {
  return inTurn(packagesInstallNow);
}

async function packagesInstallNow() {
  if (!packagesAreLocked(ROOT)) {
    fail('package.json and package-lock.json differ. Run `npm install`, and commit both.');
  }
  if (!packageMissing(ROOT)) return;
  rmSync(path.join(ROOT, INSTALLED), { force: true });
  // The tools are needed, whatever npm is told to leave out elsewhere.
  const args = ['ci', '--include=dev', '--include=optional', '--no-audit', '--no-fund'];
  const { isOk, output } = await run('Installing packages', 'npm', [...args, '--loglevel=warn']);
  // npm only warns of files that it couldn't write, such as on a full disk.
  const isWhole = isOk && !output.includes('TAR_ENTRY_ERROR');
  const missing = isWhole && packageMissing(ROOT);
  if (isWhole && !missing) return;
  rmSync(path.join(ROOT, INSTALLED), { force: true });
  const lines = missing ? [`${missing} is missing.`] : new Set(output.split('\n'));
  fail(`The packages could not be installed:\n${[...lines].join('\n')}`);
}

/** The commit that the build is made from; with changes on top, a text that stands for both. */
function commitGet(hash) {
  try {
    const options = { cwd: ROOT, encoding: 'utf8', stdio: ['ignore', 'pipe', 'ignore'] };
    const git = (...args) => execFileSync('git', args, options).trim();
    return git('status', '--porcelain', '--', 'src', 'index.ts') === ''
      ? git('rev-parse', 'HEAD')
      : hash;
  } catch {
    return hash;
  }
}

/** Writes each language's texts, in one file each, to `.cache/texts`. */
export async function textsMerge() {
  const { isOk, output } = await run('Merging texts', 'npx', ['tsx', 'scripts/texts.ts']);
  if (!isOk) {
    fail(output);
  }
}

/**
 * The public key of script updates: EXPO_PUBLIC_UPDATE_KEY, a JSON Web Key. Development builds take
 * the local exchange's; a release without one accepts no updates.
 */
async function updateKeyGet() {
  const { EXPO_PUBLIC_UPDATE_KEY: key, EXPO_PUBLIC_BUILD_KIND: kind } = process.env;
  if (key || kind === 'release') {
    return key ? JSON.parse(key) : null;
  }
  const args = ['--import', 'tsx', 'exchange/engine/updateKey.ts'];
  const { isOk, answer, output } = await run('Reading the update key', process.execPath, args);
  return isOk ? JSON.parse(answer) : fail(`No update key:\n${output}`);
}

/** Wrong settings would only show in the app, most of them as a blank page. */
export async function settingsCheck() {
  if (!Object.keys(process.env).some((name) => name.startsWith('EXPO_PUBLIC_'))) return;
  const args = ['--import', 'tsx', 'scripts/settings.ts'];
  const { isOk, output } = await run('Checking the settings', process.execPath, args);
  if (!isOk) fail(output.trim());
}

async function policyWrite(dist) {
  const args = ['--import', 'tsx', 'scripts/build/policyWrite.ts', dist];
  const { isOk, output } = await run('Writing the policy', process.execPath, args);
  if (!isOk) fail(output);
}

/** Builds the app into `DIST` unless it is there already. A first screen that is too heavy fails. */
export function appBuild() {
  return inTurn(appBuildNow);
}

async function appBuildNow() {
  await settingsCheck();
  const { default: chart } = await import('./build/chartPageBuild.js');
  chart.chartPageBuild();
  const updateKey = await updateKeyGet();
  const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
  const files = [
    ...['src', 'scripts/build', 'public']
      .map((name) => path.join(ROOT, name))
      .filter(existsSync)
      .flatMap(filesOf),
    path.join(ROOT, 'scripts/texts.ts'),
    ...['index.ts', 'app.json', 'package-lock.json', 'babel.config.js', 'metro.config.js'].map(
      (name) => path.join(ROOT, name),
    ),
  ];
  const hash = createHash('sha1')
    .update(hashOf(files.filter((file) => !/\.test\.tsx?$/.test(file))))
    .update(JSON.stringify([settings.sort(), updateKey]))
    .digest('hex');
  await whenChanged('app', hash, DIST, async () => {
    await textsMerge();
    const { default: packages } = await import('./build/packagesTrim.js');
    await packages.packagesTrim();
    const fresh = `${DIST}-new`;
    rmSync(fresh, { recursive: true, force: true });
    const args = ['expo', 'export', '--platform', 'web', '--output-dir', fresh];
    const MODULE_NAMES = path.join(CACHE, 'modules.json');
    const { isOk, output } = await run('Building the app', 'npx', args, { MODULE_NAMES });
    if (!isOk) {
      fail(`The app could not be built:\n${output}`);
    }
    const { chunksSplit } = await import('./build/chunksSplit.mjs');
    const names = JSON.parse(readFileSync(MODULE_NAMES, 'utf8'));
    const weights = chunksSplit(fresh, names, { commit: commitGet(hash) });
    writeFileSync(WEIGHTS, JSON.stringify(weights, null, 1));
    // Development builds find all services at the local exchange.
    if (process.env.EXPO_PUBLIC_BUILD_KIND === 'release') await policyWrite(fresh);
    const { serviceWorkerBuild } = await import('./build/serviceWorkerBuild.mjs');
    serviceWorkerBuild(fresh, updateKey);
    rmSync(DIST, { recursive: true, force: true });
    renameSync(fresh, DIST);
  });
  const { first } = JSON.parse(readFileSync(WEIGHTS, 'utf8'));
  // Whoever builds a release can't make it lighter, and their settings weigh, too.
  const fault = process.env.EXPO_PUBLIC_BUILD_KIND !== 'release' && firstScreenFault(first);
  if (fault) {
    fail(fault);
  }
  console.log(`The first screen loads ${kilobytes(first.bytes)} of compressed script and texts`);
}

/** Builds the page that the app is measured against. */
export async function emptyPageBuild() {
  const folder = path.join(ROOT, 'bench/empty');
  const target = path.join(CACHE, 'empty');
  const files = ['index.tsx', 'app.json'].map((name) => path.join(folder, name));
  const lock = path.join(ROOT, 'package-lock.json');
  await whenChanged('empty', hashOf([...files, lock]), target, async () => {
    const args = ['expo', 'export', '--platform', 'web', '--output-dir', target];
    const { isOk, output } = await run('Building the empty page', 'npx', args, {}, folder);
    if (!isOk) {
      fail(`The empty page could not be built:\n${output}`);
    }
  });
}

/** What the framework starts a new app with, `npx create-expo`. */
const STARTER = 'expo-template-default@56.0.36';

/** Builds that starter, with the packages that it asks for. */
export async function starterBuild() {
  const folder = path.join(CACHE, 'new-app');
  const target = path.join(CACHE, 'starter');
  await whenChanged('starter', STARTER, target, async () => {
    rmSync(folder, { recursive: true, force: true });
    const create = ['--yes', 'create-expo@5.0.3', folder, '--yes', '--template', STARTER];
    const made = await run("Fetching the framework's starter", 'npx', create, {}, CACHE);
    if (!made.isOk) fail(`The framework's starter could not be fetched:\n${made.output}`);
    // As the app, it is drawn by its scripts.
    const settings = path.join(folder, 'app.json');
    const { expo } = JSON.parse(readFileSync(settings, 'utf8'));
    expo.web.output = 'single';
    writeFileSync(settings, JSON.stringify({ expo }));
    const args = ['expo', 'export', '--platform', 'web', '--output-dir', target];
    const built = await run("Building the framework's starter", 'npx', args, {}, folder);
    if (!built.isOk) fail(`The framework's starter could not be built:\n${built.output}`);
    // The bundler would look through its packages for the app's, too.
    rmSync(folder, { recursive: true, force: true });
  });
}

/** The path of the first of these browsers that is there, or null. */
function browserFind(names) {
  if (process.env.CHROMIUM_PATH) {
    return process.env.CHROMIUM_PATH;
  }
  const folders = (process.env.PATH ?? '').split(path.delimiter);
  const files = names.flatMap((name) => folders.map((folder) => path.join(folder, name)));
  return files.find(existsSync) ?? null;
}

/**
 * The browser for tests. On a Debian machine that allows it, the named package is installed;
 * otherwise any Chromium or Chrome will do.
 */
export async function chromiumRequire(name = 'chromium') {
  const isDebianRoot = existsSync('/usr/bin/apt-get') && process.getuid?.() === 0;
  if (!browserFind([name]) && isDebianRoot) {
    await run('Updating the list of packages', 'apt-get', ['update']);
    await run('Installing a browser', 'apt-get', ['install', '-y', name], {
      DEBIAN_FRONTEND: 'noninteractive',
    });
  }
  return (
    browserFind([name, 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']) ??
    fail(
      'Chromium is needed to test the app in a browser. Install it (on Debian: apt-get install chromium) or set CHROMIUM_PATH to its path.',
    )
  );
}

/**
 * Runs a script that drives the app in a browser, and ends with its status. The script gets what this
 * command was given as JSON. Builds the app before, unless JOURNEY_APP names a development server.
 */
export async function appScriptRun(script, options) {
  const given = JSON.stringify(optionsRead(options, true));
  if (!process.env.JOURNEY_APP) {
    await packagesInstall();
    await appBuild();
  }
  const args = ['--import', 'tsx', script, given];
  const { status } = spawnSync(process.execPath, args, {
    cwd: ROOT,
    stdio: 'inherit',
    env: { ...process.env, CHROMIUM_PATH: await chromiumRequire() },
  });
  process.exit(status ?? 1);
}

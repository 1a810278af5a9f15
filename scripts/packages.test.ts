/** @jest-environment node */
import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import {
  cpSync,
  existsSync,
  mkdtempSync,
  readFileSync,
  rmSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { delimiter, join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';

/** Puts the one package there, or with a file `slow` has a child of its own write on and on. */
const NPM = `#!/bin/sh
echo "$@" >> runs
if [ -e slow ]; then (while sleep 0.02; do echo >> written; done) & wait; fi
if [ -e full ]; then echo 'npm warn tar TAR_ENTRY_ERROR ENOSPC' >&2; fi
mkdir -p node_modules/a
echo '{"version":"1.0.0"}' > node_modules/a/package.json
cp package-lock.json node_modules/.package-lock.json
`;
/**
 * Node resolves the relative import of evaluated code against the working directory, so with `cwd:
 * root` this runs the copied scripts.
 */
const INSTALL = `import { packagesInstall } from './scripts/lib.mjs'; await packagesInstall();`;

let root: string;
const file = (name: string) => join(root, name);
const write = (name: string, content = '', mode = 0o644) =>
  writeFileSync(file(name), content, { mode });

beforeEach(() => {
  root = mkdtempSync(join(tmpdir(), 'packages-'));
  cpSync(__dirname, file('scripts'), { recursive: true });
  const devDependencies = { a: '^1.0.0' };
  const packages = {
    '': { devDependencies },
    'node_modules/a': { version: '1.0.0', dev: true },
    'node_modules/other-system': { version: '1.0.0', optional: true, os: ['none'] },
  };
  write('package.json', JSON.stringify({ devDependencies }));
  write('package-lock.json', JSON.stringify({ packages }));
  write('npm', NPM, 0o755);
});

afterEach(() => rmSync(root, { recursive: true, force: true }));

function installStart(): ChildProcess {
  // The folder comes first in the path, so that `npm` finds the script written above before the
  // real one.
  const env = { ...process.env, PATH: `${root}${delimiter}${process.env.PATH}` };
  return spawn(process.execPath, ['--input-type=module', '--eval', INSTALL], { cwd: root, env });
}

async function install(): Promise<string> {
  const child = installStart();
  let errors = '';
  child.stderr?.on('data', (data) => {
    errors += data;
  });
  // `close` comes once the output streams have ended as well; at `exit` some of the errors could
  // still be on their way.
  await once(child, 'close');
  return errors;
}

const runs = () => readFileSync(file('runs'), 'utf8').trim().split('\n').length;

test('packages are installed when one is missing, and only then', async () => {
  expect([await install(), await install()]).toEqual(['', '']);
  expect(runs()).toBe(1);
  // The note in `node_modules` still lists version 1.0.0; only the look into the package's own
  // folder shows that it is gone.
  rmSync(file('node_modules/a/package.json'));
  await install();
  expect(runs()).toBe(2);

  // The lock file still has `^1.0.0`, so the two disagree: the user is told what to run, and npm
  // isn't started, which leaves the count at 2.
  write('package.json', '{"devDependencies":{"a":"^2.0.0"}}');
  expect(await install()).toContain('Run `npm install`');
  expect(runs()).toBe(2);
});

test('a package whose files are missing because npm was killed is installed anew', async () => {
  await install();
  // npm had noted another version, and was unpacking this one.
  const note = 'node_modules/.package-lock.json';
  write(note, readFileSync(file(note), 'utf8').replaceAll('1.0.0', '0.9.0'));
  await install();
  // There was no room for all of the note.
  write(note, '{"packages":');
  await install();
  expect(runs()).toBe(3);
});

test('packages that a full disk has cut don’t count as there', async () => {
  // With this file npm only prints the warning: it still writes the package and the note and ends
  // with 0. The warning alone must make the installation count as failed, and the next one run npm
  // again.
  write('full');
  expect(await install()).toContain('ENOSPC');
  rmSync(file('full'));
  expect(await install()).toBe('');
  expect(runs()).toBe(2);
});

const written = () => (existsSync(file('written')) ? statSync(file('written')).size : 0);

test.each(['SIGINT', 'SIGHUP', 'SIGKILL'] as const)(
  'an installation ends with the command that %s ends',
  async (signal) => {
    write('slow');
    const child = installStart();
    // The signal must come in the middle of the installation, so this waits until the grandchild
    // has written its first line.
    while (written() === 0) await wait(20);
    child.kill(signal);
    await once(child, 'exit');
    // Nothing can wait for it there; the next command does.
    if (signal === 'SIGKILL') await wait(400);
    // The grandchild writes about every 20 ms. If it were still alive, the file would grow within
    // these 200 ms.
    const before = written();
    await wait(200);
    expect(written()).toBe(before);
    rmSync(file('slow'));
    expect(await install()).toBe('');
    // One run was cut off after it had noted its start, and one was whole.
    expect(runs()).toBe(2);
  },
);

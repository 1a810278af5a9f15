// Which packages there must be, and whether they are there.
import { readFileSync } from 'node:fs';
import path from 'node:path';
import { isDeepStrictEqual } from 'node:util';

const jsonRead = (...names) => JSON.parse(readFileSync(path.join(...names), 'utf8'));

/** What npm has installed. It writes this last, so what it was unpacking when it was killed isn't in it. */
export const INSTALLED = 'node_modules/.package-lock.json';

/** Whether `package-lock.json` was made from this `package.json`. */
export function packagesAreLocked(root) {
  const { dependencies, devDependencies } = jsonRead(root, 'package.json');
  try {
    const locked = jsonRead(root, 'package-lock.json').packages[''];
    return isDeepStrictEqual(
      { dependencies, devDependencies },
      { dependencies: locked.dependencies, devDependencies: locked.devDependencies },
    );
  } catch {
    // Such as one with the marks of a conflict.
    return false;
  }
}

/** Some packages exist once for each system, and only this one's is installed. npm 10 notes no `libc`. */
const isNeeded = ([folder, { cpu, libc, optional, os }]) =>
  folder !== '' &&
  (!optional ||
    (os?.includes(process.platform) &&
      (cpu?.includes(process.arch) ?? true) &&
      !(libc || folder.endsWith('-musl'))));

/** What such a file holds; nothing if it is missing or cut. */
function jsonTry(...names) {
  try {
    return jsonRead(...names);
  } catch {
    return undefined;
  }
}

/** What isn't there as `package-lock.json` wants it; nothing if all is. */
export function packageMissing(root) {
  const installed = jsonTry(root, INSTALLED)?.packages;
  if (!installed) return INSTALLED;
  const isThere = (folder, version) =>
    installed[folder]?.version === version &&
    jsonTry(root, folder, 'package.json')?.version === version;
  const needed = Object.entries(jsonRead(root, 'package-lock.json').packages).filter(isNeeded);
  return needed.find(([folder, { version }]) => !isThere(folder, version))?.[0];
}

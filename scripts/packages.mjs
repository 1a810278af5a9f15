// Which packages there must be, and whether they are there.
import { existsSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { isDeepStrictEqual } from 'node:util';

const jsonRead = (...names) => JSON.parse(readFileSync(path.join(...names), 'utf8'));

/** npm writes it when an installation is complete. */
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

/** Some packages exist once for each system, and only this one's is installed. */
const isForHere = ({ os, cpu, libc }) =>
  os?.includes(process.platform) && (cpu?.includes(process.arch) ?? true) && !libc;

/** What isn't there as `package-lock.json` wants it; nothing if all is. */
export function packageMissing(root) {
  if (!existsSync(path.join(root, INSTALLED))) return INSTALLED;
  const wanted = jsonRead(root, 'package-lock.json').packages;
  return Object.keys(wanted).find((folder) => {
    if (folder === '' || (wanted[folder].optional && !isForHere(wanted[folder]))) return false;
    try {
      return jsonRead(root, folder, 'package.json').version !== wanted[folder].version;
    } catch {
      return true;
    }
  });
}

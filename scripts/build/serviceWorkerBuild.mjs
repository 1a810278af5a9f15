// Turns `src/serviceWorker` into the one file that browsers install as the app's worker. It carries
// the list of the app's files, so it is built last.
import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { scriptBundle } from './scriptBundle.js';

/** Made by the bundler for others, or part of the worker. */
const LEFT_OUT = ['metadata.json', 'notifications.js'];

const sha256 = (content) => createHash('sha256').update(content).digest('hex');

/** For the web server: no phone keeps them. */
const SERVER_FILES = ['policy.conf', 'store.html'];

/** `updateKey` is the public key that script packages must be signed with, or null. */
export function serviceWorkerBuild(dist, updateKey) {
  for (const name of LEFT_OUT) {
    rmSync(path.join(dist, name), { force: true });
  }
  const files = Object.fromEntries(
    readdirSync(dist, { recursive: true, withFileTypes: true })
      .filter((entry) => entry.isFile() && !SERVER_FILES.includes(entry.name))
      .map((entry) => path.join(entry.parentPath, entry.name))
      .sort()
      .map((file) => [
        `/${path.relative(dist, file).replaceAll('\\', '/')}`,
        sha256(readFileSync(file)),
      ]),
  );
  const build = { hash: sha256(JSON.stringify(files)).slice(0, 16), files, updateKey };
  const worker = scriptBundle('src/serviceWorker/main.ts', {
    define: { BUILD: JSON.stringify(build) },
  });
  writeFileSync(path.join(dist, 'worker.js'), worker);
}

// Signs the built app as a script update, and writes what the web server needs to offer it:
// `npm run update-sign -- [key file]`.
import { createPrivateKey, createPublicKey } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { filesRead, packageMake, updateFilesMake } from '../exchange/engine/updates';
import { BUILD_VERSION } from '../src/shared/env/core/buildInfo';

const APP = '.cache/app';
const TARGET = '.cache/updates';

function fail(message: string): never {
  console.error(message);
  process.exit(1);
}

/**
 * The runtime and the script's path take the first two places of `argv`, so the key file is the
 * third entry.
 */
const [, , file = 'update-key.pem'] = process.argv;
if (!existsSync(file)) fail(`There is no ${file}: \`npm run update-key\` makes one.`);
if (!existsSync(`${APP}/worker.js`)) fail('There is no app yet: build the release first.');
const key = createPrivateKey(readFileSync(file));
/**
 * `n` is the modulus, which the private and the public half of an RSA key share. The setting that
 * a release is built with is the public key as a JWK, so the same text has to occur in the built
 * worker. A key of another kind has no `n` and stops here too.
 */
const { n } = createPublicKey(key).export({ format: 'jwk' });
if (!n || !readFileSync(`${APP}/worker.js`, 'utf8').includes(n)) {
  fail(
    `The app in ${APP} was built for another key: set EXPO_PUBLIC_UPDATE_KEY and build it again.`,
  );
}

const files = updateFilesMake(packageMake(filesRead(APP), key));
// The package is signed before the folder is emptied, so a failure up to there leaves the former
// update as it was.
rmSync(TARGET, { recursive: true, force: true });
mkdirSync(TARGET, { recursive: true });
for (const [name, content] of Object.entries(files)) writeFileSync(`${TARGET}/${name}`, content);
console.log(`${TARGET} holds the update for version ${BUILD_VERSION}`);

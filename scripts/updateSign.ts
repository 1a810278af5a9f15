// Signs the built app as a script update, and writes what the update server answers with:
// `npm run update-sign -- [key file]`.
import { createPrivateKey, createPublicKey } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { filesRead, packageMake } from '../exchange/engine/updates';
import { BUILD_VERSION } from '../src/shared/env/core/buildInfo';

const APP = '.cache/app';
const TARGET = '.cache/updates';

function fail(message: string): never {
  console.error(message);
  process.exit(1);
}

const [, , file = 'update-key.pem'] = process.argv;
if (!existsSync(file)) fail(`There is no ${file}: \`npm run update-key\` makes one.`);
if (!existsSync(`${APP}/worker.js`)) fail('There is no app yet: build the release first.');
const key = createPrivateKey(readFileSync(file));
const { n } = createPublicKey(key).export({ format: 'jwk' });
if (!n || !readFileSync(`${APP}/worker.js`, 'utf8').includes(n)) {
  fail(
    `The app in ${APP} was built for another key: set EXPO_PUBLIC_UPDATE_KEY and build it again.`,
  );
}

const { content, hash } = packageMake(filesRead(APP), key);
const answer = {
  update_info: {
    is_available: true,
    is_disabled: false,
    label: hash.slice(0, 8),
    description: '',
    package_hash: hash,
    package_size: content.length,
    target_binary_range: BUILD_VERSION,
    download_url: `/updates/${hash}.zip`,
  },
};
mkdirSync(TARGET, { recursive: true });
writeFileSync(`${TARGET}/${hash}.zip`, content);
writeFileSync(`${TARGET}/${BUILD_VERSION}.json`, JSON.stringify(answer));
// For all other versions.
writeFileSync(`${TARGET}/none.json`, JSON.stringify({ update_info: { is_available: false } }));
console.log(`${TARGET} holds the update ${answer.update_info.label} for version ${BUILD_VERSION}`);

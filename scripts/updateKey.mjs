// Makes the key that signs script updates, unless it is there, and prints its public half as the setting
// that a release is built with: `npm run update-key -- [file]`.
import { createPublicKey, generateKeyPairSync } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { optionsRead } from './lib.mjs';

const [file = 'update-key.pem'] = optionsRead({}, true).positionals;
if (!existsSync(file)) {
  const { privateKey } = generateKeyPairSync('rsa', { modulusLength: 3072 });
  writeFileSync(file, privateKey.export({ type: 'pkcs8', format: 'pem' }), { mode: 0o600 });
  console.error(`${file} is your new private key. Keep a copy, and show it to nobody.`);
  console.error('The releases that you build with this setting accept updates signed with it:');
}
const key = createPublicKey(readFileSync(file)).export({ format: 'jwk' });
console.log(`EXPO_PUBLIC_UPDATE_KEY='${JSON.stringify(key)}'`);

// `npx tsx exchange/engine/updateKey.ts` prints the public half, which builds carry.
import {
  createPrivateKey,
  createPublicKey,
  generateKeyPairSync,
  type KeyObject,
} from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

const file = join(__dirname, '../../.cache/update-key.pem');

export function updateKeyMake(): KeyObject {
  return generateKeyPairSync('rsa', { modulusLength: 2048 }).privateKey;
}

/** The key that signs script updates, made on first use and kept on this machine. */
export function updateKey(): KeyObject {
  if (existsSync(file)) return createPrivateKey(readFileSync(file));
  const key = updateKeyMake();
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, key.export({ type: 'pkcs8', format: 'pem' }), { mode: 0o600 });
  return key;
}

if (require.main === module) {
  console.log(JSON.stringify(createPublicKey(updateKey()).export({ format: 'jwk' })));
}

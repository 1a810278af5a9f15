// `npx tsx exchange/engine/updateKey.ts` prints the public half, which builds carry.
import {
  createPrivateKey,
  createPublicKey,
  generateKeyPairSync,
  type KeyObject,
} from 'node:crypto';
import { keyRead } from './keyRead';

export function updateKeyMake(): KeyObject {
  return generateKeyPairSync('rsa', { modulusLength: 2048 }).privateKey;
}

/** The key that signs script updates. */
export function updateKey(): KeyObject {
  return createPrivateKey(
    keyRead('update-key.pem', () => updateKeyMake().export({ type: 'pkcs8', format: 'pem' })),
  );
}

if (require.main === module) {
  console.log(JSON.stringify(createPublicKey(updateKey()).export({ format: 'jwk' })));
}

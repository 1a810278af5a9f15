import { blake2b } from '@noble/hashes/blake2.js';
import { utf8ToBytes } from '@noble/hashes/utils.js';
import nacl from 'tweetnacl';
import { base64Decode, base64Encode } from '#/shared/other/core/base64';

const NONCE_LENGTH = 24;

/**
 * Seals a text so that only the holder of the key's private part can read it: libsodium's
 * `crypto_box_seal`, as Base64.
 */
export function encrypt(text: string, publicKey: string): string {
  const recipient = base64Decode(publicKey);
  const sender = nacl.box.keyPair();
  const nonce = blake2b
    .create({ dkLen: NONCE_LENGTH })
    .update(sender.publicKey)
    .update(recipient)
    .digest();
  const box = nacl.box(utf8ToBytes(text), nonce, recipient, sender.secretKey);
  sender.secretKey.fill(0);

  const sealed = new Uint8Array(sender.publicKey.length + box.length);
  sealed.set(sender.publicKey);
  sealed.set(box, sender.publicKey.length);
  return base64Encode(sealed);
}

import { randomBytes } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import sodium from 'libsodium-wrappers';
import { fail } from './fail';

const file = join(__dirname, '../../.cache/sealing-key');

/** Kept on this machine: apps go on using the public key that they have read. */
function seedRead(): Buffer {
  if (!existsSync(file)) {
    mkdirSync(dirname(file), { recursive: true });
    writeFileSync(file, randomBytes(32), { mode: 0o600 });
  }
  return readFileSync(file);
}

/** Opens what apps seal to the exchange's public key. */
export class SealedBoxes {
  private readonly keys = sodium.ready.then(() => sodium.crypto_box_seed_keypair(seedRead()));

  async publicKey(): Promise<string> {
    return Buffer.from((await this.keys).publicKey).toString('base64');
  }

  async open(sealed: unknown): Promise<string> {
    const { publicKey, privateKey } = await this.keys;
    try {
      const box = Buffer.from(String(sealed), 'base64');
      return sodium.to_string(sodium.crypto_box_seal_open(box, publicKey, privateKey));
    } catch {
      return fail(400, 'The credentials could not be opened');
    }
  }
}

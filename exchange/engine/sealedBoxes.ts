import { randomBytes } from 'node:crypto';
import sodium from 'libsodium-wrappers';
import { fail } from './fail';
import { keyRead } from './keyRead';

/** Apps go on using the public key that they have read. */
const seedRead = () => keyRead('sealing-key', () => randomBytes(32));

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

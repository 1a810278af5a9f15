/*
 * Checks `encrypt` against libsodium itself, so that a box made with other libraries still opens
 * in the standard way.
 */
import sodium from 'libsodium-wrappers';
import { encrypt } from './encrypt';

test('the holder of the private key reads what was sealed, and each sealing differs', async () => {
  await sodium.ready;
  const { publicKey, privateKey } = sodium.crypto_box_keypair();
  const key = sodium.to_base64(publicKey, sodium.base64_variants.ORIGINAL);
  const text = 'Pässwort-🔑';

  // Each call makes its own sender key pair, so equal texts give different boxes.
  const sealed = [encrypt(text, key), encrypt(text, key)];
  const opened = sealed.map((box) =>
    sodium.crypto_box_seal_open(
      sodium.from_base64(box, sodium.base64_variants.ORIGINAL),
      publicKey,
      privateKey,
      'text',
    ),
  );

  expect(opened).toEqual([text, text]);
  expect(sealed[0]).not.toBe(sealed[1]);
});

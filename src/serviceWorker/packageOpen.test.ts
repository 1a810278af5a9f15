/** @jest-environment node */
import { createPublicKey } from 'node:crypto';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { updateKey } from '../../exchange/engine/updateKey';
import { type UpdateDraft, Updates } from '../../exchange/engine/updates';
import { packageOpen } from './packageOpen';

const folder = mkdtempSync(join(tmpdir(), 'package-'));
writeFileSync(join(folder, 'index.html'), '<title>New</title>');
afterAll(() => rmSync(folder, { recursive: true }));

/**
 * The public half alone, as the JWK that packageOpen hands to importKey.
 */
const key = createPublicKey(updateKey()).export({ format: 'jwk' });
const publish = (flaw?: UpdateDraft['flaw']) => new Updates().publish({ folder, flaw });

it('opens a package that is signed', async () => {
  const { content, hash } = publish();
  const files = await packageOpen(content, hash, key);
  // The signature travels inside the archive but is taken out before the files are handed over.
  expect(Object.keys(files)).toEqual(['index.html']);
  expect(new TextDecoder().decode(files['index.html'])).toBe('<title>New</title>');
});

// The hash is compared before the signature is looked at, so the first two messages also show that
// the content matched its hash. For a broken package any message will do.
it.each([
  ['forged', /signature verification failed/i],
  ['unsigned', /cannot find signature/i],
  ['broken', /./],
] as const)('refuses a %s package', async (flaw, message) => {
  const { content, hash } = publish(flaw);
  await expect(packageOpen(content, hash, key)).rejects.toThrow(message);
});

// A valid signature doesn't help when the hash is not the one asked for. A missing key is refused
// before the archive is even unpacked.
it('refuses another package than the one on offer, and any without a key', async () => {
  const { content, hash } = publish();
  await expect(packageOpen(content, 'other', key)).rejects.toThrow('differs');
  await expect(packageOpen(content, hash, null)).rejects.toThrow('Code signing');
});

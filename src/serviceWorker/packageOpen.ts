import { unzipSync } from 'fflate';
import { base64UrlDecode } from '../shared/other/core/base64';

/** The signature's place in a package. */
const SIGNATURE_FILE = '.codepushrelease';
const ALGORITHM = { name: 'RSASSA-PKCS1-v1_5', hash: 'SHA-256' };

export async function sha256(content: Uint8Array | ArrayBuffer): Promise<string> {
  const digest = new Uint8Array(await crypto.subtle.digest('SHA-256', content as ArrayBuffer));
  return Array.from(digest, (byte) => byte.toString(16).padStart(2, '0')).join('');
}

/** The hash of a package: that of the sorted list of its files, each with its own hash. */
async function packageHash(files: Record<string, Uint8Array>): Promise<string> {
  const lines = await Promise.all(
    Object.entries(files).map(async ([name, content]) => `${name}:${await sha256(content)}`),
  );
  return sha256(new TextEncoder().encode(JSON.stringify(lines.sort())));
}

/** The hash that the token vouches for. */
async function signatureRead(token: string, key: JsonWebKey): Promise<unknown> {
  const [header = '', claims = '', signature = ''] = token.trim().split('.');
  const isSigned = await crypto.subtle.verify(
    ALGORITHM,
    await crypto.subtle.importKey('jwk', key, ALGORITHM, false, ['verify']),
    base64UrlDecode(signature),
    new TextEncoder().encode(`${header}.${claims}`),
  );
  if (!isSigned) throw new Error('Signature verification failed');
  return JSON.parse(new TextDecoder().decode(base64UrlDecode(claims))).contentHash;
}

/** The files of a downloaded package, once it proved to be the expected one and to be signed. */
export async function packageOpen(
  content: Uint8Array,
  hash: string,
  key: JsonWebKey | null,
): Promise<Record<string, Uint8Array>> {
  if (!key) throw new Error('Code signing has no key in this build');
  const { [SIGNATURE_FILE]: signature, ...files } = unzipSync(content, {
    filter: ({ name }) => !name.endsWith('/'),
  });
  if ((await packageHash(files)) !== hash) {
    throw new Error('The package differs from the one on offer');
  }
  if (!signature) throw new Error('Cannot find signature');
  if ((await signatureRead(new TextDecoder().decode(signature), key)) !== hash) {
    throw new Error('Signature verification failed: it belongs to another package');
  }
  return files;
}

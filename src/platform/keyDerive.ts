/** PBKDF2 with HMAC-SHA-1. */
export async function keyDerive(
  password: string,
  salt: string,
  { iterations, bytes }: { iterations: number; bytes: number },
): Promise<Uint8Array> {
  const encoder = new TextEncoder();
  // The key can't be exported and serves only to derive bits.
  const key = await crypto.subtle.importKey('raw', encoder.encode(password), 'PBKDF2', false, [
    'deriveBits',
  ]);
  // Web Crypto counts the length in bits, so 32 bytes are asked for as 256.
  const bits = await crypto.subtle.deriveBits(
    { name: 'PBKDF2', hash: 'SHA-1', salt: encoder.encode(salt), iterations },
    key,
    bytes * 8,
  );
  return new Uint8Array(bits);
}

export function base64Encode(bytes: Uint8Array): string {
  return btoa(String.fromCharCode(...bytes));
}

/** Padding may be missing. Throws on anything that isn't Base64. */
export function base64Decode(text: string): Uint8Array<ArrayBuffer> {
  return Uint8Array.from(atob(text), (character) => character.charCodeAt(0));
}

/** The same for the alphabet that addresses and tokens use. */
export function base64UrlDecode(text: string): Uint8Array<ArrayBuffer> {
  return base64Decode(text.replaceAll('-', '+').replaceAll('_', '/'));
}

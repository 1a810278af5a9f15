const INVISIBLE = /[\u00ad\u061c\u200b\u200e\u200f\u202a-\u202e\u2060-\u2069\ufeff]/g;

/**
 * A text without the signs that nobody sees or types, which are copied from pages and messages. Those
 * that join letters or emoji stay.
 */
export function textVisible(text: string): string {
  return text.replace(INVISIBLE, '').replace(/[\u00a0\u2007\u202f]/g, ' ');
}

/** A name, and all else that says nothing with its outer blanks: keyboards add one after each suggestion. */
export function nameRead(text: string): string {
  return text.trim();
}

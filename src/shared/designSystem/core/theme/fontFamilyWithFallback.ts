const SYSTEM = 'system-ui, -apple-system, Roboto, sans-serif';

/** The app's font, and the system's own until the font has arrived. */
export function fontFamilyWithFallback(family: string): string {
  return family.includes(',') ? family : `"${family}", ${SYSTEM}`;
}

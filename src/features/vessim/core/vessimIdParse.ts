/** The number of a Vessim, as text; null for anything else. */
export function vessimIdParse(text: string): string | null {
  const id = text.trim();
  return /^[1-9]\d*$/.test(id) ? id : null;
}

// Not used yet: for scanned links whose query matters.
/** The query of a scanned text, as it is written there. A broken query gives nothing at all. */
export function extractQueryParams(text: string): Record<string, string> {
  const pairs = (text.split('?')[1] ?? '').split('&').map((pair) => pair.split('='));
  return pairs.every(([key, value]) => key && value) ? Object.fromEntries(pairs) : {};
}

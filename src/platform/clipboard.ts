export function clipboardTextRead(): Promise<string> {
  return navigator.clipboard.readText();
}

/**
 * Rejects when the browser refuses. Browsers know no sensitive clips, so nothing can keep a secret
 * out of the phone's clipboard previews.
 */
export function clipboardTextWrite(
  text: string,
  _options?: { isSensitive?: boolean },
): Promise<void> {
  return navigator.clipboard.writeText(text);
}

/** The address, if the text is a complete one. */
export function urlParse(text: string): URL | undefined {
  try {
    return new URL(text);
  } catch {
    return undefined;
  }
}

/**
 * Puts the scripts' version in brackets after the native one, if there is any.
 */
export function getFormattedVersion(native: string, scripts?: string | null): string {
  return scripts ? `${native} (${scripts})` : native;
}

/** The language codes that the user prefers, in order: "uk", "en". */
export function deviceLanguages(): string[] {
  return navigator.languages.map((tag) => new Intl.Locale(tag).language);
}

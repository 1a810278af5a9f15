/** Browsers read the page aloud, choose its letters and offer to translate it by this. */
export function pageLanguageSet(language: string): void {
  if (typeof document !== 'undefined') document.documentElement.lang = language;
}

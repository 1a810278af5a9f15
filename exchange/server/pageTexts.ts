import type { Phrase } from '../engine/languages';

/**
 * For a page that hears its language from the app's messages: `textsShow(locale)` fills each element
 * with the text that its `data-text` names, and `text(name)` gives one.
 */
export function pageTextsScript(texts: Record<string, Phrase>): string {
  return `const TEXTS = ${JSON.stringify(texts)};
  const text = (name) => TEXTS[name][document.documentElement.lang] ?? TEXTS[name].en;
  const textsShow = (locale) => {
    document.documentElement.lang = locale;
    for (const element of document.querySelectorAll('[data-text]')) {
      element.textContent = text(element.dataset.text);
    }
  };
  textsShow('en');`;
}

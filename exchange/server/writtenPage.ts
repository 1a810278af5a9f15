import type { Language } from '../engine/languages';

export type WebPage = { title: string; body: string };

/** A title and paragraphs. They are HTML, and none of it comes from outside. */
export type WrittenPage = readonly [title: string, ...texts: string[]];

/** One page in each language. */
export type Written = Readonly<Record<Language, WrittenPage>>;

export function writtenPage([title, ...texts]: WrittenPage): WebPage {
  return { title, body: texts.map((text) => `<p>${text}</p>`).join('\n') };
}

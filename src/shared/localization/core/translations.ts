/** Texts by the segments of their keys. */
export type TranslationSet = { [segment: string]: string | TranslationSet };

/**
 * The texts that ship inside the app: the English ones. They are a chunk of their own, fetched
 * beside the start's code. `npx tsx scripts/texts.ts` gathers them.
 */
export async function translationsLoad(): Promise<{ en: TranslationSet }> {
  const texts = await import('../../../../.cache/texts/en.json');
  return { en: texts.default as TranslationSet };
}

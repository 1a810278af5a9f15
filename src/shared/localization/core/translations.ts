import { chunksBringTexts, chunkTextsTake } from '#/platform/chunkTexts';
import { loadUntilThere } from '#/shared/other/core/loadUntilThere';
import { localizationObjectMerge } from '../localizationObjectMerge';

/** Texts by the segments of their keys. */
export type TranslationSet = { [segment: string]: string | TranslationSet };

// The texts that ship inside the app: the English ones. In a release they come with the code that
// names them; the file of all, which `npx tsx scripts/texts.ts` gathers, follows the first screen.
let own: TranslationSet = {};
let isWhole = false;
let onMore: ((texts: TranslationSet) => void) | undefined;
let wholeTell: () => void;
const whole = new Promise<void>((resolve) => {
  wholeTell = resolve;
});

function textsAdd(texts: TranslationSet): void {
  own = localizationObjectMerge(own, texts);
  onMore?.(texts);
}

chunkTextsTake(textsAdd);

async function wholeLoad(): Promise<void> {
  const texts = await import('../../../../.cache/texts/en.json');
  if (isWhole) return;
  isWhole = true;
  textsAdd(texts.default as TranslationSet);
  wholeTell();
}

/** The app's own texts: at least those of all code that has been loaded. */
export async function translationsLoad(): Promise<{ en: TranslationSet }> {
  if (!chunksBringTexts()) await wholeLoad();
  return { en: own };
}

let completing: Promise<void> | undefined;

/** Fetches the texts that no code has brought so far. */
export function translationsComplete(): Promise<void> {
  completing ??= loadUntilThere(wholeLoad);
  return completing;
}

/** All of the app's own texts, once somebody has asked for them. */
export async function translationsWhenWhole(): Promise<TranslationSet> {
  await whole;
  return own;
}

export function translationsAreWhole(): boolean {
  return isWhole;
}

/** Tells the one listener of texts that come after the start. */
export function translationsListen(listener: (texts: TranslationSet) => void): void {
  onMore = listener;
}

// In a release each file of code brings the English texts that it names (`scripts/build/chunkTexts`).

type Texts = { [segment: string]: string | Texts };

const page = globalThis as { __chunks?: unknown; __texts?: Texts[] };

let taker: ((texts: Texts) => void) | undefined;

export function chunksBringTexts(): boolean {
  return page.__chunks !== undefined;
}

/** Called between the arrival of files and the use of their code. */
export function chunkTextsHandOver(): void {
  if (!taker) return;
  for (const texts of page.__texts?.splice(0) ?? []) taker(texts);
}

/** Gives the texts that have come, and from now on all others before their code runs. */
export function chunkTextsTake(take: (texts: Texts) => void): void {
  taker = take;
  chunkTextsHandOver();
}

// Exchanges have words of their own for the sides of a position: "LONG", "hedge-long", "BOTH". The app takes
// them for its own, and whatever is sent names a side as the exchange does, once that was heard. A word that
// nobody understands stays what it is.

/** One position for each market, or the long and the short one of a hedge. */
export type PositionSide = 'one_way' | 'hedge_long' | 'hedge_short';

const SIDES: readonly string[] = ['one_way', 'hedge_long', 'hedge_short'] satisfies PositionSide[];

/** How the exchange spells them, as its positions and orders have told. */
const spelled = new Map<string, string>();

/** "LONG" tells of "SHORT", too. */
function hedgeWord(told: string, word: string): string {
  return told.replace(/long|short/i, (found) => {
    if (found === found.toUpperCase()) return word.toUpperCase();
    return found === found.toLowerCase() ? word : word[0]!.toUpperCase() + word.slice(1);
  });
}

export function positionSideTake(told: string | null | undefined): PositionSide {
  if (!told) return 'one_way';
  // Nothing new: records are also read again once they are the app's own.
  if (SIDES.includes(told)) return told as PositionSide;
  const found = /long|short/i.exec(told)?.[0].toLowerCase();
  if (found) {
    spelled.set('hedge_long', hedgeWord(told, 'long'));
    spelled.set('hedge_short', hedgeWord(told, 'short'));
    return found === 'long' ? 'hedge_long' : 'hedge_short';
  }
  if (!/one|both|net/i.test(told)) return told as PositionSide;
  spelled.set('one_way', told);
  return 'one_way';
}

/** The other way, for all that a request sends: its side in the exchange's own word. */
export function positionSideReturn<Sent extends object | undefined>(sent: Sent): Sent {
  const word = spelled.get((sent as { positionSide?: string } | undefined)?.positionSide ?? '');
  return word ? { ...sent, positionSide: word } : sent;
}

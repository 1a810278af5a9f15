// Exchanges have words of their own for the sides of a position: "LONG", "hedge-long", "BOTH". The app takes
// them for its own, and whatever is sent names a side as the exchange does, once that was heard. A word that
// nobody understands stays what it is.

/** One position for each market, or the long and the short one of a hedge. */
export type PositionSide = 'one_way' | 'hedge_long' | 'hedge_short';

/** How the exchange spells them, as its positions and orders have told. */
const spelled = new Map<unknown, string>();

/** A word for the one tells that for the other, too. */
const HEDGES = [
  ['long', 'short'],
  ['Long', 'Short'],
  ['LONG', 'SHORT'],
] as const;

export function positionSideTake(told: string | null | undefined): PositionSide {
  if (!told) return 'one_way';
  // Nothing new: records are also read again once they are the app's own.
  if (/^(one_way|hedge_(long|short))$/.test(told)) return told as PositionSide;
  for (const [long, short] of HEDGES) {
    const isLong = told.includes(long);
    if (isLong || told.includes(short)) {
      spelled.set('hedge_long', told.replace(short, long));
      spelled.set('hedge_short', told.replace(long, short));
      return isLong ? 'hedge_long' : 'hedge_short';
    }
  }
  if (!/one|both|net/i.test(told)) return told as PositionSide;
  spelled.set('one_way', told);
  return 'one_way';
}

/** The other way, for whatever a request sends. */
export function positionSideReturn<Sent extends object | undefined>(sent: Sent): Sent {
  const word = spelled.get((sent as { positionSide?: string } | undefined)?.positionSide);
  return word ? { ...sent, positionSide: word } : sent;
}

import type { EnumValue } from '#/shared/other/core/EnumValue';
import type { TradeDepthBook, TradeDepthLevel } from './TradeDepthBook';

/** One side of an order book, best price first; the columns are for reading without parsing. */
export type TradeDepthCacheSide = {
  rows: readonly TradeDepthLevel[];
  rowPrice: Float64Array;
  rowAmount: Float64Array;
  /** What the book holds from the best price down to a row, in quote currency. */
  rowTotal: Float64Array;
};

/** An order book as the app holds it. It never changes: an update makes a new one. */
export type TradeDepthCache = {
  asks: TradeDepthCacheSide;
  bids: TradeDepthCacheSide;
  /** The most rows of a side. */
  limit: number;
};

/** A side that is being filled. */
type SideDraft = TradeDepthCacheSide & { rows: TradeDepthLevel[] };
type SideColumns = {
  rows: readonly TradeDepthLevel[];
  rowPrice: ArrayLike<number>;
  rowAmount: ArrayLike<number>;
};

const RowOutcome = {
  Replace: 0,
  Remove: 1,
  InsertNew: 2,
  InsertOld: 3,
} as const;
type RowOutcome = EnumValue<typeof RowOutcome>;

export function tradeDepthCacheMake(book: TradeDepthBook, limit: number): TradeDepthCache {
  const sideMake = (rows: TradeDepthLevel[] = []) => {
    const columns = tradeDepthCacheRowsParse(rows.slice(0, limit));
    const side = sideDraft(limit);
    for (let row = 0; row < columns.rows.length; row += 1) rowAdd(side, columns, row);
    return side;
  };
  return { asks: sideMake(book.asks), bids: sideMake(book.bids), limit };
}

/** Merges changes into a book. A side without changes stays the same object. */
export function tradeDepthCacheUpdate(
  cache: TradeDepthCache,
  { asks, bids }: TradeDepthBook,
): TradeDepthCache {
  const { limit } = cache;
  return {
    asks: asks ? tradeDepthCacheSideUpdate(cache.asks, asks, limit, true) : cache.asks,
    bids: bids ? tradeDepthCacheSideUpdate(cache.bids, bids, limit, false) : cache.bids,
    limit,
  };
}

/** One pass over two sorted lists. */
function tradeDepthCacheSideUpdate(
  old: TradeDepthCacheSide,
  changes: TradeDepthLevel[],
  limit: number,
  isAsk: boolean,
): TradeDepthCacheSide {
  const fresh = tradeDepthCacheRowsParse(changes);
  const side = sideDraft(limit);
  let oldRow = 0;
  let newRow = 0;
  while (side.rows.length < limit && (oldRow < old.rows.length || newRow < fresh.rows.length)) {
    switch (tradeDepthCacheRowUpdate(old, oldRow, fresh, newRow, isAsk)) {
      case RowOutcome.Replace:
        rowAdd(side, fresh, newRow);
        oldRow += 1;
        newRow += 1;
        break;
      case RowOutcome.Remove:
        oldRow += 1;
        newRow += 1;
        break;
      case RowOutcome.InsertOld:
        rowAdd(side, old, oldRow);
        oldRow += 1;
        break;
      case RowOutcome.InsertNew:
        // A level that left before this book knew it.
        if (fresh.rowAmount[newRow] !== 0) rowAdd(side, fresh, newRow);
        newRow += 1;
        break;
    }
  }
  return side;
}

function tradeDepthCacheRowUpdate(
  old: SideColumns,
  oldRow: number,
  fresh: SideColumns,
  newRow: number,
  isAsk: boolean,
): RowOutcome {
  if (newRow >= fresh.rows.length) return RowOutcome.InsertOld;
  if (oldRow >= old.rows.length) return RowOutcome.InsertNew;
  if (old.rows[oldRow]![0] === fresh.rows[newRow]![0]) {
    return fresh.rowAmount[newRow] === 0 ? RowOutcome.Remove : RowOutcome.Replace;
  }
  const isLower = old.rowPrice[oldRow]! < fresh.rowPrice[newRow]!;
  return isLower === isAsk ? RowOutcome.InsertOld : RowOutcome.InsertNew;
}

function tradeDepthCacheRowsParse(rows: TradeDepthLevel[]): SideColumns {
  return {
    rows,
    rowPrice: rows.map(([price]) => Number(price)),
    rowAmount: rows.map(([, amount]) => Number(amount)),
  };
}

function sideDraft(limit: number): SideDraft {
  return {
    rows: [],
    rowPrice: new Float64Array(limit),
    rowAmount: new Float64Array(limit),
    rowTotal: new Float64Array(limit),
  };
}

function rowAdd(side: SideDraft, from: SideColumns, row: number): void {
  const index = side.rows.length;
  const price = from.rowPrice[row]!;
  const amount = from.rowAmount[row]!;
  side.rows.push(from.rows[row]!);
  side.rowPrice[index] = price;
  side.rowAmount[index] = amount;
  side.rowTotal[index] = (side.rowTotal[index - 1] ?? 0) + price * amount;
}

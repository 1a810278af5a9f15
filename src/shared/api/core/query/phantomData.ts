/** Stands for no data yet in the answer of a realtime fetch. */
export function phantomData<Data>(): Data {
  return undefined as Data;
}

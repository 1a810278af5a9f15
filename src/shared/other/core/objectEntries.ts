type Entry<T> = { [K in keyof T & string]-?: [K, T[K]] }[keyof T & string];

/** `Object.entries`, typed by the record's keys and values. */
export function objectEntries<T extends object>(record: T): Entry<T>[] {
  return Object.entries(record) as Entry<T>[];
}

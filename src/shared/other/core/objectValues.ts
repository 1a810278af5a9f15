/** `Object.values`, typed by the record's values. */
export function objectValues<T extends object>(record: T): T[keyof T][] {
  return Object.values(record);
}

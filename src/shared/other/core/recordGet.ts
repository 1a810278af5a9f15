/** An entry of a record by a name that may come from outside: "__proto__" is no entry. */
export function recordGet<Value>(record: Record<string, Value>, key: string): Value | undefined {
  return Object.hasOwn(record, key) ? record[key] : undefined;
}

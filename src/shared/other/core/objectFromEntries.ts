// Not used yet: for records whose keys must keep their type.
/** `Object.fromEntries`, typed by the entries' keys and values. */
export function objectFromEntries<K extends PropertyKey, V>(
  entries: Iterable<readonly [K, V]>,
): Record<K, V> {
  return Object.fromEntries(entries) as Record<K, V>;
}

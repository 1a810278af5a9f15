import { useCallback } from 'react';

/** What the inputs of a form say of texts that can't be read. */
const formFaults = new WeakMap<object, Map<string, string>>();

/** For the input of one field. `key` is what all handles of a form have in common. */
export function useFormFault(key: object, name: string) {
  return useCallback(
    (fault: string | undefined) => {
      const faults = formFaults.get(key) ?? new Map();
      formFaults.set(key, faults);
      if (fault) faults.set(name, fault);
      else faults.delete(name);
    },
    [key, name],
  );
}

/**
 * The messages of the fields that keep a form from being sent, whatever its rules say: "5.5" for a
 * count would pass as an empty one, which may mean "no limit".
 */
export function formFaultsGet(key: object): Record<string, string[]> | undefined {
  const faults = formFaults.get(key);
  if (!faults?.size) return undefined;
  return Object.fromEntries(Array.from(faults, ([name, fault]) => [name, [fault]]));
}

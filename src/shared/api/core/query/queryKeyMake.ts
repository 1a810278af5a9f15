import { hashKey, type QueryKey } from '@tanstack/react-query';

// biome-ignore lint/suspicious/noExplicitAny: any configuration function names a key
export type QueryKeyFunction = (...args: any[]) => unknown;

/** The shortest real name is longer; shorter ones come from a minifier and would share entries. */
const NAME_LENGTH_MIN = 4;

function functionName(fn: QueryKeyFunction) {
  if (fn.name.length < NAME_LENGTH_MIN) {
    throw new Error(`Query key needs a named function, got "${fn.name}"`);
  }
  return fn.name;
}

/** A configuration that takes parameters names them in its key: one currency would show another's data. */
export function queryKeyMake<Params extends unknown[]>(
  fn: (...args: Params) => void,
  ...[params = {}]: Params extends [] ? [] : [params: NonNullable<unknown>]
): QueryKey {
  return [functionName(fn), params];
}

/** Matches every entry of the function, whatever its parameters. */
export function queryKeyMakePartial(fn: QueryKeyFunction): QueryKey {
  return [functionName(fn)];
}

export function queryKeyHash(key: QueryKey): string {
  return hashKey(key);
}

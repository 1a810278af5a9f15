// An unknown figure, `NaN`, doesn't equal itself: the library would take it for a change, for ever.

type Plain = Record<string, unknown>;

function isPlain(value: unknown): value is Plain {
  if (typeof value !== 'object' || value === null) return false;
  const prototype = Object.getPrototypeOf(value);
  return prototype === Object.prototype || prototype === Array.prototype || prototype === null;
}

function share(held: unknown, next: unknown): unknown {
  if (Object.is(held, next)) return held;
  if (!isPlain(held) || !isPlain(next) || Array.isArray(held) !== Array.isArray(next)) return next;
  const names = Object.keys(next);
  const shared = (Array.isArray(next) ? [] : {}) as Plain;
  let isSame = names.length === Object.keys(held).length;
  for (const name of names) {
    shared[name] = share(held[name], next[name]);
    isSame &&= Object.hasOwn(held, name) && Object.is(shared[name], held[name]);
  }
  return isSame ? held : shared;
}

/** What stands in a query as it came. A figure that is unknown isn't there. */
export function queryDataKeep(_held: unknown, next: unknown): unknown {
  return Number.isNaN(next) ? undefined : next;
}

/** The same, made of the parts that a query holds already and that haven't changed. */
export function queryDataShare(held: unknown, next: unknown): unknown {
  return share(held, queryDataKeep(held, next));
}

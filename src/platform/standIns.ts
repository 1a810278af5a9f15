// What the app uses of the language, and Chrome 92, Safari 15.4 or Firefox 115 lack. Every script that
// browsers run by itself begins with this file. `lib` in tsconfig.json keeps out what is newer still, and
// scripts/lint/browsers.grit what else these browsers don't know.

type List = unknown[];
type Test = (value: unknown, index: number, list: List) => unknown;

/**
 * Leaves alone what the browser has itself. `defineProperty` keeps the new names from being
 * enumerable; after a plain assignment, `for...in` over a list would meet them.
 */
function add(target: object, parts: Record<string, unknown>): void {
  for (const [name, value] of Object.entries(parts)) {
    if (name in target) continue;
    Object.defineProperty(target, name, { configurable: true, value, writable: true });
  }
}

function changed(list: List, change: (copy: List) => void): List {
  const copy = [...list];
  change(copy);
  return copy;
}

/**
 * Ends at -1 if nothing passes or the list is empty. `findLast` then reads `list[-1]`, which is
 * undefined.
 */
function lastIndex(list: List, test: Test): number {
  let index = list.length - 1;
  while (index >= 0 && !test(list[index], index, list)) index -= 1;
  return index;
}

/**
 * With 'abc', -1 becomes 2 and gives 'c'. An index beyond either end gives undefined.
 */
function at(this: List | string, index: number): unknown {
  return this[index < 0 ? index + this.length : index];
}

add(Object, {
  hasOwn: (target: object, name: PropertyKey) =>
    Object.getOwnPropertyDescriptor(target, name) !== undefined,
});
add(String.prototype, { at });
add(Array.prototype, {
  at,
  findLast(this: List, test: Test) {
    return this[lastIndex(this, test)];
  },
  findLastIndex(this: List, test: Test) {
    return lastIndex(this, test);
  },
  toReversed(this: List) {
    return changed(this, (copy) => copy.reverse());
  },
  toSorted(this: List, compare?: (a: unknown, b: unknown) => number) {
    return changed(this, (copy) => copy.sort(compare));
  },
  toSpliced(this: List, ...change: [number, number, ...List]) {
    // Spread to keep the number of arguments: `splice(1)` drops everything from 1 on, but
    // `splice(1, undefined)` drops nothing.
    return changed(this, (copy) => copy.splice(...change));
  },
  with(this: List, index: number, value: unknown) {
    return changed(this, (copy) => copy.splice(index, 1, value));
  },
});
add(AbortSignal, {
  // The first signal to abort gives the reason, as a controller aborts only once. `either.signal`
  // as an option then takes the listeners off the others, so that long-lived signals don't gather
  // them.
  any: (signals: AbortSignal[]) => {
    const either = new AbortController();
    for (const signal of signals) {
      const abort = () => either.abort(signal.reason);
      if (signal.aborted) abort();
      else signal.addEventListener('abort', abort, { signal: either.signal });
    }
    return either.signal;
  },
  timeout: (duration: number) => {
    const late = new AbortController();
    // The name of the error lets a caller tell this from an abort without a reason, which is an
    // `AbortError`.
    setTimeout(() => late.abort(new DOMException('Timed out', 'TimeoutError')), duration);
    return late.signal;
  },
});

// The English texts travel with the code that names them, so that a screen has its texts the moment
// it has its code, and waits for no others.
import { require as tsRequire } from 'tsx/cjs/api';

const { textsNest, textsRead } = tsRequire('../texts.ts', import.meta.url);

/** The beginning of a string or template, as far as it could be a key. */
const LITERAL = /["'`]([A-Za-z][\w.-]*)/g;

const idOf = (key) => `text:${key}`;

/** The sorted `keys` that begin with `prefix`. */
function keysFrom(keys, prefix) {
  let first = 0;
  for (let end = keys.length; first < end; ) {
    const middle = (first + end) >> 1;
    if (keys[middle] < prefix) first = middle + 1;
    else end = middle;
  }
  let last = first;
  while (keys[last]?.startsWith(prefix)) last += 1;
  return keys.slice(first, last);
}

/** What a module's code may ask for: a key, its plural forms, all that a computed key can end in. */
function keysNamed(keys, source) {
  const literals = new Set([...source.matchAll(LITERAL)].map(([, literal]) => literal));
  return [...literals].flatMap((literal) =>
    keysFrom(keys, literal).filter(
      // A lone word is far more often a route or a field than the beginning of a key.
      (key) => literal.includes('.') || key === literal || key.startsWith(`${literal}_`),
    ),
  );
}

/**
 * Adds the texts to `modules`, each as a module of its own that those who name it need. A text that
 * no code names has a key that the exchange sends, or one made of parts. If it is a feature's, it
 * comes with the later code that names its neighbours in the file; if not, with `root`.
 */
export function textsAttach(modules, { root, isFirst }, { texts, sources } = textsRead()) {
  const keys = [...texts.keys()].sort();
  const named = [...modules.values()]
    .filter(({ name }) => name.startsWith('src/'))
    .map((module) => [module, keysNamed(keys, module.source)]);
  const known = new Set(named.flatMap(([, own]) => own));

  const unnamedOf = new Map();
  for (const key of keys.filter((each) => !known.has(each))) {
    const file = sources.get(key);
    if (/^features[\\/]/.test(file)) unnamedOf.set(file, [...(unnamedOf.get(file) ?? []), key]);
    else modules.get(root).needs.push(idOf(key));
  }
  for (const [module, own] of named) {
    const files = isFirst(module.id) ? [] : [...new Set(own.map((key) => sources.get(key)))];
    const neighbours = files.flatMap((file) => unnamedOf.get(file) ?? []);
    module.needs.push(...[...own, ...neighbours].map(idOf));
  }
  for (const [key, text] of texts) {
    const id = idOf(key);
    modules.set(id, { id, name: `src/${sources.get(key)}`, key, text, needs: [] });
  }
}

/** The script that hands some texts to the app (`platform/chunkTexts`). */
export function textsWrite(modules) {
  const nested = textsNest(modules.map(({ key, text }) => [key, text]));
  return `(globalThis.__texts??=[]).push(${JSON.stringify(nested)});`;
}

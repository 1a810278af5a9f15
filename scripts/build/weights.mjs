// What the first screen and every later one cost in compressed script, texts included.
import { gzipSync } from 'node:zlib';

const FIRST_SCREEN_LIMIT = 356_000;

export const compressedSize = (text) => gzipSync(text).length;

export const kilobytes = (bytes) => `${Math.round(bytes / 1000)} KB`;

/** Of `[name, script]` pairs, the heaviest first. A package counts as one, as does a file of texts. */
export function largestFind(scripts, count) {
  const byName = new Map();
  for (const [path, script] of scripts) {
    const name = /.*node_modules\/((?:@[^/]+\/)?[^/]+)/.exec(path)?.[1] ?? path;
    byName.set(name, (byName.get(name) ?? '') + script);
  }
  return [...byName]
    .map(([name, script]) => ({ name, bytes: compressedSize(script) }))
    .sort((a, b) => b.bytes - a.bytes)
    .slice(0, count);
}

/** Why the first screen is too heavy, or null. */
export function firstScreenFault({ bytes, largest }) {
  if (bytes <= FIRST_SCREEN_LIMIT) return null;
  return [
    `The first screen loads ${kilobytes(bytes)}, more than ${kilobytes(FIRST_SCREEN_LIMIT)}.`,
    'Reach what it does not show through import(). Its largest modules, each compressed alone:',
    ...largest.map(
      (module) => `${(module.bytes / 1000).toFixed(1).padStart(7)} KB  ${module.name}`,
    ),
  ].join('\n');
}

// What the heaviest screens cost beyond the start, and what the React Compiler skips.
import { readFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { compilerSkips } from './compilerSkips';

type Weight = { name: string; bytes: number };

const AIM = 150_000;
/** Arrives after the first frame of the screen that shows a chart. */
const CHART_LIBRARY = /\/chartLibrary\w*\.ts$/;

const { later }: { later: (Weight & { largest: Weight[] })[] } = JSON.parse(
  readFileSync(join(__dirname, '../.cache/weights.json'), 'utf8'),
);
const screens = later.filter(({ name }) => !CHART_LIBRARY.test(name));
const kilobytes = (bytes: number) => Math.round(bytes / 1000);

console.log('KB of compressed script and texts beyond the first screen:');
for (const { name, bytes, largest } of screens.slice(0, 10)) {
  const parts = largest.map((part) => `${basename(part.name)} ${kilobytes(part.bytes)}`);
  console.log(`${String(kilobytes(bytes)).padStart(5)}  ${basename(name)} (${parts.join(', ')})`);
}
const over = screens.filter(({ bytes }) => bytes > AIM);
console.log(`${over.length} of ${screens.length} are above the aim of ${kilobytes(AIM)} KB`);

const skips = compilerSkips();
console.log(`\nThe React Compiler skips ${skips.length} components and hooks:`);
for (const skip of skips) console.log(`  ${skip}`);

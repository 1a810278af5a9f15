/*
 * Scans the TypeScript sources other than tests and fails with the names of files that both
 * mention one of the HTTP helpers and encode path values themselves.
 */
import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';

/**
 * Four levels up from this folder is src.
 */
const SOURCE = path.join(__dirname, '../../../..');

test('requests encode the values in their paths with fillPath, which refuses ".."', () => {
  const files = readdirSync(SOURCE, { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.tsx?$/.test(file) && !/\.test\.tsx?$/.test(file))
    .filter((file) => {
      const code = readFileSync(path.join(SOURCE, file), 'utf8');
      return /\bhttp(Execute|Read|ReadData)\b/.test(code) && code.includes('encodeURIComponent');
    });
  expect(files).toEqual([]);
});

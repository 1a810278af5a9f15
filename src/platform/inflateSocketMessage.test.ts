/*
 * Checks that text frames pass through unchanged and that zlib, raw deflate and gzip frames all
 * give back the same text.
 */
import { deflateRawSync, deflateSync, gzipSync } from 'node:zlib';
import { inflateSocketMessage, inflateSocketMessageLoad } from './inflateSocketMessage';

const text = JSON.stringify({ method: 'deals.update', params: ['€'.repeat(1000)] });

beforeAll(inflateSocketMessageLoad);

test('text frames are read as they are', () => {
  expect(inflateSocketMessage(text)).toBe(text);
});

test.each([deflateSync, deflateRawSync, gzipSync])('binary frames are inflated', (compress) => {
  // A Buffer may share a larger pool, so the copy's buffer holds this frame alone.
  const frame = Uint8Array.from(compress(text)).buffer;
  expect(inflateSocketMessage(frame)).toBe(text);
});

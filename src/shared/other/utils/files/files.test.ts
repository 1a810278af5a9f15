/** @jest-environment node */
import 'fake-indexeddb/auto';
import { fileCopySave } from '#/platform/fileHandOver';
import { filesDelete } from '#/platform/fileSystem';
import { fileDownload } from './fileDownload';
import { fileGetInfo } from './fileGetInfo';
import { fileMake } from './fileMake';
import { fileSave } from './fileSave';
import { fileWrite } from './fileWrite';

// Mocked so that the tests can read what would have been handed to the user from the recorded
// call.
jest.mock('#/platform/fileHandOver');
jest.mock('#/platform/network');

/**
 * Looks at the latest hand-over. Latin-1 maps each byte to one character, so binary content can be
 * compared as a string without loss.
 */
const saved = () => {
  const copy = jest.mocked(fileCopySave).mock.lastCall![0];
  return { ...copy, bytes: Buffer.from(copy.bytes).toString('latin1') };
};

it('replaces, appends and hands over a text file', async () => {
  const log = fileMake('reports/log.txt');
  // The next write goes over this text, so it must not turn up in the result.
  await fileWrite(log, 'dropped');
  await fileWrite(log, 'one,');
  // Both appends start before either has finished; the content must still hold them in the order
  // of the calls.
  await Promise.all([
    fileWrite(log, 'two,', { append: true }),
    fileWrite(log, 'three', { append: true }),
  ]);

  // 4 bytes of "one,", 4 of "two," and 5 of "three" make 13.
  expect(await fileGetInfo(log)).toMatchObject({ exists: true, size: 13 });
  expect(await fileSave(log)).toBe(true);
  expect(saved()).toEqual({ name: 'log.txt', mimeType: 'text/plain', bytes: 'one,two,three' });
});

it('keeps the bytes of a binary file', async () => {
  const terms = fileMake('terms.pdf', { encoding: 'base64' });
  // The byte 0xff never occurs in UTF-8, so a detour through text would change it and fail the
  // comparison below.
  await fileWrite(terms, btoa('\x00\xff%PDF'));
  await fileSave(terms);
  expect(saved()).toEqual({
    name: 'terms.pdf',
    mimeType: 'application/pdf',
    bytes: '\x00\xff%PDF',
  });
});

it('reports a failure through its result', async () => {
  // Only named, never written, so reading it fails.
  const absent = fileMake('absent.csv');
  expect(await fileSave(absent)).toBe(false);

  const answer = jest.spyOn(globalThis, 'fetch');
  answer.mockResolvedValueOnce(new Response('Not found', { status: 404 }));
  expect(await fileDownload(absent, 'http://localhost/report')).toBeUndefined();
  // The status defaults to 200 here, yet a web page in place of the file has to count as a
  // failure.
  const page = new Response('<html>', { headers: { 'Content-Type': 'text/html' } });
  answer.mockResolvedValueOnce(page);
  expect(await fileDownload(absent, 'http://localhost/report')).toBeUndefined();
  answer.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  expect(await fileDownload(absent, 'http://localhost/report')).toBeUndefined();
  // None of the three failed downloads may leave a file behind.
  expect(await fileGetInfo(absent)).toMatchObject({ exists: false });

  answer.mockResolvedValueOnce(new Response('a,b'));
  expect(await fileDownload(absent, 'http://localhost/report')).toMatchObject({ status: 200 });
  expect(await fileSave(absent)).toBe(true);
  expect(saved()).toEqual({ name: 'absent.csv', mimeType: 'text/csv', bytes: 'a,b' });
});

it('deletes all files but the one that stays', async () => {
  const [log, terms] = [fileMake('log.txt'), fileMake('terms.pdf')];
  for (const file of [log, terms]) await fileWrite(file, 'text');
  await filesDelete({ except: log.uri });
  expect(await fileGetInfo(terms)).toMatchObject({ exists: false });
  expect(await fileGetInfo(log)).toMatchObject({ exists: true });
});

it('hands over what the browser won’t keep', async () => {
  // Makes each IndexedDB write fail, so the content can't be kept there. The append and the save
  // below must still find what was written before.
  jest.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(() => {
    throw new Error('The phone is full');
  });
  const report = fileMake('report.csv');
  await fileWrite(report, 'a,');
  await fileWrite(report, 'b', { append: true });
  expect(await fileSave(report)).toBe(true);
  expect(saved()).toMatchObject({ name: 'report.csv', bytes: 'a,b' });
});

/*
 * Checks the name of a worker's report file: its span of days and its cleaned names.
 */
import { fileNameDays } from '#/shared/other/utils/files/fileNameDays';
import { miningPoolWorkerDownload } from './miningPoolExport';

test('a file names its first and last day, and of names only what can’t lead elsewhere', () => {
  // 15:00 is cut to midnight before 14 days are subtracted.
  const last = new Date('2026-03-27T15:00Z');
  const days = fileNameDays([new Date('2026-03-13T00:00Z'), last]);
  expect(miningPoolWorkerDownload('garage', '../rig №1', last).fileName).toBe(
    `garage_--rig--1_${days}_daily.csv`,
  );
});

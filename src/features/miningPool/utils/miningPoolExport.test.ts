import { miningPoolWorkerDownload } from './miningPoolExport';

test('a file keeps its days as they are, and of names only what can’t lead elsewhere', () => {
  const { fileName } = miningPoolWorkerDownload(
    'garage',
    '../rig №1',
    new Date('2026-03-27T12:00'),
  );
  expect(fileName).toBe('garage_--rig--1_13 Mar 2026-27 Mar 2026_daily.csv');
});

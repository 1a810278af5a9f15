/*
 * Plays the life of packages as chains of pure steps, each taking a state and giving the next, and
 * checks what runs, what is kept to fall back on and which failures are counted. Time is passed in
 * as plain numbers, so no test has to wait.
 */
import {
  type PackageInfo,
  START_TIME,
  UPDATE_STATE_EMPTY,
  type UpdateState,
  updateStateClear,
  updateStateConfirm,
  updateStateFail,
  updateStateInstall,
  updateStateOverdue,
  updateStateStart,
} from './updateState';

const info = (hash: string): PackageInfo => ({
  hash,
  label: hash,
  description: '',
  appVersion: '3',
});

type Step = (state: UpdateState) => UpdateState;

const install =
  (hash: string): Step =>
  (state) =>
    updateStateInstall(state, info(hash));
const start =
  (time: number): Step =>
  (state) =>
    updateStateStart(state, time);
const after = (...steps: Step[]) => steps.reduce((state, step) => step(state), UPDATE_STATE_EMPTY);

/**
 * Exactly START_TIME after a start at 1000, the first moment that counts as another start.
 */
const LATE = 1000 + START_TIME;

it('runs a package from the next start on, and keeps it once its first run is confirmed', () => {
  const firstRun = after(install('a'), start(1000));
  expect(firstRun.running).toMatchObject({ hash: 'a', isFirstRun: true, isConfirmed: false });
  const second = start(LATE)(updateStateConfirm(firstRun));
  expect(second.running).toMatchObject({ hash: 'a', isFirstRun: false });
  // One millisecond later it is still the same start, so the very same object comes back.
  expect(start(LATE + 1)(second)).toBe(second);
});

it('goes back to what ran before when the first run was not confirmed', () => {
  const state = after(install('a'), start(0), updateStateConfirm, install('b'), start(1000));
  expect(start(LATE)(state)).toMatchObject({
    running: { hash: 'a', isFirstRun: false },
    failures: { b: { count: 1, time: LATE } },
  });
  // With no earlier package to return to, null leaves the build's own scripts to run.
  expect(after(install('a'), start(1000), start(LATE)).running).toBeNull();
});

it('leaves a proven package after several starts in a row that had their time and showed no screen', () => {
  const proven = [install('a'), start(0), updateStateConfirm];
  // Starts at 15, 30 and 45 seconds, each just far enough from the last to count separately.
  const closed = [1, 2, 3].map((each) => start(each * START_TIME));
  // None of these was marked overdue, so none is counted as lost.
  expect(after(...proven, ...closed, start(4 * START_TIME)).running?.hash).toBe('a');
  const lost = closed.flatMap((each) => [each, updateStateOverdue]);
  const next = start(4 * START_TIME);
  // The confirmation after the third lost start sets the count back to zero at the next one.
  expect(after(...proven, ...lost, updateStateConfirm, next).running?.hash).toBe('a');
  const left = [...proven, ...lost, next];
  // The start at 60 seconds finds three lost ones and gives the package up. Confirming it had
  // cleared what ran before, so nothing takes its place.
  expect(after(...left)).toMatchObject({ running: null, failures: { a: { count: 1 } } });
  // Tried once more, it works for a while, as before: that doesn't make it a new one.
  expect(after(...left, ...left).failures.a?.count).toBe(2);
});

it('takes pages that open at the same time for one start', () => {
  const state = after(install('a'), start(1000));
  expect(start(1500)(state)).toBe(state);
});

it('goes from a failed package straight to a newer one, with the proven one behind it', () => {
  const state = after(install('a'), start(0), updateStateConfirm, install('b'), start(1000));
  // The unconfirmed "b" is counted as failed and skipped, so "a" and not "b" stands behind "c".
  expect(start(LATE)(install('c')(state))).toMatchObject({
    running: { hash: 'c', isFirstRun: true },
    previous: { hash: 'a' },
    failures: { b: { count: 1 } },
  });
});

it('remembers a package that cannot be read, also after everything was cleared', () => {
  // A file that can't be read counts at once, without waiting for another start.
  const failed = updateStateFail(after(install('a'), start(0)), 5);
  expect(failed.running).toMatchObject({ isFailed: true, isFirstRun: false });
  expect(updateStateClear(failed)).toEqual({
    ...UPDATE_STATE_EMPTY,
    failures: { a: { count: 1, time: 5 } },
  });
});

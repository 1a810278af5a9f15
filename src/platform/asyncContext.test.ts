/*
 * Checks that a context follows work through awaits, failures and `.then`, and that a plain
 * callback has none unless it is bound.
 */
import { contextBind, contextGet, contextRun } from './asyncContext';

const later = () => new Promise<void>((resolve) => setTimeout(resolve));

test('what runs after an await, a failure or within .then belongs to what began it', async () => {
  const seen: unknown[] = [];
  const note = () => seen.push(contextGet());
  const work = async (steps: () => Promise<unknown>) => {
    note();
    try {
      await steps();
    } catch {
      note();
    }
    await later().then(note);
    for (const step of [later, later]) await step();
    return note();
  };
  const fail = () => later().then(() => Promise.reject(new Error()));
  // Both wait at the same time, so their steps take turns; a context that leaked would show up as
  // a wrong letter.
  const both = [contextRun('a', () => work(fail)), contextRun('b', () => work(later))];
  expect(contextGet()).toBeUndefined();
  await Promise.all(both);
  expect(contextGet()).toBeUndefined();
  // The one that fails notes itself at the start, in `catch`, within `.then` and at the end: four
  // times. The other has no failure to catch, so three.
  expect(seen.sort()).toEqual(['a', 'a', 'a', 'a', 'b', 'b', 'b']);
});

test('what others call belongs to nothing, unless it is bound', async () => {
  const calls: [() => unknown, () => unknown][] = [];
  contextRun('a', () => calls.push([contextGet, contextBind(contextGet)]));
  expect(calls[0]?.map((call) => call())).toEqual([undefined, 'a']);
});

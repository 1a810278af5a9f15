/*
 * Checks the order in which the lock and the queue let asynchronous work through, with short
 * sleeps to give timers and promises time to run.
 */
import { promiseQueueMake } from './promiseQueueMake';
import { Semaphore } from './Semaphore';
import { sleep } from './sleep';

it('hands the lock over in order of arrival and lets no newcomer in between', async () => {
  const semaphore = new Semaphore();
  const entered: string[] = [];
  const enter = async (name: string) => {
    await semaphore.enter();
    entered.push(name);
  };
  await enter('first');
  const waiting = [enter('second'), enter('third')];

  semaphore.leave();
  // It comes after the lock was handed on but before `second` has woken, the moment at which it
  // could slip in.
  waiting.push(enter('newcomer'));
  await sleep(5);
  expect(entered).toEqual(['first', 'second']);

  semaphore.leave();
  await sleep(5);
  semaphore.leave();
  await Promise.all(waiting);
  expect(entered).toEqual(['first', 'second', 'third', 'newcomer']);

  // With nobody waiting, this call really frees the lock.
  semaphore.leave();
  expect(semaphore.running).toBe(false);
});

it('runs tasks one after another, also after a failure', async () => {
  const queue = promiseQueueMake();
  const events: string[] = [];
  const slow = queue.run(async () => {
    await sleep(5);
    events.push('slow');
    return 1;
  });
  // It gets the 1 that `slow` returned, hence the message `after 1`.
  const failed = queue.run((previous) => Promise.reject(new Error(`after ${previous}`)));
  const last = queue.run((previous) => {
    events.push('last');
    return previous;
  });

  await expect(failed).rejects.toThrow('after 1');
  expect(await slow).toBe(1);
  // A failed task passes undefined on to its successor, and its error reaches only its own caller.
  expect(await last).toBeUndefined();
  expect(events).toEqual(['slow', 'last']);
});

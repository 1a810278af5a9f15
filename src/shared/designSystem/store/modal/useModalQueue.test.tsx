/*
 * Drives the queue hook with the real modal store and fake time. The prompts present nothing: they
 * log their name and reject, so the log alone shows waiting, order and skipping.
 */
import { act, renderHook } from '@testing-library/react';
import { modalPresent } from './modalPresent';
import { modalDismissAll } from './modalStore';
import { useModalQueue } from './useModalQueue';

function BlockingModal() {
  return null;
}

/** Lets everything that waits for the stack and for earlier prompts go on. */
const settle = () => act(() => jest.advanceTimersByTimeAsync(1000));

beforeEach(() => {
  jest.useFakeTimers();
});
afterEach(() => {
  jest.useRealTimers();
});

test('prompts wait for the modal on screen, then go by priority; a failing one is skipped', async () => {
  const shown: string[] = [];
  const { result, unmount } = renderHook(useModalQueue);
  const add = (name: string, priority: number) =>
    result.current.addToQueue(async () => {
      shown.push(name);
      throw new Error('closed');
    }, priority);

  void modalPresent(BlockingModal);
  add('last', 3);
  add('first', 1);
  // The queue sorts after its wait and the sort is stable, so priorities 3, 1, 1 run as first,
  // second, last.
  add('second', 1);
  await settle();
  expect(shown).toEqual([]);

  modalDismissAll();
  await settle();
  expect(shown).toEqual(['first', 'second', 'last']);

  void modalPresent(BlockingModal);
  add('dropped', 1);
  // Closing empties the queue while its loop still waits for the stack.
  unmount();
  modalDismissAll();
  await settle();
  expect(shown).toHaveLength(3);
});

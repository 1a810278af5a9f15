/*
 * Feeds messages by name into a store with one real subscription and looks at the batches its
 * listener commits. Fake timers hold the delayed commit back until a test runs them, so what
 * happens before and after it can be told apart.
 */
import { captureInit } from '#/shared/capture/core/captureRuntime';
import { SocketBackSimpleSubscription } from '../socketEvent/SocketBackSimpleSubscription';
import { SocketSubscriptionStore } from './SocketSubscriptionStore';

const onException = jest.fn(() => '');

function setUp() {
  const subscription = new SocketBackSimpleSubscription<number>('prices');
  const store = new SocketSubscriptionStore();
  store.delegateAdd(subscription);
  const commits: number[][] = [];
  let kept: number[] = [];
  subscription.onListener({
    onConnect: () => {},
    onMessage: (price) => kept.push(price),
    onCommit: () => {
      // Hands the batch over and starts a new array, so each entry of `commits` is one commit.
      commits.push(kept);
      kept = [];
    },
  });
  return { store, subscription, commits };
}

beforeEach(() => {
  jest.useFakeTimers();
  onException.mockClear();
  captureInit({ onEvent: () => {}, onException, onLog: () => {} });
});

afterEach(() => jest.useRealTimers());

test('a burst of messages is committed once; unknown names are dropped', () => {
  const { store, commits } = setUp();
  store.delegateMessage('prices', 1);
  store.delegateMessage('prices', 2);
  store.delegateMessage('other', 3);
  expect(commits).toEqual([]);
  jest.runAllTimers();
  expect(commits).toEqual([[1, 2]]);
});

test('forbidden commits wait until they are allowed', () => {
  const { store, commits } = setUp();
  store.delegateMessage('prices', 1);
  // Cancels the timer that message 1 started, and message 2 starts none. Both stay pending through
  // `commitAll`, until `commitAllow` applies them at once, without a timer.
  store.commitForbid();
  store.delegateMessage('prices', 2);
  jest.runAllTimers();
  store.commitAll();
  expect(commits).toEqual([]);
  store.commitAllow();
  expect(commits).toEqual([[1, 2]]);
});

test('a listener that fails is reported and keeps nothing from the others', () => {
  const { store, subscription, commits } = setUp();
  const failing = () => {
    throw new Error('broken');
  };
  // A Set keeps the order of insertion: taking the working listener out and adding it again puts
  // the failing one first.
  const listeners = [...subscription.listeners];
  subscription.listeners.clear();
  subscription.onListener({ onConnect: () => {}, onMessage: failing, onCommit: failing });
  for (const listener of listeners) subscription.onListener(listener);

  store.delegateMessage('prices', 1);
  jest.runAllTimers();
  expect(commits).toEqual([[1]]);
  // Once for the message and once for the commit.
  expect(onException).toHaveBeenCalledTimes(2);
});

/*
 * Follows modals from presentation to removal against the real store, without rendering anything.
 * Each test answers through the props kept in the store's entry, then moves fake time over the
 * closing delay, because the result settles at once while the entry stays until the timer fires.
 */
import { ModalClosedError } from '../../core/modal/ModalClosedError';
import { MODAL_CLOSE_DURATION } from '../../core/modal/modalConstants';
import { modalPresentWithHandle } from './modalPresent';
import { modalDismissAll, modalIsAnyPresented, modalStore } from './modalStore';
import type { ModalProps } from './modalTypes';

type Answer = ModalProps<undefined, string>;

function AnswerModal(_props: Answer) {
  return null;
}

/** Presents a modal and gives its handle with the properties that the modal received. */
function present() {
  const handle = modalPresentWithHandle(AnswerModal);
  // The entry is added synchronously, so the last one in the stack belongs to the handle just
  // made.
  const props = modalStore.getState().modals.at(-1)?.element.props as Answer;
  return { ...handle, props };
}

beforeEach(() => {
  jest.useFakeTimers();
});
afterEach(() => {
  // Dismissing first starts the closing timers, which must run before real timers return;
  // otherwise entries would stay in the shared store for the next test.
  modalDismissAll();
  jest.runAllTimers();
  jest.useRealTimers();
});

test('the answer is known at once, the modal is gone when it has left the screen', async () => {
  const { getResult, waitUntilDismissed, props } = present();
  const gone = jest.fn();
  void waitUntilDismissed().then(gone);

  props.onResolve('first');
  // Ignored: the first answer has already settled the modal.
  props.onReject(new Error('too late'));
  await expect(getResult()).resolves.toBe('first');

  await jest.advanceTimersByTimeAsync(MODAL_CLOSE_DURATION - 1);
  expect([modalIsAnyPresented(), gone.mock.calls.length]).toEqual([true, 0]);
  await jest.advanceTimersByTimeAsync(1);
  expect([modalIsAnyPresented(), gone.mock.calls.length]).toEqual([false, 1]);
});

test('a rejection carries what the modal gave, or says that the modal was closed', async () => {
  const failure = new Error('server');
  const [failing, closing, dismissed] = [present(), present(), present()];
  failing.props.onReject(failure);
  closing.props.onReject();
  // Only the third modal is still unanswered, so this leaves the first two results as they are.
  modalDismissAll();

  await expect(failing.getResult()).rejects.toBe(failure);
  await expect(closing.getResult()).rejects.toBeInstanceOf(ModalClosedError);
  await expect(dismissed.getResult()).rejects.toBeInstanceOf(ModalClosedError);
  await jest.advanceTimersByTimeAsync(MODAL_CLOSE_DURATION);
  await dismissed.waitUntilDismissed();
});

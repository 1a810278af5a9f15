/*
 * Tests sheets through the real provider and store, with fake timers and a price text that stands
 * for the screen beneath. Each test presents a modal by promise, acts as the user would, lets the
 * closing time pass, and then looks at the DOM and at how often the promise was rejected. Whether
 * something can be used is read from an inert ancestor, as fireEvent would reach it even so. The
 * last tests replace the HTTP runtime to hold, answer or spoil a payment.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { useState } from 'react';
import { Text } from 'react-native';
import { createStore } from 'zustand/vanilla';
import '#/platform/pressRule';
import { useAction } from '#/shared/action/useAction';
import { apiRuntimeReplace } from '#/shared/api/core/http/apiRuntime';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { promiseMake } from '#/shared/other/core/promiseMake';
import { ModalClosedError } from '../../core/modal/ModalClosedError';
import { MODAL_CLOSE_DURATION } from '../../core/modal/modalConstants';
import { useStore } from '../../core/modal/useStore';
import { modalLazy } from '../../store/modal/modalLazy';
import { modalPresent } from '../../store/modal/modalPresent';
import { modalDismissAll, modalIsAnyPresented, modalsSetAside } from '../../store/modal/modalStore';
import type { ModalOptions, ModalProps } from '../../store/modal/modalTypes';
import { TouchPause } from '../pressable/useTouchPause';
import { toastStore } from '../toast/toastStore';
import { Modal } from './Modal';
import { ModalProvider } from './ModalProvider';

// The automatic mock lets a test count reported errors without sending them.
jest.mock('#/shared/capture/core/captureRuntime');

/**
 * Lives outside the tests, so its value carries over from one to the next. Only the freezing test
 * reads it, and expects to start from 1.
 */
const price = createStore(() => 1);

function Price() {
  return <Text testID="price">{useStore(price)}</Text>;
}

/**
 * The count is local state shown in the title, so "Lower 1" proves that the same instance stayed
 * mounted; a remounted one would say "Lower 0".
 */
function NamedModal({ payload, onReject }: ModalProps<string>) {
  const [count, setCount] = useState(0);
  const title = `${payload} ${count}`;
  return (
    <Modal onClose={onReject} testID={payload}>
      <Modal.Title onPress={() => setCount(count + 1)}>{title}</Modal.Title>
      <Modal.ButtonClose />
    </Modal>
  );
}

/**
 * The sheet has no way to resolve, so each close arrives as a rejection, which the returned mock
 * counts.
 */
const present = (name: string, options?: ModalOptions) => {
  const closed = jest.fn();
  act(() => void modalPresent(NamedModal, name, options).catch(closed));
  return closed;
};
/**
 * The async form also lets promise callbacks run between timers, which the mocks that count
 * rejections need.
 */
const leave = () => act(() => jest.advanceTimersByTimeAsync(MODAL_CLOSE_DURATION));
const pressEscape = () => fireEvent.keyDown(window, { key: 'Escape' });

// The clock is faked before the render, so that timers started by the provider obey it too.
beforeEach(() => {
  jest.useFakeTimers();
  render(
    <ModalProvider>
      <Price />
    </ModalProvider>,
  );
});
// Sheets left open would reach into the next test. Their closing has to run on the fake clock, so
// real timers return last.
afterEach(async () => {
  modalDismissAll();
  await leave();
  jest.useRealTimers();
});

test('the back key closes the topmost sheet only, and the one beneath keeps its state', async () => {
  const lowerClosed = present('Lower');
  fireEvent.click(screen.getByText('Lower 0'));
  const upperClosed = present('Upper');

  pressEscape();
  await leave();
  expect(upperClosed).toHaveBeenCalledTimes(1);
  expect(lowerClosed).not.toHaveBeenCalled();
  expect(screen.queryByTestId('Upper')).toBeNull();
  expect(screen.getByText('Lower 1')).toBeTruthy();

  // getByTestId throws on two matches, so this also shows that the upper sheet's button has left
  // the tree.
  fireEvent.click(screen.getByTestId('ModalClose'));
  await leave();
  expect(lowerClosed).toHaveBeenCalledTimes(1);
  expect(modalIsAnyPresented()).toBe(false);
});

test('sheets that are set aside leave the screen to use, and come back as they were to who set them aside', async () => {
  const isUsable = (text: string | HTMLElement) =>
    (typeof text === 'string' ? screen.getByText(text) : text).closest('[inert]') === null;
  const price = screen.getByTestId('price');
  // Each call gives a handle for the sheets set aside by that call, so the first and second
  // handles can be used in either order.
  const asideGet = () => {
    let aside: ReturnType<typeof modalsSetAside>;
    act(() => {
      aside = modalsSetAside();
    });
    return aside!;
  };
  const closed = present('First');
  fireEvent.click(screen.getByText('First 0'));
  const first = asideGet();
  expect([isUsable(price), isUsable('First 1')]).toEqual([true, false]);
  // Escape must not reach a sheet that is set aside: the count of 0 further down would otherwise
  // be 1.
  pressEscape();
  await leave();

  present('Second');
  const second = asideGet();
  // Brings back only the second sheet; the first stays inert until its own handle is used.
  act(second.bringBack);
  expect([isUsable('First 1'), isUsable('Second 0')]).toEqual([false, true]);
  act(second.dismiss);
  await leave();
  expect([isUsable(price), closed.mock.calls.length]).toEqual([true, 0]);

  act(first.bringBack);
  expect([isUsable(price), isUsable('First 1')]).toEqual([false, true]);
});

test('what lies above the lock screen can’t be set aside, since the lock waits for its answer', () => {
  present('Above', { showOverPin: true });
  act(() => void modalsSetAside());
  expect(screen.getByText('Above 0').closest('[inert]')).toBeNull();
});

test('the second tap of a double tap does nothing in the sheet that the first one opened', async () => {
  // user-event waits between its steps, which would hang on a fake clock unless it can advance it.
  const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
  const closed = present('Double');
  // Unlike fireEvent, user-event refuses an element whose pointer-events are none, so the
  // rejection itself shows that the new sheet takes no press yet.
  await expect(user.click(screen.getByTestId('ModalBackdrop'))).rejects.toThrow('pointer-events');

  await act(() => jest.advanceTimersByTimeAsync(TouchPause.Moving + 50));
  await user.click(screen.getByTestId('ModalBackdrop'));
  await leave();
  expect(closed).toHaveBeenCalledTimes(1);
});

test.each([
  ['a press has closed it', true],
  ['it has closed by itself', false],
])('300 ms after %s, what lay beneath a sheet takes presses: %s', async (_, isPressed) => {
  present('Closing');
  const button = screen.getByTestId('ModalClose');
  if (isPressed) {
    fireEvent.pointerDown(button);
    fireEvent.click(button);
  } else {
    // No press comes before this close, so the user may still be about to tap the sheet; what lies
    // beneath is expected to be held back longer.
    act(() => modalDismissAll());
  }
  await act(() => jest.advanceTimersByTimeAsync(300));
  const beneath = screen.getByTestId('price');
  // Either mark, on the text or on an ancestor, counts as not taking presses.
  expect(beneath.closest('[inert],[data-touch-pause]') === null).toBe(isPressed);
});

test('content beneath a sheet is frozen until the sheet goes, unless the sheet lets it live', async () => {
  const text = () => screen.getByTestId('price').textContent;
  present('Freezing');
  act(() => price.setState(2, true));
  expect(text()).toBe('1');

  act(() => modalDismissAll());
  // Checked before the closing time has passed: the content thaws as soon as the sheet begins to
  // go.
  expect(text()).toBe('2');
  await leave();

  present('Live', { disableFreeze: true });
  act(() => price.setState(3, true));
  expect(text()).toBe('3');
});

describe('a modal whose code has to come first', () => {
  function lazyMake() {
    // The loader reads this variable when it is called, so each opening can be given a promise of
    // its own, settled by the test.
    let code = promiseMake<typeof NamedModal>();
    const Lazy = modalLazy(() => code.value);
    const open = () => {
      const closed = jest.fn();
      // Has to come before the modal is presented, or the loader would get the promise of the
      // opening before.
      code = promiseMake();
      act(() => void modalPresent(Lazy, 'Lazy').catch(closed));
      return { closed, code };
    };
    return open;
  }

  test('takes the screen from the press on, and stays away if the user has gone back', async () => {
    const { closed, code } = lazyMake()();
    expect(screen.getByTestId('price').closest('[inert]')).not.toBeNull();
    pressEscape();
    await act(async () => code.resolve(NamedModal));
    expect(screen.queryByTestId('Lazy')).toBeNull();
    expect(closed).toHaveBeenCalledTimes(1);
  });

  test('says so when it fails to come, and is asked for anew by the next press', async () => {
    const open = lazyMake();
    const failing = open();
    await act(async () => failing.code.reject(new Error('No network')));
    await leave();
    expect(toastStore.getState().toast?.type).toBe('error');
    expect([failing.closed.mock.calls.length, modalIsAnyPresented()]).toEqual([1, false]);

    // A rejected promise stays rejected, so the sheet can only appear here if the loader is called
    // a second time.
    const { code } = open();
    await act(async () => code.resolve(NamedModal));
    expect(screen.getByText('Lazy 0')).toBeTruthy();
  });
});

type Payment = { id: string; fee: { amount: string } };

/** Pays once it is pressed, and then shows what was paid. */
function PaymentModal({ payload, onReject }: ModalProps<Payment | null>) {
  // The payload is only the starting value; after that the answer of the request decides what is
  // drawn. A payment without a fee makes the render throw.
  const [payment, setPayment] = useState(payload);
  const pay = useAction(() => httpExecute({ method: 'POST', url: { path: '/v2/pay' } }), {
    onDone: (paid) => setPayment(paid as Payment),
  });
  return (
    <Modal onClose={onReject}>
      <Modal.Text onPress={pay.run}>{payment ? payment.fee.amount : 'Pay'}</Modal.Text>
      <Modal.ButtonClose />
    </Modal>
  );
}

/**
 * The cast hides the missing fee from the type checker, so that reading its amount fails while
 * drawing.
 */
const withoutFee = { id: '7' } as Payment;
const open = (payment: Payment | null) => {
  const closed = jest.fn();
  fireEvent.click(screen.getByTestId('price'));
  act(() => void modalPresent(PaymentModal, payment).catch(closed));
  return closed;
};

test('a sheet can’t be left while its request runs, which isn’t sent again', async () => {
  // Left unsettled, this keeps the request running while each way of closing is tried.
  const answer = promiseMake<Payment>();
  const onHttpRequest = jest.fn(() => answer.value);
  apiRuntimeReplace({ onHttpRequest } as never);
  const closed = open(null);
  const pay = screen.getByText('Pay');
  fireEvent.click(pay);
  fireEvent.click(pay);
  pressEscape();
  // While the sheet can't be closed, its backdrop is given no press handler, and can't be found as
  // a button.
  expect(screen.queryByTestId('ModalBackdrop')).toBeNull();
  fireEvent.click(screen.getByTestId('ModalClose'));
  await leave();
  expect([closed.mock.calls.length, onHttpRequest.mock.calls.length]).toEqual([0, 1]);

  await act(async () => answer.resolve({ id: '8', fee: { amount: '0.5' } }));
  expect(screen.getByText('0.5')).toBeTruthy();
  pressEscape();
  await leave();
  expect(closed).toHaveBeenCalledTimes(1);
});

describe('a sheet that can’t be drawn', () => {
  // React logs errors that a boundary catches, which would flood the output of these tests.
  beforeEach(() => void jest.spyOn(console, 'error').mockImplementation());

  test('leaves the app standing, and ends as one that was closed', async () => {
    const closed = open(withoutFee);
    expect(await screen.findByText('This can’t be shown')).toBeTruthy();
    expect(captureException).toHaveBeenCalledTimes(1);
    fireEvent.click(screen.getByTestId('ModalClose'));
    await leave();
    // One call with one argument: the presenter sees an ordinary close, not the error thrown while
    // drawing.
    expect(closed.mock.calls).toEqual([[expect.any(ModalClosedError)]]);
    expect(screen.getByTestId('price').closest('[inert]')).toBeNull();
  });

  test('says that an action has gone through', async () => {
    apiRuntimeReplace({ onHttpRequest: async () => withoutFee } as never);
    // Starting from null, the sheet draws well at first and fails only once the answer is in, so
    // the message must tell the user that the payment was made.
    open(null);
    fireEvent.click(screen.getByText('Pay'));
    expect(await screen.findByText('This went through')).toBeTruthy();
  });
});

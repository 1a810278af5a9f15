import { act, fireEvent, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { useState } from 'react';
import { Text } from 'react-native';
import { createStore } from 'zustand/vanilla';
import { MODAL_CLOSE_DURATION } from '../../core/modal/modalConstants';
import { useStore } from '../../core/modal/useStore';
import { modalPresent } from '../../store/modal/modalPresent';
import { modalDismissAll, modalIsAnyPresented } from '../../store/modal/modalStore';
import type { ModalOptions, ModalProps } from '../../store/modal/modalTypes';
import { Modal } from './Modal';
import { ModalProvider } from './ModalProvider';
import { OVERLAY_OPEN_DURATION } from './sheetMotion';

const price = createStore(() => 1);

function Price() {
  return <Text testID="price">{useStore(price)}</Text>;
}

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

const present = (name: string, options?: ModalOptions) => {
  const closed = jest.fn();
  act(() => void modalPresent(NamedModal, name, options).catch(closed));
  return closed;
};
const leave = () => act(() => jest.advanceTimersByTimeAsync(MODAL_CLOSE_DURATION));
const pressEscape = () => fireEvent.keyDown(window, { key: 'Escape' });

beforeEach(() => {
  jest.useFakeTimers();
  render(
    <ModalProvider>
      <Price />
    </ModalProvider>,
  );
});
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

  fireEvent.click(screen.getByTestId('ModalClose'));
  await leave();
  expect(lowerClosed).toHaveBeenCalledTimes(1);
  expect(modalIsAnyPresented()).toBe(false);
});

test('the second tap of a double tap does nothing in the sheet that the first one opened', async () => {
  const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
  const closed = present('Double');
  await expect(user.click(screen.getByTestId('ModalBackdrop'))).rejects.toThrow('pointer-events');

  await act(() => jest.advanceTimersByTimeAsync(OVERLAY_OPEN_DURATION));
  await user.click(screen.getByTestId('ModalBackdrop'));
  await leave();
  expect(closed).toHaveBeenCalledTimes(1);
});

test('content beneath a sheet is frozen until the sheet goes, unless the sheet lets it live', async () => {
  const text = () => screen.getByTestId('price').textContent;
  present('Freezing');
  act(() => price.setState(2, true));
  expect(text()).toBe('1');

  act(() => modalDismissAll());
  expect(text()).toBe('2');
  await leave();

  present('Live', { disableFreeze: true });
  act(() => price.setState(3, true));
  expect(text()).toBe('3');
});

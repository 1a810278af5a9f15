import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { backButtonPress } from '#/platform/backButton';
import { ModalClosedError } from '#/shared/designSystem/core/modal/ModalClosedError';
import { Geetest } from './Geetest';

jest.mock('../query/queryFetch', () => ({ queryFetch: () => new Promise(() => {}) }));

test.each([
  ['its button', () => userEvent.click(screen.getByTestId('GeetestCancel'))],
  ['Back', backButtonPress],
])('a puzzle cancelled by %s ends as a dismissed modal does', async (_, cancel) => {
  const onReject = jest.fn();
  render(<Geetest onReject={onReject} onResolve={jest.fn()} />);
  await cancel();
  expect(onReject).toHaveBeenCalledWith(expect.any(ModalClosedError));
});

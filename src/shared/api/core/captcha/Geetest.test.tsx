import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { ModalClosedError } from '#/shared/designSystem/core/modal/ModalClosedError';
import { Geetest } from './Geetest';

jest.mock('../query/queryFetch', () => ({ queryFetch: () => new Promise(() => {}) }));

test('a cancelled puzzle ends as a dismissed modal does', async () => {
  const onReject = jest.fn();
  render(<Geetest onReject={onReject} onResolve={jest.fn()} />);
  await userEvent.click(screen.getByTestId('GeetestCancel'));
  expect(onReject).toHaveBeenCalledWith(expect.any(ModalClosedError));
});

/*
 * Checks how the margin and futures flags together decide whether the leverage row is absent,
 * disabled or usable, judged by whether a click presents a modal.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { modalPresent } from '#/shared/designSystem/store/modal/modalPresent';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { LeverageField } from './LeverageField';

jest.mock('#/shared/other/features/useAppFeatures', () => ({ useAppFeatures: jest.fn() }));
jest.mock('#/shared/api/core/query/useQuery', () => ({ useQuery: () => ({ data: 10 }) }));
jest.mock('#/shared/designSystem/store/modal/modalPresent', () => ({
  modalPresent: jest.fn(async () => {}),
}));

// The middle case matters most: one hidden feature doesn't hide the row while the other is merely
// disabled.
it.each([
  ['hidden', 'hidden', 'absent'],
  ['hidden', 'disabled', 'disabled'],
  ['disabled', 'enabled', 'usable'],
])('with margin %s and futures %s the leverage is %s', (margin, futures, expected) => {
  // The mock is shared by the cases, so calls left from an earlier one would count as presses
  // here.
  jest.mocked(modalPresent).mockClear();
  jest.mocked(useAppFeatures).mockReturnValue({ margin, futures } as never);
  render(<LeverageField />);
  const row = screen.queryByTestId('AccountLeverage');
  if (row) fireEvent.click(row);
  const presses = jest.mocked(modalPresent).mock.calls.length;
  expect(row ? (presses ? 'usable' : 'disabled') : 'absent').toBe(expected);
});

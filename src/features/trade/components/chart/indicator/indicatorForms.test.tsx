/*
 * Drives the Bollinger form through its buttons and text box, and compares what the chart is told
 * with what the store keeps. The steps build on each other, from the default 20 onwards.
 */
import { act, fireEvent, render, screen, within } from '@testing-library/react';
import { chartStore, chartStoreActions } from '../../../core/store/chartStore';
import { BOLLForm } from './indicatorForms';

const onChange = jest.fn();
const period = () => within(screen.getByTestId('length.value'));
const shown = () => (period().getByRole('textbox') as HTMLInputElement).value;
const stored = () => chartStore.getState().indicatorSettings.boll?.length.value;

test('steps and typed values reach the chart at once and are kept while they are valid', () => {
  render(<BOLLForm onChange={onChange} />);
  fireEvent.click(period().getByTestId('Increment'));
  expect(stored()).toBe('21');
  // The second argument holds the studies.
  expect(onChange.mock.lastCall[1][0].inputs[0]).toEqual({ id: 'in_0', value: 21 });

  fireEvent.change(period().getByRole('textbox'), { target: { value: '2' } });
  // From 2 the first press gives 1; the button is then disabled.
  for (let press = 0; press < 3; press++) fireEvent.click(period().getByTestId('Decrement'));
  expect([shown(), stored()]).toEqual(['1', '1']);

  // Empty text reaches onChange as 0, but the store keeps '1'.
  fireEvent.change(period().getByRole('textbox'), { target: { value: '' } });
  expect(onChange.mock.lastCall[1][0].inputs[0]).toEqual({ id: 'in_0', value: 0 });
  expect(stored()).toBe('1');

  act(() => chartStoreActions().resetSettings('boll'));
  expect(shown()).toBe('20');
});

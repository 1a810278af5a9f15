/*
 * Checks how rows answer presses and how they present a selection, by rendering them and clicking
 * on their text or on the element with their `testID`. The handlers are mocks, so the props stay
 * as first rendered between clicks.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { RatioField } from './RatioField';
import { Row } from './Row';
import { RowToggle } from './RowToggle';

test('a press on a setting changes it once, wherever it lands', () => {
  const onValueChange = jest.fn();
  render(<RowToggle onValueChange={onValueChange} testID="Alerts" title="Alerts" value />);
  fireEvent.click(screen.getByText('Alerts'));
  // The exact list of calls matters: a click handled by both the toggle and the row would add a
  // second entry.
  expect(onValueChange.mock.calls).toEqual([[false]]);
  fireEvent.click(screen.getByTestId('Alerts'));
  // Again `false`, not `true`, since nothing has passed a new `value` after the first click.
  expect(onValueChange.mock.calls).toEqual([[false], [false]]);
});

test('a press on an entry of a list selects it once, wherever it lands', () => {
  const onPress = jest.fn();
  render(<RatioField isSelected={false} onPress={onPress} testID="English" text="English" />);
  fireEvent.click(screen.getByText('English'));
  fireEvent.click(screen.getByTestId('English'));
  expect(onPress).toHaveBeenCalledTimes(2);
});

test('of several rows, the chosen one says that it is', () => {
  const row = (name: string, isSelected: boolean) => (
    <Row isSelected={isSelected} key={name} onPress={jest.fn()}>
      <Row.Title>{name}</Row.Title>
    </Row>
  );
  render([row('Tron', true), row('Ethereum', false)]);
  // `getByRole` throws when several elements match, so this also proves that just one row is
  // checked.
  expect(screen.getByRole('radio', { checked: true }).textContent).toBe('Tron');
  expect(screen.getByRole('radio', { checked: false }).textContent).toBe('Ethereum');
});

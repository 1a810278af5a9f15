/*
 * Joins a title and a toggle in one pressable row, where the row's press and the toggle both
 * report through `onValueChange`. The value stays with the caller: a press only reports the
 * opposite of the `value` last passed in.
 */
import { Toggle, type ToggleProps } from '../control/Toggle';
import { Row, type RowProps } from './Row';

type RowToggleProps = Omit<RowProps, 'children' | 'onPress'> &
  Pick<ToggleProps, 'value' | 'onValueChange' | 'loading'> & { title: string };

/** A setting that is on or off; a press anywhere on the row changes it. */
export function RowToggle({
  disabled,
  loading = false,
  title,
  value,
  onValueChange,
  testID,
  ...props
}: RowToggleProps) {
  // The toggle carries the label and the `testID`, so the row itself is no accessible element.
  // Loading disables the row's press, while the toggle is told of it apart from being disabled.
  return (
    <Row
      {...props}
      accessible={false}
      disabled={disabled || loading}
      onPress={() => onValueChange?.(!value)}
    >
      <Row.Item position="start">
        <Row.Title color="textHead">{title}</Row.Title>
      </Row.Item>
      <Row.Item position="end">
        <Toggle
          accessibilityLabel={title}
          enabled={!disabled}
          loading={loading}
          onValueChange={onValueChange}
          size="l"
          testID={testID}
          value={value}
        />
      </Row.Item>
    </Row>
  );
}

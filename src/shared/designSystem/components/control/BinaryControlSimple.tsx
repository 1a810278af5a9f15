/*
 * Assembles a control and its texts from the parts that the given `Control` carries. `size` and
 * `style` go to the container, which shares the size with the control through context; the
 * remaining props go to the control itself.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import type { BinaryControlSize } from './binaryControlSize';
import type { Checkbox, CheckboxProps } from './Checkbox';
import type { Radio } from './Radio';
import type { Toggle, ToggleProps } from './Toggle';

type BinaryControlSimpleProps = Omit<CheckboxProps & ToggleProps, 'size' | 'style'> & {
  Control: typeof Checkbox | typeof Radio | typeof Toggle;
  size?: BinaryControlSize;
  style?: StyleProp<ViewStyle>;
  text?: string;
  title?: string;
};

/** Any two-state control with its texts beside it. */
export function BinaryControlSimple({
  Control,
  size,
  style,
  text,
  title,
  ...props
}: BinaryControlSimpleProps) {
  // Only `undefined` leaves a text out: an empty string still renders its element.
  return (
    <Control.Container size={size} style={style}>
      <Control {...props} />
      <Control.Content>
        {title !== undefined && <Control.Title>{title}</Control.Title>}
        {text !== undefined && <Control.Text>{text}</Control.Text>}
      </Control.Content>
    </Control.Container>
  );
}

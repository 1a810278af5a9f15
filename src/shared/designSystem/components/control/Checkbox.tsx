/*
 * Draws a box with a tick inside the shared touch target. Inside a container the size comes from
 * its context, otherwise from the checkbox's own prop. The target is widened by padding that an
 * equal negative margin takes back, so the layout sees only the box.
 */
import Check from 'lucide-react-native/icons/check';
import { createContext, use } from 'react';
import { View, type ViewStyle } from 'react-native';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { Icon } from '../icon/Icon';
import { BinaryControlPressable } from './BinaryControlPressable';
import {
  type BinaryControlContextValue,
  binaryControlLineStyle,
  binaryControlParts,
} from './binaryControlParts';
import type { BinaryControlProps } from './binaryControlProps';
import {
  type BinaryControlSize,
  binaryControlBoxSize,
  checkboxBoxStyle,
} from './binaryControlSize';

export type CheckboxProps = BinaryControlProps & { valid?: boolean };

/**
 * Null outside a container. It is exported so that a wrapper such as `CheckboxOfField` can report
 * its error text to the container.
 */
export const CheckboxContext = createContext<BinaryControlContextValue | null>(null);

/** What assistive tools find of the control is at least this wide and high. */
const TARGET_MIN = 24;

/** Makes the control larger than its box without moving either. */
function targetStyle(size: BinaryControlSize, isBesideText: boolean): ViewStyle {
  // A box of 16, for example, gets a padding of 4 on each side to reach 24, and a margin of -4.
  const padding = (TARGET_MIN - binaryControlBoxSize(size)) / 2;
  // This style comes after the line style in the shared pressable and replaces its `marginTop`, so
  // the offset that aligns the box with the text has to be added in again.
  const top = isBesideText ? binaryControlLineStyle(size).marginTop : 0;
  return { margin: -padding, marginTop: top - padding, padding };
}

function CheckboxControl({ size: ownSize = 'm', style, valid = true, ...props }: CheckboxProps) {
  const container = use(CheckboxContext);
  const styles = useStyles(sheet);
  const size = container?.size ?? ownSize;
  // Read without being taken out of `props`, because the pressable needs both as well.
  const { enabled = true, value } = props;
  return (
    <BinaryControlPressable
      {...props}
      container={container}
      isInvalid={!valid}
      role="checkbox"
      style={[targetStyle(size, container !== null), style]}
    >
      <View
        style={[
          checkboxBoxStyle(size),
          styles.box,
          !valid && styles.invalid,
          value && styles.checked,
          !enabled && styles.disabled,
        ]}
      >
        {value && <Icon color="accentWhite" Icon={Check} size={binaryControlBoxSize(size) - 4} />}
      </View>
    </BinaryControlPressable>
  );
}

export const checkboxParts = binaryControlParts('Checkbox', CheckboxContext);

export const Checkbox = Object.assign(CheckboxControl, checkboxParts);

/**
 * Applied in this order, so a checked box is blue even while it is invalid.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  box: { borderColor: color.borderHover },
  invalid: { borderColor: color.conditionError },
  checked: { borderColor: color.accentBlue, backgroundColor: color.accentBlue },
  disabled: { opacity: 0.4 },
}));

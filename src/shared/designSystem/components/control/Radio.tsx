/*
 * Draws a ring with a dot inside the shared touch target, which handles the press and reports the
 * new value. A single radio knows nothing of its neighbours: whoever owns the group passes each
 * one its `value`.
 */
import { createContext, use } from 'react';
import { View } from 'react-native';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { BinaryControlPressable } from './BinaryControlPressable';
import { type BinaryControlContextValue, binaryControlParts } from './binaryControlParts';
import type { BinaryControlProps } from './binaryControlProps';
import { binaryControlBoxSize, radioBoxStyle } from './binaryControlSize';

type RadioProps = BinaryControlProps;

/**
 * Read by the control and handed to its parts below. It has to be the same context in both places,
 * or the control wouldn't find its container.
 */
const RadioContext = createContext<BinaryControlContextValue | null>(null);

function RadioControl({ size: ownSize = 'm', ...props }: RadioProps) {
  const container = use(RadioContext);
  const styles = useStyles(sheet);
  // The container's size wins, so that the ring fits the texts beside it.
  const size = container?.size ?? ownSize;
  // Half the box: a box of 20 holds a dot of 10 with a radius of 5.
  const dot = binaryControlBoxSize(size) / 2;
  const { enabled = true, value } = props;
  return (
    <BinaryControlPressable {...props} container={container} role="radio">
      <View
        style={[
          radioBoxStyle(size),
          styles.box,
          value && styles.selected,
          !enabled && styles.disabled,
        ]}
      >
        {value && <View style={[styles.dot, { width: dot, height: dot, borderRadius: dot / 2 }]} />}
      </View>
    </BinaryControlPressable>
  );
}

export const Radio = Object.assign(RadioControl, binaryControlParts('Radio', RadioContext));

const sheet = Styles.create(({ theme: { color } }) => ({
  box: { borderColor: color.borderHover },
  selected: { borderColor: color.accentBlue },
  dot: { backgroundColor: color.accentBlue },
  disabled: { opacity: 0.4 },
}));

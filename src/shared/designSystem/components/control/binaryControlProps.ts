import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { BinaryControlHandle } from '../pressable/useBinaryControlHandle';
import type { BinaryControlSize } from './binaryControlSize';

/** What every two-state control takes. It shows `value` and asks its owner for another. */
export type BinaryControlProps = {
  value?: boolean;
  onValueChange?: (value: boolean) => void;
  /** Inside a container, the container's size counts. */
  size?: BinaryControlSize;
  enabled?: boolean;
  /** Names a control that stands without texts. */
  accessibilityLabel?: string;
  ref?: Ref<BinaryControlHandle>;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

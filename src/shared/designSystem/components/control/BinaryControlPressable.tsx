/*
 * Turns a press into a call of `onValueChange` with the opposite value. It keeps no state: the
 * control changes only when the owner passes the new `value`. The caller's `ref` and the
 * surrounding container's `control` are both bound to the same value and callback.
 */
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { Pressable, type PressableProps } from '../pressable/Pressable';
import { useBinaryControlHandle } from '../pressable/useBinaryControlHandle';
import { type BinaryControlContextValue, binaryControlLineStyle } from './binaryControlParts';
import type { BinaryControlProps } from './binaryControlProps';

type Props = Omit<BinaryControlProps, 'size'> &
  Pick<PressableProps, 'onPressIn' | 'onPressOut'> & {
    children: ReactNode;
    container: BinaryControlContextValue | null;
    role: 'checkbox' | 'radio' | 'switch';
    isBusy?: boolean;
    isInvalid?: boolean;
    style?: StyleProp<ViewStyle>;
  };

/** The touch target that the two-state controls share. */
export function BinaryControlPressable({
  container,
  enabled = true,
  isBusy = false,
  isInvalid,
  onValueChange,
  ref,
  style,
  value = false,
  ...props
}: Props) {
  // A busy control is disabled for presses and for both handles, but also announces itself as
  // busy.
  const isEnabled = enabled && !isBusy;
  useBinaryControlHandle({ enabled: isEnabled, onValueChange, ref, value });
  useBinaryControlHandle({ enabled: isEnabled, onValueChange, ref: container?.control, value });
  // `|| undefined` leaves an attribute out instead of setting it to false. The remaining props are
  // spread last and win over those above.
  return (
    <Pressable
      aria-busy={isBusy || undefined}
      aria-checked={value}
      aria-invalid={isInvalid || undefined}
      aria-labelledby={container?.contentId}
      disabled={!isEnabled}
      isControl
      onPress={() => onValueChange?.(!value)}
      style={[container && binaryControlLineStyle(container.size), style]}
      {...props}
    />
  );
}

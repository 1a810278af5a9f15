import { useState } from 'react';
import type { GestureResponderEvent } from 'react-native';

type Handler = ((event: GestureResponderEvent) => void) | null;

/** Whether a pressable is pressed, and the handlers to give it after its other properties. */
export function useIsPressed({
  onPressIn,
  onPressOut,
}: {
  onPressIn?: Handler;
  onPressOut?: Handler;
} = {}): [
  pressed: boolean,
  handlers: {
    onPressIn: (event: GestureResponderEvent) => void;
    onPressOut: (event: GestureResponderEvent) => void;
  },
] {
  const [pressed, setPressed] = useState(false);
  return [
    pressed,
    {
      onPressIn: (event) => {
        setPressed(true);
        onPressIn?.(event);
      },
      onPressOut: (event) => {
        setPressed(false);
        onPressOut?.(event);
      },
    },
  ];
}

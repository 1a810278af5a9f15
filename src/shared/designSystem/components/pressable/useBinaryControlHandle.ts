import { type Ref, useImperativeHandle } from 'react';

export type BinaryControlHandle = { changeValue: () => void };

/** Lets the owner of a two-state control flip it, as if it had been pressed. */
export function useBinaryControlHandle({
  enabled,
  onValueChange,
  ref,
  value,
}: {
  enabled?: boolean;
  onValueChange?: (value: boolean) => void;
  ref?: Ref<BinaryControlHandle>;
  value?: boolean;
}): void {
  useImperativeHandle(
    ref,
    () => ({
      changeValue: () => {
        if (enabled !== false) onValueChange?.(!value);
      },
    }),
    [enabled, onValueChange, value],
  );
}

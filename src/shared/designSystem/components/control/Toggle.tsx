/*
 * Connects the shared touch target with the drawn switch: the target takes the touches, and
 * `ToggleBody` gets the resulting state as plain props.
 */
import { createContext, use } from 'react';
import { useIsPressed } from '../pressable/useIsPressed';
import { BinaryControlPressable } from './BinaryControlPressable';
import { type BinaryControlContextValue, binaryControlParts } from './binaryControlParts';
import type { BinaryControlProps } from './binaryControlProps';
import { ToggleBody } from './ToggleBody';

export type ToggleProps = BinaryControlProps & {
  /** While the owner is storing the new value: presses are ignored. */
  loading?: boolean;
};

const ToggleContext = createContext<BinaryControlContextValue | null>(null);

/**
 * `size` counts only outside a container.
 */
function ToggleControl({ loading = false, size = 'l', ...props }: ToggleProps) {
  const container = use(ToggleContext);
  // Tracked here because the body shows the press but the pressable around it receives it.
  const [isPressed, pressHandlers] = useIsPressed();
  // `loading` isn't folded into `enabled`: it blocks presses too, but the body is told the two
  // apart.
  const { enabled = true, value = false } = props;
  return (
    <BinaryControlPressable
      {...props}
      {...pressHandlers}
      container={container}
      isBusy={loading}
      role="switch"
    >
      <ToggleBody
        isDisabled={!enabled}
        isLoading={loading}
        isPressed={isPressed}
        size={container?.size ?? size}
        value={value}
      />
    </BinaryControlPressable>
  );
}

/** An on/off switch. */
export const Toggle = Object.assign(ToggleControl, binaryControlParts('Toggle', ToggleContext));

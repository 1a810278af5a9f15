/*
 * Holds the state that the parts of one field share and hands it down by context. Buttons reach
 * the input through the channel: onChange passes a text to the handler registered last with
 * setOnChange.
 */
import { useId, useMemo, useRef, useState } from 'react';
import { View, type ViewProps } from 'react-native';
import { FIELD_FRAME } from '#/platform/formMarks';
import { noop } from '#/shared/other/core/noop';
import { isRequiredError } from '../formHeadless/formRequired';
import { FieldContext, type FieldContextValue } from './FieldContext';
import { type FieldSize, fieldGap } from './fieldSize';

export type FieldContainerProps = ViewProps & {
  disabled?: boolean;
  /** A translation key or a finished text. */
  error?: string;
  size?: FieldSize;
};

type Channel = Pick<FieldContextValue, 'onChange' | 'setOnChange'>;

/** The way from the buttons of a field into its input. */
function channelMake(): Channel {
  // A plain variable instead of state, so registering a handler causes no render. Before the first
  // registration a text goes nowhere.
  let send: (text: string) => void = noop;
  return {
    onChange: (text) => send(text),
    setOnChange: (handler) => {
      send = handler;
    },
  };
}

export function FieldContainer({
  disabled = false,
  error: ownerError,
  size = 'm',
  style,
  ...props
}: FieldContainerProps) {
  const id = useId();
  const ref = useRef<View>(null);
  // Passed uncalled, so React keeps one channel for as long as the field is mounted.
  const [channel] = useState(channelMake);
  const [fault, setFault] = useState<string>();
  const [isZero, setIsZero] = useState(false);
  // The input's own fault goes first. A zero only replaces a required error, and any other error
  // of the owner stays.
  const error =
    fault ?? (isZero && isRequiredError(ownerError) ? 'validation.aboveZero' : ownerError);
  const context = useMemo(
    () => ({ ...channel, disabled, error, size, ref, id, setFault, setIsZero }),
    [channel, disabled, error, size, id],
  );
  return (
    <FieldContext value={context}>
      <View
        {...FIELD_FRAME}
        collapsable={false}
        {...props}
        ref={ref}
        style={[{ gap: fieldGap(size) }, style]}
      />
    </FieldContext>
  );
}

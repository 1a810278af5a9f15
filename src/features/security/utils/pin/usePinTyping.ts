/*
 * Ties pinTypingMake to a component: the digits live in one object for the component's lifetime,
 * and the count becomes state.
 */
import { useEffect, useState } from 'react';
import { useIsInFrontGet } from '#/shared/action/useAction';
import { useTrackingRef } from '#/shared/other/core/useTrackingRef';
import { type PinTypingOptions, type PinVerdict, pinTypingMake } from './pinTyping';

type PinHandlers = Pick<PinTypingOptions, 'onPin'> & Partial<Pick<PinTypingOptions, 'onSlip'>>;

const slipIgnore = async (): Promise<PinVerdict> => 'refused';

/** What is typed on a PIN pad, for `PinEntry`. */
export function usePinTyping({ onPin, onSlip = slipIgnore }: PinHandlers) {
  // The object is made once but looks up its handlers here at each call, so a new render changes
  // them without losing typed digits.
  const latest = useTrackingRef({ isInFront: useIsInFrontGet(), onPin, onSlip });
  const [count, onCount] = useState(0);
  const [typing] = useState(() =>
    pinTypingMake({
      isInFront: () => latest.current.isInFront(),
      onCount,
      onPin: (pin) => latest.current.onPin(pin),
      onSlip: () => latest.current.onSlip(),
    }),
  );
  // Clears the rest timer on unmount.
  useEffect(() => typing.stop, [typing]);
  return { ...typing, count };
}

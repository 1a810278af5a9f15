import { useEffect, useState } from 'react';
import { useTrackingRef } from '#/shared/other/core/useTrackingRef';
import { type PinTypingOptions, pinTypingMake } from './pinTyping';

/** What is typed on a PIN pad, for `PinEntry`. */
export function usePinTyping(options: Omit<PinTypingOptions, 'onCount'>) {
  const latest = useTrackingRef(options);
  const [count, onCount] = useState(0);
  const [typing] = useState(() =>
    pinTypingMake({
      onCount,
      onPin: (pin) => latest.current.onPin(pin),
      onSlip: async () => (await latest.current.onSlip?.()) ?? 'refused',
    }),
  );
  useEffect(() => typing.stop, [typing]);
  return { ...typing, count };
}

import { useState } from 'react';

/** Follows the pending state of a pressable's handler while `enabled`. */
export function useAutoLoading(enabled: boolean): {
  isPending: boolean;
  onPendingChange?: (isPending: boolean) => void;
} {
  const [isPending, setIsPending] = useState(false);
  return enabled ? { isPending, onPendingChange: setIsPending } : { isPending: false };
}

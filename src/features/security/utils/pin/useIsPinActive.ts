import { use } from 'react';
import { PinActiveContext } from '#/shared/designSystem';

/** Whether the lock screen covers the calling component. */
export function useIsPinActive(): boolean {
  return use(PinActiveContext);
}

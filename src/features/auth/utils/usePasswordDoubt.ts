import { useRef } from 'react';
import { apiErrorHasField, isApiError } from '#/shared/api/core/error/apiError';

/**
 * A new password may be in force although the answer was lost. The exchange then refuses the next try,
 * because the first has used up what it needs: the old password, or the link (`usedUp` in the request).
 */
export function usePasswordDoubt(usedUp: string) {
  const isInDoubt = useRef(false);
  return {
    /** For the form's action. */
    onUnknown: () => {
      isInDoubt.current = true;
    },
    isReasonOf: (error: unknown): boolean =>
      isInDoubt.current && isApiError(error) && apiErrorHasField(error, usedUp),
  };
}

import { useRef } from 'react';
import { actionsSettle } from '#/shared/action/actionSubject';
import { apiErrorHasField, isApiError } from '#/shared/api/core/error/apiError';
import type { QueryKeyFunction } from '#/shared/api/core/query/queryKeyMake';
import { toastInfoShow } from '#/shared/designSystem';

/**
 * A new password may be in force although the answer was lost. The exchange then refuses the next try,
 * because the first has used up what it needs: the old password, or the link (`usedUp` in the request).
 */
export function usePasswordDoubt(mutation: QueryKeyFunction, usedUp: string) {
  const isInDoubt = useRef(false);
  return {
    /** For the form's action. */
    onUnknown: () => {
      isInDoubt.current = true;
    },
    /** Says so, in place of the notice of the first try, if that is why this one was refused. */
    refusalExplain: (error: unknown, text: string): boolean => {
      const isReason = isInDoubt.current && isApiError(error) && apiErrorHasField(error, usedUp);
      if (isReason) {
        actionsSettle('password', [mutation]);
        toastInfoShow(text);
      }
      return isReason;
    },
  };
}

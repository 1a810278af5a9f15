import { useEffect } from 'react';
import { type BackButtonHandler, backButtonListen } from '#/platform/backButton';

/** Listens to the phone's back key while mounted; a handler that returns true has used the press. */
export function useBackHandler(handler: BackButtonHandler): void {
  useEffect(() => backButtonListen(handler), [handler]);
}

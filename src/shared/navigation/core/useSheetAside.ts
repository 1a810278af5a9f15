import { use } from 'react';
import { ModalProviderSingleContext } from '#/shared/designSystem/store/modal/ModalProviderContext';
import { modalsSetAside } from '#/shared/designSystem/store/modal/modalStore';
import type { NavigationRef } from './NavigationRef';
import { useNavigation } from './useNavigation';

/**
 * To call before a screen is opened, which would lie beneath the calling sheet: the sheet steps
 * aside with all that was typed, and is back when the user is. Elsewhere it does nothing.
 */
export function useSheetAside(): () => void {
  const isInSheet = use(ModalProviderSingleContext) !== null;
  const navigation = useNavigation() as unknown as NavigationRef;
  return () => {
    if (!isInSheet) return;
    const stackGet = () => navigation.getRootState()?.routes.map(({ key }) => key) ?? [];
    const place = stackGet().at(-1) ?? '';
    const sheets = modalsSetAside();
    const stop = navigation.addListener('state', () => {
      const stack = stackGet();
      const isBack = stack.at(-1) === place;
      if (!isBack && stack.includes(place)) return;
      stop();
      // The screen that the sheet belongs to may have gone.
      if (isBack) sheets.bringBack();
      else sheets.dismiss();
    });
  };
}

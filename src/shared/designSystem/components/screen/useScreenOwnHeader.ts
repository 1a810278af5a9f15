import { use } from 'react';
import { ScreenOwnHeaderContext } from './ScreenContext';
import { useScreenRegister } from './useScreenRegister';

/** Tells the stack screen, while `isShown`, that the screen draws its own header. */
export function useScreenOwnHeader(isShown: boolean): void {
  const setCount = use(ScreenOwnHeaderContext);
  useScreenRegister(isShown ? setCount : null);
}

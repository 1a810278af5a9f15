import { use } from 'react';
import type { Live } from '#/shared/other/core/live';
import { uiComponentError } from '../../core/uiComponentError';
import { ScreenContext } from './ScreenContext';

/** How far the keyboard reaches above the screen's bottom inset, for spacers of a screen's own (`useLiveStyle`). */
export function useScreenKeyboardOffset(): Live<number> {
  const screen = use(ScreenContext);
  if (!screen) throw uiComponentError('Screen', 'useScreenKeyboardOffset');
  return screen.keyboardOffset;
}

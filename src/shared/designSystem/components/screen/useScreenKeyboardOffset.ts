import { useContext } from 'react';
import type { SharedValue } from 'react-native-reanimated';
import { uiComponentError } from '../../core/uiComponentError';
import { ScreenContext } from './ScreenContext';

/** How far the keyboard reaches above the screen's bottom inset, for spacers of a screen's own. */
export function useScreenKeyboardOffset(): SharedValue<number> {
  const screen = useContext(ScreenContext);
  if (!screen) {
    throw uiComponentError('Screen', 'useScreenKeyboardOffset');
  }
  return screen.keyboardOffset;
}

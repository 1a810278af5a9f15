import { useEffect, useState } from 'react';
import { keyboardHeightGet, keyboardHeightListen } from '#/platform/keyboard';

type KeyboardState = { isKeyboardVisible: boolean; keyboardHeight: number };

/** Whether the on-screen keyboard is shown, and its height as the keyboard last told it. */
export function useKeyboard(): KeyboardState {
  const [state, setState] = useState<KeyboardState>(() => ({
    isKeyboardVisible: keyboardHeightGet() > 0,
    keyboardHeight: 0,
  }));
  useEffect(
    () =>
      keyboardHeightListen((keyboardHeight) =>
        setState({ isKeyboardVisible: keyboardHeight > 0, keyboardHeight }),
      ),
    [],
  );
  return state;
}

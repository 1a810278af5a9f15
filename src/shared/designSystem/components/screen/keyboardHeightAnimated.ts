import { Easing, makeMutable, withTiming } from 'react-native-reanimated';
import { keyboardHeightGet, keyboardHeightListen } from '#/platform/keyboard';

/** Milliseconds in which everything that follows the keyboard has moved. */
export const KEYBOARD_MOVE_DURATION = 200;

/** The on-screen keyboard's height as it moves: styles follow it without drawing anything again. */
export const keyboardHeightAnimated = makeMutable(keyboardHeightGet());

keyboardHeightListen((height) => {
  keyboardHeightAnimated.set(
    withTiming(height, { duration: KEYBOARD_MOVE_DURATION, easing: Easing.out(Easing.cubic) }),
  );
});

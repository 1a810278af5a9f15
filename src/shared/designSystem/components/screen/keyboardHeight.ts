import {
  KEYBOARD_MOVE_DURATION,
  keyboardHeightGet,
  keyboardHeightListen,
} from '#/platform/keyboard';
import type { Live } from '#/shared/other/core/live';

export { KEYBOARD_MOVE_DURATION };

/** The on-screen keyboard's height; styles that follow it move there with a transition. */
export const keyboardHeight: Live<number> = {
  get: keyboardHeightGet,
  listen: keyboardHeightListen,
};

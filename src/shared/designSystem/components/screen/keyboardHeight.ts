import { keyboardHeightGet, keyboardHeightListen } from '#/platform/keyboard';
import type { Live } from '#/shared/other/core/live';

/** Milliseconds in which everything that follows the keyboard has moved. */
export const KEYBOARD_MOVE_DURATION = 200;

/** The on-screen keyboard's height; styles that follow it move there with a transition. */
export const keyboardHeight: Live<number> = {
  get: keyboardHeightGet,
  listen: keyboardHeightListen,
};

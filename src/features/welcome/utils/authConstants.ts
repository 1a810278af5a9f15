/** How much room a form keeps below the focused field. */
export const AUTH_LOGIN_SCROLL_TO_INPUT_OFFSET = 184;
export const AUTH_REGISTER_SCROLL_TO_INPUT_OFFSET = 120;
// Not used yet: for forms that scroll to their end by themselves.
/** Far enough to reach the end of any form. */
export const AUTH_SCROLL_TO_END_OFFSET = 1000;
/** Whether the sign-in screens are left with the back swipe. */
export const AUTH_GESTURE_ENABLED = false;

/** On a phone that isn't as high, a whole logo would push the buttons off the screen. */
export const AUTH_HEIGHT_FOR_LOGO = 700;
export const AUTH_LOGO_SMALL = 64;

export const MODAL_BORDER_RADIUS = 16;
/** Equals the height of the handle area. */
export const MODAL_PADDING_TOP = 32;
export const MODAL_PADDING_LEFT = 16;
export const MODAL_PADDING_RIGHT = 16;
export const MODAL_PADDING_BOTTOM = 24;
export const MODAL_PADDING_HORIZONTAL_TOTAL = MODAL_PADDING_LEFT + MODAL_PADDING_RIGHT;
export const MODAL_INSET_MIN = 8;
/** Between the status bar and a full-height sheet. */
export const MODAL_SCREEN_TOP_GAP = 16;
export const MODAL_EDGE_EFFECT_HEIGHT = 40;
export const MODAL_BACKDROP_OPACITY = 0.5;
/** Milliseconds that a modal takes to leave the screen. */
export const MODAL_CLOSE_DURATION = 250;

// Points.
export const TAB_BAR_ICON_SIZE = 25;
/** Width of the bar as a column, and the least side inset that turns it into one. */
export const TAB_BAR_SIDE_WIDTH = 60;
export const TAB_BAR_SIDE_PADDING = 6;
export const TAB_BAR_SIDE_CELL_SIZE = 48;
export const TAB_BAR_COIN_SIZE = 88;

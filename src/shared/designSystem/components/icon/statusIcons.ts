/*
 * Binds three of the filled signs to fixed colours, a white mark on a coloured body, once while
 * the module loads.
 */
import { iconVariant } from './iconVariant';
import { SvgAlertFilled, SvgCheckFilled, SvgCloseFilled } from './statusDrawings';

export const IconAlert = iconVariant(SvgAlertFilled, {
  color: 'accentWhite',
  color2: 'accentOrange',
});
export const IconCheck = iconVariant(SvgCheckFilled, {
  color: 'accentWhite',
  color2: 'accentGreen',
});
export const IconCloseRed = iconVariant(SvgCloseFilled, {
  color: 'accentWhite',
  color2: 'accentRed',
});

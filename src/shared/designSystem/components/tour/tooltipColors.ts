/*
 * Gives the colors of a tour's card for a scheme, taken from the current theme. Lime has its own
 * set, and any other scheme falls back to the theme's ordinary layer, icon and text colors.
 */
import { COLOR_BLACK, colorWithOpacity } from '../../core/theme/color';
import type { Theme } from '../../core/theme/theme';
import { TooltipColorScheme } from './TooltipColorScheme';

type TooltipColors = { background: string; icon: string; text: string; textHead: string };

export function tooltipColors(scheme: TooltipColorScheme, { color }: Theme): TooltipColors {
  return scheme === TooltipColorScheme.Lime
    ? {
        background: color.accentLime,
        icon: color.accentBlack,
        text: colorWithOpacity(COLOR_BLACK, 0.7),
        textHead: color.accentBlack,
      }
    : {
        background: color.bgLayer1,
        icon: color.iconPrimary,
        text: color.text,
        textHead: color.textHead,
      };
}

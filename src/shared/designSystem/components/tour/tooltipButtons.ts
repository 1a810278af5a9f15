/*
 * Picks the buttons of a tour's card by its color scheme: black ones for lime, the ordinary ones
 * otherwise. The black variants are made once, when the module loads, so a scheme gives the same
 * component on every render and React doesn't mount the button anew.
 */
import { COLOR_BLACK, colorWithOpacity } from '../../core/theme/color';
import type { ButtonMember } from '../button/buttonFamily';
import { buttonPrimaryVariant } from '../button/buttonPrimaryVariant';
import { buttonSecondaryVariant } from '../button/buttonSecondaryVariant';
import { ButtonPrimary, ButtonSecondary } from '../button/buttons';
import { TooltipColorScheme } from './TooltipColorScheme';

const ButtonPrimaryBlack = buttonPrimaryVariant('ButtonPrimaryBlack', ({ color }) => ({
  backgroundColor: color.accentBlack,
  backgroundColorPressed: colorWithOpacity(color.accentBlack, 0.6),
  contentColor: color.accentWhite,
}));

/**
 * Takes the fixed `COLOR_BLACK`, while the primary button reads its colors from the theme.
 */
const ButtonSecondaryBlack = buttonSecondaryVariant('ButtonSecondaryBlack', {
  borderColor: colorWithOpacity(COLOR_BLACK, 0.4),
  contentColor: COLOR_BLACK,
  contentColorPressed: colorWithOpacity(COLOR_BLACK, 0.6),
});

export function tooltipButtonPrimary(scheme: TooltipColorScheme): ButtonMember {
  return scheme === TooltipColorScheme.Lime ? ButtonPrimaryBlack : ButtonPrimary;
}

export function tooltipButtonSecondary(scheme: TooltipColorScheme): ButtonMember {
  return scheme === TooltipColorScheme.Lime ? ButtonSecondaryBlack : ButtonSecondary;
}

/*
 * Makes a button family whose background tells the states apart, while the content keeps one
 * colour at rest and when pressed. The colours are asked for with the theme at hand, so a caller
 * may name them or derive them from it. The sizes are left to the family's defaults.
 */
import { colorResolve } from '../../core/theme/colorResolve';
import type { Color, Theme } from '../../core/theme/theme';
import { buttonFamily, disabledTextColor } from './buttonFamily';

type Colors = { backgroundColor: Color; backgroundColorPressed: Color; contentColor: Color };

/** A filled pill, whose background changes while it is pressed. */
export function buttonPrimaryVariant(name: string, colorsOf: (theme: Theme) => Colors) {
  return buttonFamily(name, {
    look: (theme) => {
      const colors = colorsOf(theme);
      // Resolved once, since label and icon share it in both enabled states.
      const contentColor = colorResolve(colors.contentColor, theme);
      return {
        container: {
          normal: { backgroundColor: colorResolve(colors.backgroundColor, theme) },
          pressed: { backgroundColor: colorResolve(colors.backgroundColorPressed, theme) },
          disabled: { backgroundColor: theme.color.formDisabled },
        },
        text: { normal: contentColor, pressed: contentColor, disabled: disabledTextColor(theme) },
        icon: { normal: contentColor, pressed: contentColor, disabled: 'iconPrimary' },
        iconDisabledOpacity: 0.5,
      };
    },
  });
}

/*
 * Makes an outlined button family in which a press changes the content's colour alone. Box,
 * outline and disabled look are worked out from the theme and the given colours, and the sizes
 * leave room for the border.
 */
import type { ViewStyle } from 'react-native';
import { COLOR_TRANSPARENT, colorWithOpacity } from '../../core/theme/color';
import { colorResolve } from '../../core/theme/colorResolve';
import type { Color } from '../../core/theme/theme';
import { buttonFamily, disabledTextColor } from './buttonFamily';
import type { ButtonSize } from './buttonSized';
import { outlinedSizedStyle } from './outlinedSizedStyle';

type Options = {
  /** A fainter content colour when absent. */
  borderColor?: Color;
  contentColor: Color;
  contentColorPressed: Color;
  defaultSize?: ButtonSize;
  defaultStyle?: ViewStyle;
};

/** An outlined pill. */
export function buttonSecondaryVariant(
  name: string,
  { borderColor, contentColor, contentColorPressed, defaultSize, defaultStyle }: Options,
) {
  return buttonFamily(name, {
    defaultSize,
    sizedStyle: outlinedSizedStyle,
    look: (theme) => {
      const normal = colorResolve(contentColor, theme);
      const pressed = colorResolve(contentColorPressed, theme);
      // Derived from the colour at rest, so the outline stays put during a press.
      // ButtonDeleteSecondary gives no border colour and gets its content colour at 0.4.
      const outline = colorResolve(borderColor, theme) ?? colorWithOpacity(normal, 0.4);
      // `defaultStyle` may replace the outline here, but the disabled state sets its border and
      // background after it, so those two hold for every member.
      const container = { borderColor: outline, ...defaultStyle };
      return {
        container: {
          normal: container,
          pressed: container,
          disabled: {
            ...container,
            borderColor: COLOR_TRANSPARENT,
            backgroundColor: theme.color.formDisabled,
          },
        },
        text: { normal, pressed, disabled: disabledTextColor(theme) },
        icon: { normal, pressed, disabled: 'iconPrimary' },
        iconDisabledOpacity: 0.5,
      };
    },
  });
}

/*
 * Makes an outlined button family with a fill, where background, border and content can each have
 * a pressed colour. The options are split in two: size and extra style shape the box, and the rest
 * are colours resolved for each theme.
 */
import type { ViewStyle } from 'react-native';
import { COLOR_TRANSPARENT } from '../../core/theme/color';
import { colorResolve } from '../../core/theme/colorResolve';
import type { Color } from '../../core/theme/theme';
import { buttonFamily, disabledTextColor } from './buttonFamily';
import type { ButtonSize } from './buttonSized';
import { outlinedSizedStyle } from './outlinedSizedStyle';

type Options = {
  backgroundColor: Color;
  backgroundColorPressed: Color;
  borderColor: Color;
  borderColorPressed: Color;
  contentColor: Color;
  contentColorPressed: Color;
  defaultSize?: ButtonSize;
  defaultStyle?: ViewStyle;
};

/** A translucent fill with an outline, both changing while pressed. */
export function buttonSecondaryFilledVariant(
  name: string,
  { defaultSize, defaultStyle, ...colors }: Options,
) {
  // An absent `defaultSize` arrives as undefined, so the family's own 'm' applies.
  return buttonFamily(name, {
    defaultSize,
    sizedStyle: outlinedSizedStyle,
    look: (theme) => {
      // `colors` is what remains of the options without size and style, so its keys are colours
      // alone.
      const color = (key: keyof typeof colors) => colorResolve(colors[key], theme);
      const normal = color('contentColor');
      const pressed = color('contentColorPressed');
      // The order of the spreads matters: `defaultStyle` wins over the colours at rest, but the
      // pressed and disabled colours win over it. The disabled border is transparent, not absent,
      // so the button keeps its measures.
      return {
        container: {
          normal: {
            backgroundColor: color('backgroundColor'),
            borderColor: color('borderColor'),
            ...defaultStyle,
          },
          pressed: {
            ...defaultStyle,
            backgroundColor: color('backgroundColorPressed'),
            borderColor: color('borderColorPressed'),
          },
          disabled: {
            ...defaultStyle,
            backgroundColor: theme.color.formDisabled,
            borderColor: COLOR_TRANSPARENT,
          },
        },
        text: { normal, pressed, disabled: disabledTextColor(theme) },
        icon: { normal, pressed, disabled: 'iconPrimary' },
        iconDisabledOpacity: 0.5,
      };
    },
  });
}

import type { Theme } from '../../core/theme/theme';
import { buttonFamily, disabledTextColor } from './buttonFamily';

type Colors = { backgroundColor: string; backgroundColorPressed: string; contentColor: string };

/** A filled pill, whose background changes while it is pressed. */
export function buttonPrimaryVariant(name: string, colorsOf: (theme: Theme) => Colors) {
  return buttonFamily(name, {
    look: (theme) => {
      const { backgroundColor, backgroundColorPressed, contentColor } = colorsOf(theme);
      return {
        container: {
          normal: { backgroundColor },
          pressed: { backgroundColor: backgroundColorPressed },
          disabled: { backgroundColor: theme.color.formDisabled },
        },
        text: { normal: contentColor, pressed: contentColor, disabled: disabledTextColor(theme) },
        icon: { normal: contentColor, pressed: contentColor, disabled: 'iconPrimary' },
        iconDisabledOpacity: 0.5,
      };
    },
  });
}

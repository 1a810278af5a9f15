/*
 * Makes a button family whose box is empty except while pressed, when it gets a tint. Content
 * colours are resolved per theme for rest and press.
 */
import { colorResolve } from '../../core/theme/colorResolve';
import type { Color } from '../../core/theme/theme';
import { buttonFamily, disabledTextColor } from './buttonFamily';

type Options = { backgroundColorPressed: Color; contentColor: Color; contentColorPressed: Color };

/** No background at rest and a tinted one while pressed. */
export function buttonTransparentVariant(
  name: string,
  { backgroundColorPressed, contentColor, contentColorPressed }: Options,
) {
  return buttonFamily(name, {
    look: (theme) => {
      const normal = colorResolve(contentColor, theme);
      const pressed = colorResolve(contentColorPressed, theme);
      // The disabled box stays empty as well, so the faded label and icon alone show that state.
      return {
        container: {
          normal: {},
          pressed: { backgroundColor: colorResolve(backgroundColorPressed, theme) },
          disabled: {},
        },
        text: { normal, pressed, disabled: disabledTextColor(theme) },
        icon: { normal, pressed, disabled: 'iconPrimary' },
        iconDisabledOpacity: 0.5,
      };
    },
  });
}

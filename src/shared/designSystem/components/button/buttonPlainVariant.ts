import { colorWithOpacity } from '../../core/theme/color';
import { colorResolve } from '../../core/theme/colorResolve';
import type { Color } from '../../core/theme/theme';
import { buttonFamily } from './buttonFamily';
import { type ButtonSize, baseButtonStyle, buttonSizedGap } from './buttonSized';

type Options = { contentColor: Color; contentColorPressed: Color };

/**
 * Hugs its content, so that it lines up with the text around it. The large one is as high as the
 * other buttons, since it stands among them.
 */
function plainSizedStyle(size: ButtonSize) {
  return {
    ...baseButtonStyle,
    gap: buttonSizedGap(size),
    ...(size === 'l' && { minHeight: 48 }),
  };
}

/** No background and no outline: only the content's colour changes. */
export function buttonPlainVariant(name: string, { contentColor, contentColorPressed }: Options) {
  return buttonFamily(name, {
    sizedStyle: plainSizedStyle,
    look: (theme) => {
      const normal = colorResolve(contentColor, theme);
      const pressed = colorResolve(contentColorPressed, theme);
      return {
        container: { normal: {}, pressed: {}, disabled: {} },
        text: { normal, pressed, disabled: colorWithOpacity(normal, 0.2) },
        icon: { normal, pressed, disabled: 'iconPrimary' },
        iconDisabledOpacity: 0.2,
      };
    },
  });
}

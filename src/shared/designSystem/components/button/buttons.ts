/*
 * Declares the ready-made button members, each by giving a variant its name and colours. They are
 * made once, while the module loads, so no theme is known yet: colours are given as theme names,
 * as fixed values, or by a function that gets the theme later.
 */
import { COLOR_WHITE, colorWithOpacity } from '../../core/theme/color';
import type { ThemeColorName } from '../../core/theme/designSystemColor';
import { buttonPlainVariant } from './buttonPlainVariant';
import { buttonPrimaryVariant } from './buttonPrimaryVariant';
import { buttonSecondaryFilledVariant } from './buttonSecondaryFilledVariant';
import { buttonSecondaryVariant } from './buttonSecondaryVariant';
import { buttonTransparentVariant } from './buttonTransparentVariant';

/**
 * For members whose colours are all plain theme names. The same object serves every theme, since
 * the variant resolves the names itself.
 */
function filled(
  name: string,
  backgroundColor: ThemeColorName,
  backgroundColorPressed: ThemeColorName,
  contentColor: ThemeColorName,
) {
  const colors = { backgroundColor, backgroundColorPressed, contentColor };
  return buttonPrimaryVariant(name, () => colors);
}

/**
 * Needs the function form: the pressed background is the resting one at 0.8, and that takes the
 * theme's actual colour, not its name.
 */
export const ButtonPrimary = buttonPrimaryVariant('ButtonPrimary', ({ color }) => ({
  backgroundColor: color.accentBlackInvert,
  backgroundColorPressed: colorWithOpacity(color.accentBlackInvert, 0.8),
  contentColor: color.textHeadInvert,
}));
export const ButtonBuy = filled('ButtonBuy', 'buttonBuy', 'buttonBuyClick', 'accentWhite');
export const ButtonSell = filled('ButtonSell', 'buttonSell', 'buttonSellClick', 'accentWhite');
export const ButtonDelete = filled(
  'ButtonDelete',
  'conditionError',
  'conditionErrorClick',
  'accentWhite',
);
export const ButtonOAuth = filled('ButtonOAuth', 'bg', 'borderHover', 'accentBlackInvert');
/**
 * Both backgrounds are the same and a filled button's content doesn't change either, so this
 * member's look is the same at rest and pressed.
 */
export const ButtonPrimaryIconPrimary = filled(
  'ButtonPrimaryIconPrimary',
  'iconPrimary',
  'iconPrimary',
  'iconPrimaryInvert',
);
export const ButtonPrimaryMarketing = filled(
  'ButtonPrimaryMarketing',
  'buttonPrimaryMarketing',
  'buttonPrimaryMarketingClick',
  'accentBlack',
);
/**
 * Named after a colour and not a role: white with black content, fading to 0.6 while pressed.
 */
export const ButtonPrimaryWhite = buttonPrimaryVariant('ButtonPrimaryWhite', ({ color }) => ({
  backgroundColor: color.accentWhite,
  backgroundColorPressed: colorWithOpacity(color.accentWhite, 0.6),
  contentColor: color.accentBlack,
}));

/**
 * The plain members have no box to change, so the pressed content colour is what shows a press.
 * Their disabled label is the resting colour at 0.2.
 */
export const ButtonPlain = buttonPlainVariant('ButtonPlain', {
  contentColor: 'accentBlackInvert',
  contentColorPressed: 'textHint',
});
export const ButtonPlainPrimary = buttonPlainVariant('ButtonPlainPrimary', {
  contentColor: 'iconPrimary',
  contentColorPressed: 'textHint',
});
export const ButtonPlainSecondary = buttonPlainVariant('ButtonPlainSecondary', {
  contentColor: 'iconSecondary',
  contentColorPressed: 'textHint',
});
export const ButtonPlainLink = buttonPlainVariant('ButtonPlainLink', {
  contentColor: 'link',
  contentColorPressed: 'linkClick',
});
export const ButtonDeletePlain = buttonPlainVariant('ButtonDeletePlain', {
  contentColor: 'conditionError',
  contentColorPressed: 'conditionErrorClick',
});

export const ButtonSecondary = buttonSecondaryVariant('ButtonSecondary', {
  borderColor: 'buttonSecondaryFilledBorder',
  contentColor: 'accentBlackInvert',
  contentColorPressed: 'buttonSecondaryClick',
});
/**
 * Without a border colour, the outline follows the content colour at 0.4.
 */
export const ButtonDeleteSecondary = buttonSecondaryVariant('ButtonDeleteSecondary', {
  contentColor: 'conditionError',
  contentColorPressed: 'conditionErrorClick',
});
/**
 * White is a constant here, so its opacities can be worked out at load, without a theme.
 */
export const ButtonSecondaryWhiteA40 = buttonSecondaryVariant('ButtonSecondaryWhiteA40', {
  borderColor: colorWithOpacity(COLOR_WHITE, 0.4),
  contentColor: 'accentWhite',
  contentColorPressed: colorWithOpacity(COLOR_WHITE, 0.6),
});

/**
 * The tint appears behind the content during the press, while the content itself turns to its
 * pressed colour.
 */
export const ButtonDeleteTransparent = buttonTransparentVariant('ButtonDeleteTransparent', {
  backgroundColorPressed: 'accentRedA20',
  contentColor: 'conditionError',
  contentColorPressed: 'conditionErrorClick',
});

/**
 * The content colour is the same in both states, so a press shows in the fill, from 0.1 to 0.2,
 * and in the border.
 */
export const ButtonSecondaryFilled = buttonSecondaryFilledVariant('ButtonSecondaryFilled', {
  backgroundColor: colorWithOpacity(COLOR_WHITE, 0.1),
  backgroundColorPressed: colorWithOpacity(COLOR_WHITE, 0.2),
  borderColor: 'buttonSecondaryFilledBorder',
  borderColorPressed: 'buttonSecondaryFilledBorderClick',
  contentColor: 'textHead',
  contentColorPressed: 'textHead',
});

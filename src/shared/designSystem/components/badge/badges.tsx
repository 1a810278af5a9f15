/*
 * Defines the badge variants while the module loads. Each is a full component with its own `Text`,
 * `Icon` and `TextNumber`, and they differ only in the options given here. Colours are theme
 * names, so a badge follows the current theme.
 */
import { BadgeGlassBorder } from './BadgeGlassBorder';
import { badgeVariant } from './badgeVariant';

export const BadgeCritical = badgeVariant('BadgeCritical', {
  backgroundColor: 'accentRedA10',
  contentColor: 'accentRed',
});
/**
 * Gets its faint fill from `opacity`, where the other tinted badges name a ready-made `A10`
 * colour. `BadgeChange` uses it for 0 and also for NaN, which is neither above nor below zero.
 */
export const BadgeDefault = badgeVariant('BadgeDefault', {
  backgroundColor: 'accentBlackInvert',
  opacity: 0.1,
  contentColor: 'accentBlackInvert',
});
export const BadgeInfo = badgeVariant('BadgeInfo', {
  backgroundColor: 'accentBlueA10',
  contentColor: 'accentBlue',
});
export const BadgeIntensive = badgeVariant('BadgeIntensive', {
  backgroundColor: 'accentRoseA10',
  contentColor: 'accentRose',
});
/**
 * Has a border and no fill, so whatever lies behind the badge shows through.
 */
export const BadgeLeverage = badgeVariant('BadgeLeverage', {
  borderColor: 'accentLeverageInvert',
  contentColor: 'accentLeverageInvert',
});
export const BadgeLoss = badgeVariant('BadgeLoss', {
  backgroundColor: 'accentRedA10',
  contentColor: 'buttonSell',
});
export const BadgeNeon = badgeVariant('BadgeNeon', {
  backgroundColor: 'accentLime',
  contentColor: 'accentBlack',
});
export const BadgeNeutral = badgeVariant('BadgeNeutral', {
  backgroundColor: 'accentVioletA10',
  contentColor: 'accentViolet',
});
/**
 * The outline is drawn as a background because its opacity varies along the edge, which a plain
 * `borderColor` can't do. One element is shared, but each badge mounts its own copy with its own
 * measured size.
 */
export const BadgePerp = badgeVariant('BadgePerp', {
  background: <BadgeGlassBorder />,
  contentColor: 'textHead',
});
export const BadgeProfit = badgeVariant('BadgeProfit', {
  backgroundColor: 'accentGreenA10',
  contentColor: 'buttonBuy',
});
/**
 * A radius far beyond half the height gives fully round ends at every size.
 */
export const BadgePromo = badgeVariant('BadgePromo', {
  backgroundColor: 'accentLime',
  borderRadius: 1000,
  contentColor: 'accentBlack',
});
export const BadgeSuccess = badgeVariant('BadgeSuccess', {
  backgroundColor: 'accentGreenA10',
  contentColor: 'accentGreen',
});
export const BadgeWarning = badgeVariant('BadgeWarning', {
  backgroundColor: 'accentOrangeA10',
  contentColor: 'accentOrange',
});

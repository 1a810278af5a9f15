/*
 * Builds the alert tones while the module loads, each from a background, a content and a pressed
 * button colour. `AlertSimple` takes any of them as `Alert` and uses `AlertWarning` by default.
 */
import { alertVariant } from './alertVariant';

export const AlertAccent = alertVariant('AlertAccent', {
  backgroundColor: 'accentBlueA10',
  contentColor: 'accentBlue',
  buttonColorPressed: 'accentBlue',
});
export const AlertError = alertVariant('AlertError', {
  backgroundColor: 'accentRedA10',
  contentColor: 'conditionError',
  buttonColorPressed: 'conditionErrorClick',
});
/**
 * Like the accent and warning tones, this one repeats its content colour for pressed buttons,
 * while error and success name a separate one.
 */
export const AlertPlain = alertVariant('AlertPlain', {
  backgroundColor: 'accentGreyInvert',
  contentColor: 'text',
  buttonColorPressed: 'text',
});
export const AlertSuccess = alertVariant('AlertSuccess', {
  backgroundColor: 'accentGreenA10',
  contentColor: 'conditionSuccess',
  buttonColorPressed: 'conditionSuccessClick',
});
export const AlertWarning = alertVariant('AlertWarning', {
  backgroundColor: 'accentOrangeA10',
  contentColor: 'accentOrange',
  buttonColorPressed: 'accentOrange',
});

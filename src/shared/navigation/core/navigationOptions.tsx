import type { TextVariant } from '#/shared/designSystem/components/text/textVariantToStyle';
import { NAVIGATION_LIQUID_GLASS } from './navigationHeaderGlass';
import type { StackScreenOptions } from './StackScreenOptions';

/** A header without a title. */
export const NO_TITLE = { headerTitle: '' } satisfies StackScreenOptions;

export const NO_HEADER = {
  headerBackground: undefined,
  headerShown: false,
} satisfies StackScreenOptions;

/** For screens that draw their own top: glass headers stay, empty, for their back button. */
export const NO_HEADER_BEFORE_GLASS: StackScreenOptions = NAVIGATION_LIQUID_GLASS
  ? NO_TITLE
  : NO_HEADER;

/** The screen is left by its own buttons only. */
export const NO_BACK_BUTTON_HEADER = {
  gestureEnabled: false,
  // An element, so that the navigator doesn't put its own button there.
  headerLeft: () => <></>,
} satisfies StackScreenOptions;

// Not used yet: for screens placed outside the navigator.
export const HEADER_CONFIG_HIDDEN = { hidden: true };

export const SCREEN_ORIENTATION_PORTRAIT = 'portrait_up';
export const NAVIGATION_HEADER_TITLE_VARIANT: TextVariant = 'h4';
/** Width and height, in points. */
export const NAVIGATION_BACK_BUTTON_SIZE = 44;

/** A left part of its own stands in the place of the back button, not beside it. */
export function navigationOptionsMake(options: StackScreenOptions): StackScreenOptions {
  return typeof options.headerLeft === 'function' && !('headerBackVisible' in options)
    ? { ...options, headerBackVisible: false }
    : { ...options };
}

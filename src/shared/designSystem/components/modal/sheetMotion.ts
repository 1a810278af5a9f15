import type { ViewStyle } from 'react-native';
import { reducedMotion } from '#/platform/reducedMotion';
import { MODAL_CLOSE_DURATION } from '../../core/modal/modalConstants';
import { motion } from '../../core/style/motion';
import { restTransition } from '../../core/style/restTransition';

/** Milliseconds that an overlay takes to come in. */
const OVERLAY_OPEN_DURATION = 340;
const REST_DURATION = 250;

/** Where a sheet is: `index` 0 where it rests, −1 out of sight; in between while it is dragged. */
export type SheetIndex = { index: number; isResting: boolean };

/** How a sheet that was dragged, but not far enough to close, goes back. */
export function sheetRestTransition(property: 'opacity' | 'transform'): string {
  return restTransition(property, REST_DURATION);
}

/**
 * How an overlay's property moves between shown and gone. Opening starts fast and settles softly.
 * The browser draws it by itself, also while the script is busy with the content.
 */
export function overlayTransition(property: 'opacity' | 'transform', isOpen: boolean): ViewStyle {
  const duration = isOpen ? OVERLAY_OPEN_DURATION : MODAL_CLOSE_DURATION;
  return motion({
    transitionProperty: property,
    transitionDuration: reducedMotion() ? '1ms' : `${duration}ms`,
    transitionTimingFunction: isOpen
      ? 'cubic-bezier(0.32, 0.72, 0, 1)'
      : 'cubic-bezier(0.4, 0, 1, 1)',
  });
}

import type { ViewStyle } from 'react-native';
import { reducedMotion } from '#/platform/reducedMotion';
import { MODAL_CLOSE_DURATION } from '../../core/modal/modalConstants';
import { motion } from '../../core/style/motion';

const OPEN_DURATION = 340;

/**
 * How an overlay's property moves between shown and gone. Opening starts fast and settles softly.
 * The browser draws it by itself, also while the script is busy with the content.
 */
export function overlayTransition(property: 'opacity' | 'transform', isOpen: boolean): ViewStyle {
  const duration = isOpen ? OPEN_DURATION : MODAL_CLOSE_DURATION;
  return motion({
    transitionProperty: property,
    transitionDuration: reducedMotion() ? '1ms' : `${duration}ms`,
    transitionTimingFunction: isOpen
      ? 'cubic-bezier(0.32, 0.72, 0, 1)'
      : 'cubic-bezier(0.4, 0, 1, 1)',
  });
}

import { faultReveal } from '#/platform/faultReveal';
import { hapticPlayError } from '../../core/haptic/haptic';

/** Lets the user feel that a form wasn't taken, and see which field keeps it. */
export function formRefusalSignal(): void {
  hapticPlayError();
  faultReveal();
}

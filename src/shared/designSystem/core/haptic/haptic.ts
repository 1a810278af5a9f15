/*
 * Plays haptics by purpose, so that callers needn't know the platform's kinds. The named functions
 * go through `hapticPlay`, which asks for the user's setting on every call.
 */
import { type HapticKind, hapticVibrate } from '#/platform/haptics';
import { uiStoreHapticEnabled } from '../../store/uiStore';

/** Plays a haptic, unless the user switched haptics off. */
export function hapticPlay(kind: HapticKind): void {
  if (uiStoreHapticEnabled()) hapticVibrate(kind);
}

export function hapticPlayPress(): void {
  hapticPlay('effectClick');
}

export function hapticPlaySliderMove(): void {
  hapticPlay('contextClick');
}

export function hapticPlayError(): void {
  hapticPlay('notificationError');
}

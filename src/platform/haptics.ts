export type HapticKind =
  | 'effectClick'
  | 'contextClick'
  | 'impactMedium'
  | 'soft'
  | 'notificationWarning'
  | 'notificationError';

/** Milliseconds of vibration and pause, in turn. */
const patterns: Record<HapticKind, number[]> = {
  effectClick: [8],
  contextClick: [5],
  impactMedium: [18],
  soft: [10],
  notificationWarning: [18, 80, 18],
  notificationError: [20, 60, 20, 60, 28],
};

export function hapticVibrate(kind: HapticKind): void {
  // Browsers refuse, and complain, before the user's first touch.
  if (typeof navigator !== 'undefined' && navigator.userActivation?.hasBeenActive) {
    navigator.vibrate?.(patterns[kind]);
  }
}

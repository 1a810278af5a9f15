export type HapticKind =
  | 'effectClick'
  | 'contextClick'
  | 'impactLight'
  | 'impactMedium'
  | 'impactHeavy'
  | 'soft'
  | 'rigid'
  | 'selection'
  | 'notificationSuccess'
  | 'notificationWarning'
  | 'notificationError';

/** Milliseconds of vibration and pause, in turn. */
const patterns: Record<HapticKind, number[]> = {
  effectClick: [8],
  contextClick: [5],
  impactLight: [10],
  impactMedium: [18],
  impactHeavy: [28],
  soft: [10],
  rigid: [12],
  selection: [5],
  notificationSuccess: [12, 60, 18],
  notificationWarning: [18, 80, 18],
  notificationError: [20, 60, 20, 60, 28],
};

export function hapticVibrate(kind: HapticKind): void {
  // Browsers refuse, and complain, before the user's first touch.
  if (typeof navigator !== 'undefined' && navigator.userActivation?.hasBeenActive) {
    navigator.vibrate?.(patterns[kind]);
  }
}

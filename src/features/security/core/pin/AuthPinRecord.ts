import type { EnumValue } from '#/shared/other/core/EnumValue';

export const AuthPinState = {
  /** No PIN is stored. */
  Absent: 'absent',
  /** A PIN is stored and usable. */
  Present: 'present',
  /** Something is stored that can't be trusted: it locks the app and never unlocks it. */
  Tampered: 'tampered',
} as const;
export type AuthPinState = EnumValue<typeof AuthPinState>;

export type AuthPinRecord = {
  state: AuthPinState;
  /** What `encrypt` made of the PIN; there exactly when the state is `Present`. */
  pin?: string;
};

/** Wrong PINs in a row, after which the user is signed out. */
export const AUTH_PIN_ATTEMPTS_MAX = 5;

export function authPinIsSet(record: AuthPinRecord | undefined): boolean {
  return record !== undefined && record.state !== AuthPinState.Absent;
}

export function authPinCanUnlock(record: AuthPinRecord | undefined): boolean {
  return record?.state === AuthPinState.Present;
}

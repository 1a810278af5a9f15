import type { EnumValue } from '#/shared/other/core/EnumValue';

export const PinStep = {
  /** A new PIN is typed. */
  CREATE: 'create',
  /** It is typed again, or the current PIN is typed to be checked. */
  CONFIRM: 'confirm',
} as const;
export type PinStep = EnumValue<typeof PinStep>;

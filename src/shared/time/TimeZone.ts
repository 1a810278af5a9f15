import type { EnumValue } from '#/shared/other/core/EnumValue';
export const TimeZone = {
  /** The phone's own zone. */
  Device: 'device',
  Utc: 'utc',
} as const;
export type TimeZone = EnumValue<typeof TimeZone>;

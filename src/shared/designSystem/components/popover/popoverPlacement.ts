import type { EnumValue } from '#/shared/other/core/EnumValue';
export const PopoverPlacement = {
  /** The side with more room. */
  Auto: 'auto',
  Bottom: 'bottom',
  Top: 'top',
} as const;
export type PopoverPlacement = EnumValue<typeof PopoverPlacement>;

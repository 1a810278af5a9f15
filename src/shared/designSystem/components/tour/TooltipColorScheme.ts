import type { EnumValue } from '#/shared/other/core/EnumValue';
/** How a tour's card looks. */
export const TooltipColorScheme = {
  Default: 'default',
  Lime: 'lime',
} as const;
export type TooltipColorScheme = EnumValue<typeof TooltipColorScheme>;

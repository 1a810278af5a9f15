import type { EnumValue } from '#/shared/other/core/EnumValue';

/** The tabs of the convert screen. */
export const ConvertType = { Buy: 'buy', Convert: 'convert' } as const;
export type ConvertType = EnumValue<typeof ConvertType>;

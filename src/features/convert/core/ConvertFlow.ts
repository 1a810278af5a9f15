import type { EnumValue } from '#/shared/other/core/EnumValue';

/** What a conversion is for. */
export const ConvertFlow = { Convert: 'convert', TopUp: 'top_up', Withdraw: 'withdraw' } as const;
export type ConvertFlow = EnumValue<typeof ConvertFlow>;

import type { EnumValue } from '#/shared/api/core/enums/EnumValue';

/** What a conversion is for. */
export const ConvertFlow = { Convert: 'convert', TopUp: 'top_up', Withdraw: 'withdraw' } as const;
export type ConvertFlow = EnumValue<typeof ConvertFlow>;

import type { EnumValue } from '#/shared/api/core/enums/EnumValue';

/** The kinds of earn plans. */
export const EarnFilterTabs = { Fixed: 'fixed', Flex: 'flex' } as const;
export type EarnFilterTabs = EnumValue<typeof EarnFilterTabs>;

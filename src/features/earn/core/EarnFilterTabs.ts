import type { EnumValue } from '#/shared/other/core/EnumValue';

/** The kinds of earn plans. */
export const EarnFilterTabs = { Fixed: 'fixed', Flex: 'flex' } as const;
export type EarnFilterTabs = EnumValue<typeof EarnFilterTabs>;

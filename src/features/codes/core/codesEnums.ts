/*
 * Defines the statuses of a code, the tabs of the list and the colour of each status. Two of the
 * tabs reuse status strings and can serve as a status filter unchanged.
 */
import type { ThemeColorName } from '#/shared/designSystem';
import type { EnumValue } from '#/shared/other/core/EnumValue';

/** An inactive code was taken back by its creator. */
export const CodeStatus = { Active: 'active', Inactive: 'inactive', Used: 'used' } as const;
export type CodeStatus = EnumValue<typeof CodeStatus>;

/** The tabs of the list. */
export const CodeType = { All: 'all', Created: 'active', Used: 'used' } as const;
export type CodeType = EnumValue<typeof CodeType>;

/**
 * Accepts any string, so a status that the app doesn't know gives undefined, and the text gets no
 * colour from here.
 */
export function codeStatusIntoColor(status: string): ThemeColorName | undefined {
  switch (status) {
    case CodeStatus.Active:
      return 'accentBlue';
    case CodeStatus.Inactive:
      return 'accentGrey';
    case CodeStatus.Used:
      return 'accentGreen';
    default:
      return undefined;
  }
}

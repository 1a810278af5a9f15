import type { EnumValue } from '#/shared/other/core/EnumValue';
/** What the user did on a tour's card. */
export const TooltipAction = {
  Close: 'close',
  Finish: 'finish',
  Next: 'next',
  Prev: 'prev',
} as const;
export type TooltipAction = EnumValue<typeof TooltipAction>;

import type { EnumValue } from '#/shared/other/core/EnumValue';
/** The shapes of a share picture, as the image service knows them. */
export const ModalShareOrientation = {
  Square: 'square',
  Vertical: 'vertical',
} as const;
export type ModalShareOrientation = EnumValue<typeof ModalShareOrientation>;

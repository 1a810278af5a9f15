import type { TextVariant } from '../text/textVariantToStyle';

export type AccordionSize = 'l' | 'm';

export const accordionPadding: Record<AccordionSize, number> = { l: 16, m: 12 };

/** Between the header and the open content. */
export const accordionSpacing: Record<AccordionSize, number> = { l: 12, m: 8 };

export const accordionTitleVariant: Record<AccordionSize, TextVariant> = { l: 'body-l', m: 'body' };

export const accordionTextVariant: Record<AccordionSize, TextVariant> = {
  l: 'body-l',
  m: 'body-s',
};

export const accordionIconSize: Record<AccordionSize, number> = { l: 24, m: 16 };

/** Milliseconds, for the height and the chevron alike. */
export const ACCORDION_ANIMATION_DURATION = 200;

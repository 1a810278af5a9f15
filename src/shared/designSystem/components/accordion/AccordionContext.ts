/*
 * Hands an accordion's open state and size down to its parts. With no accordion above, the context
 * stays null and `useAccordion` throws, so a misplaced part fails at its first render.
 */
import { createContext, use } from 'react';
import { uiComponentError } from '../../core/uiComponentError';
import type { AccordionSize } from './accordionSize';

type AccordionContextValue = { isOpen: boolean; size: AccordionSize };

export const AccordionContext = createContext<AccordionContextValue | null>(null);

export function useAccordion(part: string): AccordionContextValue {
  const accordion = use(AccordionContext);
  if (!accordion) throw uiComponentError('Accordion', part);
  return accordion;
}

import { use } from 'react';
import { uiComponentError } from '../../core/uiComponentError';
import { ModalScreenContext, type ModalScreenContextValue } from './ModalScreenContext';

/** The full-height modal around one of its parts. */
export function useModalScreen(part: string): ModalScreenContextValue {
  const screen = use(ModalScreenContext);
  if (!screen) throw uiComponentError('ModalScreen', part);
  return screen;
}

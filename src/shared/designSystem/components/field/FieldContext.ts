import { createContext, type RefObject, use } from 'react';
import type { View } from 'react-native';
import { uiComponentError } from '../../core/uiComponentError';
import type { FieldSize } from './fieldSize';

export type FieldContextValue = {
  disabled: boolean;
  /** A translation key or a finished text. */
  error?: string;
  size: FieldSize;
  /** Puts a text into the field's input, where it is filtered like typed text. */
  onChange: (text: string) => void;
  /** Registers what `onChange` calls; the last registration counts. */
  setOnChange: (handler: (text: string) => void) => void;
  /** The input shows a text that can't be read: that is the field's error meanwhile. */
  setFault: (fault: string | undefined) => void;
  /** The input shows a zero, which its owner takes for an empty field. */
  setIsZero: (isZero: boolean) => void;
  ref: RefObject<View | null>;
  /** Tells the input's label and error to screen readers. */
  id: string;
};

export const FieldContext = createContext<FieldContextValue | null>(null);

/** The field around a part, which can't do without one. */
export function useFieldOf(part: string, component = 'Field'): FieldContextValue {
  const field = use(FieldContext);
  if (!field) throw uiComponentError(component, part);
  return field;
}

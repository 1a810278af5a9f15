import { createContext, type RefObject } from 'react';
import type { TextInput } from 'react-native';

/** What the body of a field shares with the input inside it. */
type FieldBodyContextValue = {
  inputRef: RefObject<TextInput | null>;
  onFocusChange: (isFocused: boolean) => void;
};

export const FieldBodyContext = createContext<FieldBodyContextValue | null>(null);

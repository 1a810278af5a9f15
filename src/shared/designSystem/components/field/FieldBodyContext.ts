import { createContext, type Ref } from 'react';
import type { TextInput } from 'react-native';

/** What the body of a field shares with the input inside it. */
export type FieldBodyContextValue = {
  inputRef: Ref<TextInput>;
  onFocusChange: (isFocused: boolean) => void;
};

export const FieldBodyContext = createContext<FieldBodyContextValue | null>(null);

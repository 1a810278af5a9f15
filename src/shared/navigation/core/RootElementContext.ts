import { createContext } from 'react';

type RootElementContextValue = {
  isFocused: boolean;
  /** The screen has arrived and had time to lay out; never taken back. */
  isLaidOut: boolean;
};

/** What the enclosing stack screen is doing; null outside any. */
export const RootElementContext = createContext<RootElementContextValue | null>(null);

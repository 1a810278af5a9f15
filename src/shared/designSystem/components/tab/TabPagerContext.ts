import { createContext } from 'react';
import type { View } from 'react-native';

export type TabPagerContextValue = {
  /** Announces a page that is drawn now. Returns the way to take it back. */
  pageAdd: (tab: string, page: View | null) => () => void;
};

/** The pager around a page; null outside one. */
export const TabPagerContext = createContext<TabPagerContextValue | null>(null);

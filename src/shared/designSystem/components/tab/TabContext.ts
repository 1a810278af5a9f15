import { createContext } from 'react';
import type { View } from 'react-native';
import type { TabSize } from './tabSize';

type TabContextValue = {
  selectedValue: unknown;
  /** Between the tabs; touches there belong to the nearer one. */
  gap: number;
  size: TabSize;
  isStretched: boolean;
  onSelect: (value: string) => void;
  /** Brings a tab into view. */
  tabShow: (tab: View | null) => void;
};

/** The row around a tab; null outside one. The pager's context is another one. */
export const TabContext = createContext<TabContextValue | null>(null);

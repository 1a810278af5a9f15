import { createContext } from 'react';
import type { TabPages } from './tabPagesMake';

/** The pages of the pager around a page; null outside one. */
export const TabPagerContext = createContext<TabPages | null>(null);

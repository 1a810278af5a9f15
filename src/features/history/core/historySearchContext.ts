import { createContext, type ReactElement } from 'react';

/** Stands for a list without rows while the header's search narrows it. */
export const HistorySearchContext = createContext<ReactElement | undefined>(undefined);

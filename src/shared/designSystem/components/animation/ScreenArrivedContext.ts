import { createContext, type RefObject } from 'react';

/** False while the screen around the caller is shown for the first time; null outside screens. */
export const ScreenArrivedContext = createContext<RefObject<boolean> | null>(null);

import { createContext } from 'react';

/** Points from the top of the phone down to where the header around the caller ends; 0 without one. */
export const HeaderHeightContext = createContext<number | undefined>(undefined);

/** Whether a header stands above the screen around the caller. */
export const HeaderShownContext = createContext(false);

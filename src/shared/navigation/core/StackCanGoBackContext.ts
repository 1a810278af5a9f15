import { createContext } from 'react';

/** Whether a screen lies beneath this one; null outside the stack. */
export const StackCanGoBackContext = createContext<boolean | null>(null);

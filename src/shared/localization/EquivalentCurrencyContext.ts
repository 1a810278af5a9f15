import { createContext } from 'react';

/** The currency in which amounts are told where a screen names none: null for the stable coin. */
export const EquivalentCurrencyContext = createContext<string | null>(null);

import { createContext } from 'react';

/** Where the caller stands in its row: at an end of the line, or in lines stacked at its start. */
type RowPlace = 'start' | 'startStacked' | 'end';

/** Null outside a row. */
export const RowContext = createContext<RowPlace | null>(null);

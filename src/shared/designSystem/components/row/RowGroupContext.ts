import { createContext } from 'react';

/** True inside a group of rows, whose rows keep a distance from its edges. */
export const RowGroupContext = createContext(false);

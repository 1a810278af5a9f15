import { createContext } from 'react';

/** True in a subtree that is out of sight: a covered screen, a hidden tab page. */
export const LazyContext = createContext(false);

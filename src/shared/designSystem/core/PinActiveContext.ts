import { createContext } from 'react';

/** True while the PIN lock lies over the app, so that what is below it stays passive. */
export const PinActiveContext = createContext(false);

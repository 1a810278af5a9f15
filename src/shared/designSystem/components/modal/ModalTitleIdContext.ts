import { createContext } from 'react';

/** The id under which a sheet's title names the sheet for screen readers. */
export const ModalTitleIdContext = createContext<string | undefined>(undefined);

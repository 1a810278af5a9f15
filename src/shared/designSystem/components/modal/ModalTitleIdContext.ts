import { createContext } from 'react';

/** The id under which a sheet's title names the sheet for screen readers. */
export const ModalTitleIdContext = createContext<string | undefined>(undefined);

/** The one of a result's title, which stands in many sheets in place of a title of their own. */
export function modalResultTitleId(titleId: string): string {
  return `${titleId}result`;
}

import { createContext, use } from 'react';

export const TabInFrontContext = createContext('');

/**
 * For the tab bar: the name of the tab that is drawn. The navigation library's own state still names
 * the former one when the tabs are first changed through their route's parameters.
 */
export function useTabInFront(): string {
  return use(TabInFrontContext);
}

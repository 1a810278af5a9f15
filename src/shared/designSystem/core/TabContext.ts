import { createContext } from 'react';

/** The value of `TabContext` outside any tab pager. */
export const TAB_CONTEXT_DEFAULT = Symbol('outside any tab pager');

/** The key of the page that the enclosing tab pager shows. */
export const TabContext = createContext<unknown>(TAB_CONTEXT_DEFAULT);

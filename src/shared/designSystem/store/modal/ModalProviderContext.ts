import { createContext } from 'react';
import type { ModalSingle } from './modalTypes';

/** True beneath the provider of the modals. */
export const ModalProviderContext = createContext<true | null>(null);

/** The modal that encloses the caller, as the stack knows it. */
export const ModalProviderSingleContext = createContext<ModalSingle | null>(null);

/** What the enclosing sheet was presented for, as `asyncContext` tells it: whatever is done in it belongs there. */
export const ModalOpenerContext = createContext<unknown>(undefined);

/** Closes the enclosing sheet as if the user had closed it. */
export const ModalContext = createContext<(() => void) | null>(null);

/** Whether the user can close the enclosing sheet now. */
export const ModalClosableContext = createContext(true);

/** Whether the enclosing sheet asks to confirm something. */
export const ModalConfirmationContext = createContext(false);

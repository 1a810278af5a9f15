import { createContext, type ReactNode, useContext } from 'react';
import { useStore } from 'zustand';
import type { ApiSession } from './apiSessionTypes';
import { apiStore } from './apiStore';

export const SessionContext = createContext<ApiSession | null>(null);

export function SessionProvider({ children }: { children: ReactNode }) {
  const session = useStore(apiStore, (state) => state.session);
  return <SessionContext.Provider value={session}>{children}</SessionContext.Provider>;
}

export function useApiSession(): ApiSession | null {
  return useContext(SessionContext);
}

/*
 * Passes the stored session down by context, and renders its readers anew when the store gets
 * another one.
 */
import { createContext, type ReactNode, use } from 'react';
import { useStore } from 'zustand';
import type { ApiSession } from './apiSessionTypes';
import { apiStore } from './apiStore';

export const SessionContext = createContext<ApiSession | null>(null);

export function SessionProvider({ children }: { children: ReactNode }) {
  const session = useStore(apiStore, (state) => state.session);
  return <SessionContext value={session}>{children}</SessionContext>;
}

/**
 * Null when nobody is logged in, and also without a provider above.
 */
export function useApiSession(): ApiSession | null {
  return use(SessionContext);
}

import { storeCreate } from '#/shared/other/core/store/storeCreate';
import { API_STORE_NAME } from '#/shared/other/utils/storage/storageNames';
import { AccountUserDataType, type ApiSession } from './apiSessionTypes';

export type ApiStoreFacts = {
  session: ApiSession | null;
  /** The exchange ended the session while no screen was mounted: the next start acts on it. */
  isSessionTerminated: boolean;
  /** A switch of the account was asked for, and `session` may be the wrong one. */
  isSwitchOpen: boolean;
};

type ApiStoreState = ApiStoreFacts & {
  actions: {
    setSession: (session: ApiSession | null) => void;
    setIsSessionTerminated: (isSessionTerminated: boolean) => void;
    setIsSwitchOpen: (isSwitchOpen: boolean) => void;
  };
};

/** Version 1 knew no sub-accounts. */
function migrate(stored: unknown, version: number): Partial<ApiStoreFacts> {
  const state = stored as Partial<ApiStoreFacts>;
  if (version !== 1 || !state.session) return state;
  return { ...state, session: { ...state.session, type: AccountUserDataType.Main } };
}

export const apiStore = storeCreate<ApiStoreState>(
  (set) => ({
    session: null,
    isSessionTerminated: false,
    isSwitchOpen: false,
    actions: {
      setSession: (session) => set({ session }),
      setIsSessionTerminated: (isSessionTerminated) => set({ isSessionTerminated }),
      setIsSwitchOpen: (isSwitchOpen) => set({ isSwitchOpen }),
    },
  }),
  { name: API_STORE_NAME, version: 2, migrate },
);

export function apiStoreActions(): ApiStoreState['actions'] {
  return apiStore.getState().actions;
}

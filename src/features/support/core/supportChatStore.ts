import type { EnumValue } from '#/shared/other/core/EnumValue';
import { storeCreate } from '#/shared/other/core/store/storeCreate';

/** Whose conversations the chat holds. `Former` is a user who has left while the service couldn't be reached. */
export const SupportChatIdentity = {
  None: 'none',
  User: 'user',
  Visitor: 'visitor',
  Former: 'former',
} as const;
export type SupportChatIdentity = EnumValue<typeof SupportChatIdentity>;

type SupportChatActions = {
  setChannelKey: (channelKey: string | null) => void;
  setIdentity: (identity: SupportChatIdentity) => void;
};

type SupportChatState = {
  /** Of the last chat that could be opened. */
  channelKey: string | null;
  identity: SupportChatIdentity;
  actions: SupportChatActions;
};

export const supportChatStore = storeCreate<SupportChatState>(
  (set) => ({
    channelKey: null,
    identity: SupportChatIdentity.None,
    actions: {
      setChannelKey: (channelKey) => set({ channelKey }),
      setIdentity: (identity) => set({ identity }),
    },
  }),
  { name: 'supportChatStore' },
);

export function supportChatStoreActions(): SupportChatActions {
  return supportChatStore.getState().actions;
}

/*
 * Keeps a single unsent text in memory, tagged with its conversation, so typing in another
 * conversation replaces it.
 */
import { createStore } from 'zustand';

type SupportVipChatDraft = { id: string; text: string };

type SupportVipChatActions = { setText: (id: string, text: string) => void };

type SupportVipChatStoreState = {
  /** Of the conversation that was typed in last. Never stored. */
  draft: SupportVipChatDraft | null;
  actions: SupportVipChatActions;
};

export const supportVipChatStore = createStore<SupportVipChatStoreState>((set, get) => ({
  draft: null,
  actions: {
    setText: (id, text) => {
      // An empty text clears only its own draft: with a draft held for "a", setText("b", "")
      // leaves it alone.
      if (text) set({ draft: { id, text } });
      else if (get().draft?.id === id) set({ draft: null });
    },
  },
}));

export function supportVipChatStoreActions(): SupportVipChatActions {
  return supportVipChatStore.getState().actions;
}

export function supportVipChatDraftText(draft: SupportVipChatDraft | null, id: string): string {
  return draft?.id === id ? draft.text : '';
}

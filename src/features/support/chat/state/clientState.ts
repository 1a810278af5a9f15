import type { ChatError } from '../base/ChatError';
import type { ConversationState } from './ConversationState';

// Headers on the first screen read this file: it imports nothing but types.

export type ConnectionStatus =
  'connecting' | 'syncing' | 'ready' | 'reconnecting' | 'closed' | 'fatal';

/** `reason` is empty when allowed. */
export type SendPermission = { allowed: boolean; reason: string };

export type ChatAccess = {
  availability: 'unknown' | 'active' | 'hidden' | 'limited' | 'unavailable';
  /** Whether a conversation may be started. */
  open: SendPermission | null;
};

/** Every change replaces the record and shares what stayed, so observers compare by identity. */
export type ChatClientState = {
  conversations: Record<string, ConversationState>;
  /** Ids in the order in which they became known. */
  order: string[];
  /** The conversation that each draft became. */
  promotedDrafts: Record<string, string>;
  connection: {
    status: ConnectionStatus;
    attempt: number;
    nextRetryAtMs: number | null;
    lastError: ChatError | null;
  };
  access: ChatAccess;
  /** Why the availability is still unknown. */
  accessError: ChatError | null;
  selfActorId: string;
  totalUnread: number;
};

export const INITIAL_CLIENT_STATE: ChatClientState = {
  conversations: {},
  order: [],
  promotedDrafts: {},
  connection: { status: 'closed', attempt: 0, nextRetryAtMs: null, lastError: null },
  access: { availability: 'unknown', open: null },
  accessError: null,
  selfActorId: '',
  totalUnread: 0,
};

export function isChatVisible({ access }: ChatClientState): boolean {
  return access.availability !== 'hidden' && access.availability !== 'unknown';
}

export function isSamePermission(a: SendPermission | null, b: SendPermission | null): boolean {
  return a?.allowed === b?.allowed && a?.reason === b?.reason;
}

export function withAccess(state: ChatClientState, access: ChatAccess): ChatClientState {
  const isSame =
    state.access.availability === access.availability &&
    isSamePermission(state.access.open, access.open);
  return isSame ? state : { ...state, access };
}

/** The record with these members; the record itself when it has them already. */
export function patched<State extends object>(state: State, patch: Partial<State>): State {
  const names = Object.keys(patch) as (keyof State)[];
  return names.every((name) => state[name] === patch[name]) ? state : { ...state, ...patch };
}

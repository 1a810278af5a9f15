import { create, type MessageInitShape, toJson } from '@bufbuild/protobuf';
import { EnvelopeSchema } from '#/features/support/chat/wire/chat_pb';
import { PROTOCOL_VERSION } from '#/features/support/chat/wire/vocabulary';
import type { Exchange } from '../../engine/Exchange';
import { SignedTokens } from '../../engine/signedTokens';
import type { Party } from './Conversation';

/** In seconds. A token only has to last until its socket is open. */
const TOKEN_LIFETIME = 60;

export type Listener = {
  party: Party;
  channels: Set<string>;
  push(body: object): void;
  disconnect(code: number, reason: string): void;
};

export type SubscriptionRefusal = { channel: string; code: number; temporary?: boolean };

/** Carries the upserts of a customer's conversations, or for the staff of everybody's. */
export function inboxChannel({ side, id }: Party): string {
  return side === 'user' ? `chat:inbox:user:${id}` : 'chat:inbox:staff';
}

export function presenceChannel(userId: string): string {
  return `chat:presence:${userId}`;
}

/** The connected sockets and what they listen to. */
export class Channels {
  readonly listeners = new Set<Listener>();
  /** Set by tests: each meets the next subscription of its channel. */
  readonly refusals: SubscriptionRefusal[] = [];
  private readonly tokens: SignedTokens;

  constructor({ clock }: Exchange) {
    this.tokens = new SignedTokens(clock);
  }

  tokenMake({ side, id }: Party): string {
    return this.tokens.make({ side, id }, TOKEN_LIFETIME);
  }

  partyOf(token: unknown): Party | undefined {
    const claims = this.tokens.read(token) as Party | undefined;
    return claims && { side: claims.side, id: claims.id };
  }

  listenersOf(channel: string): Listener[] {
    return [...this.listeners].filter(({ channels }) => channels.has(channel));
  }

  /** Whether the customer has the chat on screen. */
  isOnline(userId: string): boolean {
    return this.listenersOf(presenceChannel(userId)).length > 0;
  }

  /** The signal is only made when somebody listens. */
  publish(channel: string, signalMake: () => MessageInitShape<typeof EnvelopeSchema>['signal']) {
    const listeners = this.listenersOf(channel);
    if (listeners.length === 0) return;
    const envelope = { version: PROTOCOL_VERSION, signal: signalMake() };
    const data = toJson(EnvelopeSchema, create(EnvelopeSchema, envelope));
    for (const listener of listeners) listener.push({ channel, pub: { data } });
  }

  /** Of one customer, or of all. */
  disconnectCustomers(userId: string | null, code: number, reason: string): void {
    for (const listener of this.listeners) {
      const { side, id } = listener.party;
      if (side === 'user' && (userId ?? id) === id) listener.disconnect(code, reason);
    }
  }
}

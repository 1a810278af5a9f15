/*
 * Keeps the followed conversations and turns them into token requests, whose answers say which
 * channels exist. On connecting, the caller takes the request, sends it and hands back the answer
 * together with it. On a live connection, refresh does all of this itself and then adjusts the
 * subscriptions. A refresh asked for before the status is ready is remembered and made up for
 * afterwards if a requested conversation still lacks a channel.
 */
import type { ChatApiContext } from '../api/call';
import { createRealtimeToken, type RealtimeToken } from '../api/conversations';
import { describe } from '../base/ChatError';
import type { ChatContext } from '../ChatContext';
import type { SessionEpoch } from '../sync/SessionEpoch';
import { conversationIdOfChannel } from './protocol';
import type { Transport } from './transport';

const MAX_FOLLOWED_CONVERSATIONS = 20;

/** The conversations whose channels the client asks for. */
class FollowedConversations {
  /** The most recently followed first. */
  private ids: string[] = [];
  /** Granted without being asked. */
  private serverDefaults = new Set<string>();

  follow(id: string): void {
    // Removed first, so following again moves the id to the front without a duplicate. A 21st id
    // pushes out the one followed longest ago.
    this.unfollow(id);
    this.ids = [id, ...this.ids].slice(0, MAX_FOLLOWED_CONVERSATIONS);
  }

  unfollow(id: string): void {
    this.ids = this.ids.filter((each) => each !== id);
  }

  toRequest(): string[] {
    return this.ids.filter((id) => !this.serverDefaults.has(id));
  }

  recordAnswer(requested: string[], answered: string[]): void {
    // With a requested and a and b answered, b becomes a default and is left out of later
    // requests. Each answer replaces the former set.
    this.serverDefaults = new Set(answered.filter((id) => !requested.includes(id)));
  }

  recordPost(id: string): void {
    // Holds until the next answer, which may or may not confirm it.
    this.serverDefaults.add(id);
  }
}

type Collaborators = { api: ChatApiContext; transport: Transport; session: SessionEpoch };

/** The channels that the server granted last. */
export class RealtimeChannels {
  /** Those of the inbox and of conversations; never that of presence. */
  channels: string[] = [];
  presenceChannel = '';
  private readonly followed = new FollowedConversations();
  private isRefreshSkipped = false;
  private refreshes = 0;
  /**
   * The number of the latest refresh whose answer was used.
   */
  private newestRefreshAdopted = 0;

  constructor(
    private readonly context: ChatContext,
    private readonly services: Collaborators,
  ) {}

  follow(id: string): void {
    this.followed.follow(id);
  }

  forget(id: string): void {
    this.followed.unfollow(id);
  }

  recordPost(id: string): void {
    this.followed.recordPost(id);
  }

  drop(channel: string): void {
    this.channels = this.channels.filter((each) => each !== channel);
  }

  hasChannelFor(id: string): boolean {
    return this.channels.some((channel) => conversationIdOfChannel(channel) === id);
  }

  connectRequest(): string[] {
    return this.followed.toRequest();
  }

  /** Gives the conversations that now have a channel. */
  adoptConnectAnswer(request: string[], token: RealtimeToken): string[] {
    this.presenceChannel = token.presenceChannel;
    this.channels = [...new Set(token.channels)].filter((each) => each !== token.presenceChannel);
    // Channels that belong to no conversation give an empty list, which flatMap leaves out.
    const ids = this.channels.flatMap((channel) => conversationIdOfChannel(channel) ?? []);
    this.followed.recordAnswer(request, ids);
    return ids;
  }

  /**
   * Brings the living socket in line with the followed conversations. It never fails: a
   * conversation that is left without a channel is polled.
   */
  async refresh(): Promise<void> {
    const { api, session, transport } = this.services;
    this.isRefreshSkipped = this.context.store.get().connection.status !== 'ready';
    if (this.isRefreshSkipped) return;
    const { epoch } = session;
    const number = ++this.refreshes;
    const request = this.connectRequest();
    try {
      const token = await createRealtimeToken(api, request);
      // Answers can overtake each other: once refresh 2 has been adopted, a late answer to refresh
      // 1 is dropped. So is one from a former session.
      if (epoch !== session.epoch || number < this.newestRefreshAdopted) return;
      this.newestRefreshAdopted = number;
      const former = this.channels;
      this.adoptConnectAnswer(request, token);
      for (const channel of former.filter((each) => !this.channels.includes(each))) {
        // Removed from the session too, so the channel no longer counts as subscribed if it is
        // granted again.
        session.subscribedChannels.delete(channel);
        transport.unsubscribe(channel);
      }
      // Includes channels kept from before; ConnectionManager treats a reply of already subscribed
      // as success.
      for (const channel of this.channels) transport.subscribe(channel);
    } catch (error) {
      if (epoch !== session.epoch) return;
      const fields = { error: describe(error) };
      this.context.logger.warn('chat/core: could not refresh the channels', fields);
    }
  }

  async askSkippedRequest(): Promise<void> {
    const isMissing = this.connectRequest().some((id) => !this.hasChannelFor(id));
    // If the connect answer already covered the requested conversations, no further request is
    // made and the flag is just cleared.
    if (this.isRefreshSkipped && isMissing) await this.refresh();
    else this.isRefreshSkipped = false;
  }
}

/*
 * Decides whether the chat may be shown and publishes its state through the app's queries. One
 * query holds the started client; a second waits until that client's access is settled, then
 * copies the states it reports into its own entry. When the client query yields another client,
 * the second query moves its subscription over, so readers of the state go on with the same entry.
 */
import type { UserChatClient } from '#/features/support/chat/createUserChatClient';
import { type ChatClientState, isChatVisible } from '#/features/support/chat/state/clientState';
import { apiScopeFromQuery, apiScopeWithTimeout } from '#/shared/api/core/http/apiScope';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import { queryConfigRealtimeMake } from '#/shared/api/core/query/queryConfigRealtimeMake';
import { queryDependsOn } from '#/shared/api/core/query/queryDependsOn';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryObserver } from '#/shared/api/core/query/queryObserver';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { envRegion } from '#/shared/env/utils/envRegion';
import type { EnumValue } from '#/shared/other/core/EnumValue';

// Support buttons all over the app read this file: it leaves the chat library to `import()`.

export const SupportVipChatVisibility = {
  Hidden: 'hidden',
  Pending: 'pending',
  Visible: 'visible',
} as const;
export type SupportVipChatVisibility = EnumValue<typeof SupportVipChatVisibility>;

export function supportVipChatVisibilityOf(state: ChatClientState): SupportVipChatVisibility {
  // Unknown access is kept apart from a refusal, so a caller can wait instead of hiding the chat
  // too early.
  if (state.access.availability === 'unknown') return SupportVipChatVisibility.Pending;
  return isChatVisible(state) ? SupportVipChatVisibility.Visible : SupportVipChatVisibility.Hidden;
}

/**
 * An access error also ends the wait, so a settled state may still have unknown availability and
 * count as pending.
 */
function supportVipChatAccessIsSettled({ access, accessError }: ChatClientState): boolean {
  return access.availability !== 'unknown' || accessError !== null;
}

export function supportVipChatIsEligible(isLoggedIn: boolean): boolean {
  return isLoggedIn && envRegion().isVipMessengerEnabled;
}

/** What the chat's queries share. The client copes with a missing network, and retries, itself. */
export const SUPPORT_VIP_CHAT_QUERY = {
  enabled: ({ isLoggedIn }: { isLoggedIn: boolean }) => supportVipChatIsEligible(isLoggedIn),
  networkMode: 'always',
  refetchInterval: false,
  retry: false,
} as const;

/** The app's one chat client. It lives as long as this entry. */
export function supportVipChatClientQuery(): QueryConfig<UserChatClient> {
  return queryConfigRealtimeMake({
    ...SUPPORT_VIP_CHAT_QUERY,
    queryKey: queryKeyMake(supportVipChatClientQuery),
    // The chat has a connection of its own.
    fedBy: [],
    queryFn: async () => (await import('./vipChatClient')).supportVipChatClientStart(),
    onRefresh: async () => {},
  });
}

export function supportVipChatClientGet(context: { signal: AbortSignal }): Promise<UserChatClient> {
  return queryDependsOn(supportVipChatClientQuery(), { scope: apiScopeFromQuery(context) });
}

/**
 * Resolves once access is settled, and rejects when the caller aborts or the timeout fires,
 * whichever comes first.
 */
function supportVipChatAccessSettle(client: UserChatClient, signal: AbortSignal): Promise<void> {
  return new Promise((resolve, reject) => {
    const [timeout, { done }] = apiScopeWithTimeout();
    const either = AbortSignal.any([signal, timeout.signal]);
    const check = () => {
      // Runs for state changes and aborts alike. Until one of them ends the wait, it returns and
      // leaves the subscriptions in place.
      if (!either.aborted && !supportVipChatAccessIsSettled(client.getState())) return;
      unsubscribe();
      done();
      either.removeEventListener('abort', check);
      // The caller's own abort is tested first, so a cancelled query rejects with its own reason
      // and not with the timeout's error.
      if (signal.aborted) reject(signal.reason);
      else if (either.aborted) reject(new Error('VIP chat access did not settle in time'));
      else resolve();
    };
    const unsubscribe = client.subscribe(check);
    either.addEventListener('abort', check);
    // Must come last: check uses unsubscribe, and a signal that was aborted before the listener
    // was added fires no event.
    check();
  });
}

/** The client's state, from the moment that the user's access is known. */
export function supportVipChatStateQuery(): QueryConfig<ChatClientState> {
  return queryConfigRealtimeMake({
    ...SUPPORT_VIP_CHAT_QUERY,
    queryKey: queryKeyMake(supportVipChatStateQuery),
    // The chat has a connection of its own.
    fedBy: [],
    queryFn: async (context) => {
      let followed = await supportVipChatClientGet(context);
      // Observed during the wait too: an entry that nobody watches goes, and its client with it.
      const observer = queryObserver(supportVipChatClientQuery());
      const waitEnd = observer.subscribe(() => {});
      // A failed wait lets go of the client entry before the error passes on; otherwise this
      // observer would hold it for good.
      await supportVipChatAccessSettle(followed, context.signal).catch((error) => {
        waitEnd();
        throw error;
      });

      // Reads followed when it is called, so after a switch it publishes the new client's state.
      const publish = () => queryUpdate(supportVipChatStateQuery(), followed.getState());
      let stateStop = followed.subscribe(publish);
      const follow = ({ data: client }: { data?: UserChatClient }) => {
        // Results without a client, or with the one already followed, change nothing. The old
        // subscription ends before the new one starts, so two clients never feed the entry at
        // once.
        if (!client || client === followed) return;
        stateStop();
        followed = client;
        stateStop = client.subscribe(publish);
        publish();
      };
      const observerStop = observer.subscribe(follow);
      // The hold from the wait is released only after follow is subscribed, so the client entry is
      // not left unwatched in between.
      waitEnd();
      // Catches a client that was replaced during the wait, before follow was listening.
      follow(observer.getCurrentResult());

      const unsubscribe = () => {
        observerStop();
        // stateStop is read at this moment, so it ends the subscription to the latest client.
        stateStop();
      };
      return { data: followed.getState(), unsubscribe };
    },
  });
}

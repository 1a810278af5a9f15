import type { BareRouteName, RouteTarget } from '#/shared/navigation/core/routes';

/** The app's events and their payloads. */
type AppEvents = {
  /** A route's name, or its name with parameters. */
  navigate: BareRouteName | RouteTarget;
  /** Resets the stack to one route, unless the user stands on the account-deleted screen. */
  navReplace: 'Tabs';
  navReset: BareRouteName;
  localizationReload: undefined;
  /** A link and the query parameters to add to it. */
  deeplink: [link: string, params?: Record<string, string> | null];
  /** A loan was taken, or may have been: what it was asked with isn't offered again. */
  borrow: 'success' | 'unknown';
  buyCryptoCardToken: string;
  tradeChartPrice: { price: string; surface: string };
  /** The price of the tapped row. */
  depth: string;
};

export type AppEventName = keyof AppEvents;
export type AppEventHandler<Name extends AppEventName> = (payload: AppEvents[Name]) => void;

type Payload<Name extends AppEventName> = undefined extends AppEvents[Name]
  ? [payload?: AppEvents[Name]]
  : [payload: AppEvents[Name]];

const handlers = new Map<AppEventName, Set<AppEventHandler<never>>>();

/** Delivers the payload, before it returns, to everyone subscribed at this moment. */
export function eventBusEmit<Name extends AppEventName>(name: Name, ...args: Payload<Name>): void {
  for (const handler of [...(handlers.get(name) ?? [])]) {
    try {
      (handler as AppEventHandler<Name>)(args[0] as AppEvents[Name]);
    } catch (error) {
      // Neither the sender nor the other handlers suffer; the app's error reporter still sees it.
      queueMicrotask(() => {
        throw error;
      });
    }
  }
}

/** Returns the function that ends the subscription. */
export function eventBusSubscribe<Name extends AppEventName>(
  name: Name,
  handler: AppEventHandler<Name>,
): () => void {
  // A handler of its own for each subscription, so that ending one leaves an equal one alone.
  const own: AppEventHandler<Name> = (payload) => handler(payload);
  const subscribed = handlers.get(name) ?? new Set();
  handlers.set(name, subscribed.add(own));
  return () => {
    subscribed.delete(own);
  };
}

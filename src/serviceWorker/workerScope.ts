// What the worker uses of its global scope: the type library of pages doesn't know workers.

type Waiting = { waitUntil: (work: Promise<unknown>) => void };

export type WorkerFetchEvent = Waiting & {
  request: Request;
  /** The page that a navigation makes. */
  resultingClientId: string;
  respondWith: (response: Promise<Response>) => void;
};

type WorkerMessageEvent = Waiting & { data: unknown; ports: readonly MessagePort[] };

type Events = {
  install: Waiting;
  activate: Waiting;
  fetch: WorkerFetchEvent;
  message: WorkerMessageEvent;
};

type WorkerScope = {
  addEventListener: <Name extends keyof Events>(
    name: Name,
    listener: (event: Events[Name]) => void,
  ) => void;
  clients: {
    claim: () => Promise<void>;
    get: (id: string) => Promise<{ visibilityState: DocumentVisibilityState } | undefined>;
    matchAll: (options: {
      type: 'window';
      includeUncontrolled: boolean;
    }) => Promise<readonly { id: string }[]>;
  };
  registration: ServiceWorkerRegistration;
  skipWaiting: () => Promise<void>;
  /** `public/notifications.js` says it, which needs it without the rest of the worker, too. */
  FOREIGN_PAGE: RegExp;
};

export const worker = globalThis as unknown as WorkerScope;

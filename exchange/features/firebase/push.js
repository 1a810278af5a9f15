// Browsers get push messages from servers of their makers, which can't reach this exchange. This stands
// in for them: the app's worker hears of each message from whichever window holds the stream. Firebase's
// own client does all the rest, and its requests come here, too.
(() => {
  const base = new URL('.', document.currentScript.src).href;
  const KEY = 'push/endpoint';
  const SERVICES = {
    'firebaseinstallations.googleapis.com': 'installations',
    'fcmregistrations.googleapis.com': 'messaging',
  };

  const { fetch } = globalThis;
  globalThis.fetch = (address, init) => {
    const url = new URL(address.url ?? address, location.href);
    const service = SERVICES[url.host];
    return fetch(service ? `${base}${service}${url.pathname}${url.search}` : address, init);
  };

  let streamEnd = () => {};

  /** One window listens for all: a browser keeps six connections to an address. */
  const listen = (token) =>
    navigator.locks.request('push stream', async () => {
      if (localStorage.getItem(KEY) !== token) return;
      const { active } = await navigator.serviceWorker.ready;
      const stream = new EventSource(`${base}stream/${token}`);
      stream.onmessage = ({ data }) =>
        active.postMessage({ type: 'push', message: JSON.parse(data) });
      await new Promise((end) => {
        streamEnd = end;
      });
      stream.close();
    });

  const subscriptionMake = (token) => ({
    endpoint: `${base}endpoint/${token}`,
    getKey: (name) => new TextEncoder().encode(name + token).buffer,
    unsubscribe: async () => {
      localStorage.removeItem(KEY);
      streamEnd();
      return true;
    },
  });

  let subscription = null;
  const subscriptionGet = () => {
    const token = localStorage.getItem(KEY);
    if (!token) {
      subscription = null;
    } else if (!subscription?.endpoint.endsWith(token)) {
      subscription = subscriptionMake(token);
      listen(token);
    }
    return subscription;
  };

  const pushManager = {
    getSubscription: async () => subscriptionGet(),
    subscribe: async ({ applicationServerKey, userVisibleOnly }) => {
      if (!applicationServerKey || !userVisibleOnly) throw new DOMException('', 'NotAllowedError');
      localStorage.setItem(KEY, crypto.randomUUID());
      return subscriptionGet();
    },
  };
  Object.defineProperty(ServiceWorkerRegistration.prototype, 'pushManager', { value: pushManager });
  globalThis.pushStandIn = pushManager;
})();

// Takes push messages, shows their notifications, and brings the app to the front when one is tapped:
// phones let only a service worker do that. `src/platform/push.ts` and `systemNotifications.ts` hear of
// it. The development server offers it as it is; a built app has it inside the worker that also serves
// its files.

/**
 * What the browser may open on this origin besides the app: files, and the exchange's own pages, in any
 * language. `docs/nginx.conf` has the same list.
 */
self.FOREIGN_PAGE =
  /^(\/[a-z]{2}(-[a-z]{2})?)?\/(terms|privacy-policy|blog|institutional|help|store|chat|provider|images|static|cdn|updates|api|v\d|dev|__control)(\/|$)|\.\w+$/;

self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()));

self.addEventListener('push', (event) => event.waitUntil(pushTake(event.data.json())));

// The local exchange can't reach a browser through its maker's servers, so a window hands them over.
self.addEventListener('message', (event) => {
  if (event.data.type === 'push') event.waitUntil(pushTake(event.data.message));
});

self.addEventListener('notificationclick', (event) => {
  event.notification.close();
  event.waitUntil(appOpen(event.notification.data));
});

/** The app's windows. The charts are pages within them, and other pages of the site know nothing of it. */
async function appPages() {
  const pages = await self.clients.matchAll({ type: 'window' });
  return pages.filter(
    ({ frameType, url }) =>
      frameType === 'top-level' && !self.FOREIGN_PAGE.test(new URL(url).pathname),
  );
}

/** Also for a user who is looking at the app: iPhones end the messages of whoever shows nothing. */
async function pushTake(message) {
  for (const page of await appPages()) page.postMessage({ type: 'push', message });
  if (!message.notification) return;
  const { title = '', body } = message.notification;
  await self.registration.showNotification(title, { body, data: message });
}

async function appOpen(message) {
  const [page] = await appPages();
  if (page) {
    page.postMessage({ type: 'notificationTap', message });
    await page.focus();
    return;
  }
  // The app reads it while it starts.
  const cache = await self.caches.open('notifications');
  await cache.put('/tapped', new Response(JSON.stringify(message)));
  await self.clients.openWindow('/');
}

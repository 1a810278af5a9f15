// Shows notifications and brings the app to the front when one is tapped: phones let only a
// service worker do that. `src/platform/systemNotifications.ts` talks to it. The development server
// offers it as it is; a built app has it inside the worker that also serves its files.

/**
 * What the browser may open on this origin besides the app: downloads, pictures, chat files, and the
 * pages of the store, of outside providers, of the help centre and for developers.
 */
self.FOREIGN_PAGE =
  /^\/(v\d|store|updates|images|cdn|static|provider|chat|help|dev|__control)(\/|$)|\.\w+$/;

self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()));

self.addEventListener('notificationclick', (event) => {
  event.notification.close();
  event.waitUntil(appOpen(event.notification.data));
});

async function appOpen(notification) {
  const pages = await self.clients.matchAll({ type: 'window' });
  // The charts are pages within the app's, and other pages of the site would let the tap pass.
  const page = pages.find(
    ({ frameType, url }) =>
      frameType === 'top-level' && !self.FOREIGN_PAGE.test(new URL(url).pathname),
  );
  if (page) {
    page.postMessage({ type: 'notificationTap', notification });
    await page.focus();
    return;
  }
  // The app reads it while it starts.
  const cache = await self.caches.open('notifications');
  await cache.put('/tapped', new Response(JSON.stringify(notification)));
  await self.clients.openWindow('/');
}

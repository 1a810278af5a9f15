// Shows notifications and brings the app to the front when one is tapped: phones let only a
// service worker do that. `src/platform/systemNotifications.ts` talks to it. The development server
// offers it as it is; a built app has it inside the worker that also serves its files.

self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()));

self.addEventListener('notificationclick', (event) => {
  event.notification.close();
  event.waitUntil(appOpen(event.notification.data));
});

async function appOpen(notification) {
  const pages = await self.clients.matchAll({ type: 'window' });
  // The charts are pages within the app's.
  const page = pages.find(({ frameType }) => frameType === 'top-level');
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

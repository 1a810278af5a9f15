import { pinCreate } from './pin';
import { phoneOpen, type Session, sessionStart } from './session';

let session: Session;
beforeEach(async () => {
  session = await sessionStart();
});
afterEach(() => session.close());

/** Takes all the room that the browser gives, as the worker does with the app's files. */
function copiesFill(): Promise<void> {
  const fill = (copies: Cache, size: number): Promise<void> => {
    if (size < 100) return Promise.resolve();
    const kept = copies.put(`/${Math.random()}`, new Response(new Uint8Array(size)));
    return kept.then(
      () => fill(copies, size),
      () => fill(copies, Math.round(size / 2)),
    );
  };
  return caches.open('app/files').then((copies) => fill(copies, 500_000));
}

/** The browser looks at the room that is left when so much is written, and else now and then. */
function roomMeasure(): Promise<void> {
  const opening = indexedDB.open('large', 1);
  opening.onupgradeneeded = () => opening.result.createObjectStore('files');
  return new Promise((resolve, reject) => {
    // It may have looked already, and then has no room for so much as an empty store.
    opening.onerror = () => resolve();
    opening.onsuccess = () => {
      const writing = opening.result.transaction('files', 'readwrite');
      writing.objectStore('files').put(new Uint8Array(3_000_000), 'large');
      writing.onabort = () => resolve();
      writing.oncomplete = () => reject(new Error('There is room'));
    };
  });
}

test('a phone without room keeps a new PIN in place of the app’s copies', async () => {
  const page = await phoneOpen(session, 'about:blank');
  const devTools = await page.context().newCDPSession(page);
  const origin = session.exchange.url.replace('127.0.0.1', 'localhost');
  await devTools.send('Storage.overrideQuotaForOrigin', { origin, quotaSize: 3_000_000 });
  await page.goto('/auth/login');
  await page.getByTestId('LoginEmail').fill(session.exchange.demo.email);
  await page.getByTestId('LoginPassword').fill(session.exchange.demo.password);
  await page.evaluate(copiesFill);
  await page.evaluate(roomMeasure);

  await page.getByTestId('LoginSubmit').click();
  await pinCreate(page);
  await page.getByTestId('PinCode').waitFor({ state: 'detached' });
  expect(await page.evaluate(() => caches.has('app/files'))).toBe(false);
  await page.reload();
  await page.getByTestId('PinLogOut').waitFor();
});

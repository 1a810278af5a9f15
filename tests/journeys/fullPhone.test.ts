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
  return new Promise((resolve) => {
    opening.onsuccess = () => {
      const writing = opening.result.transaction('files', 'readwrite');
      writing.objectStore('files').put(new Uint8Array(3_000_000), 'large');
      writing.onabort = () => resolve();
    };
  });
}

test('a phone without room keeps a new PIN in place of the app’s copies', async () => {
  const page = await phoneOpen(session, '/auth/login');
  await page.getByTestId('LoginEmail').fill(session.exchange.demo.email);
  await page.getByTestId('LoginPassword').fill(session.exchange.demo.password);
  const devTools = await page.context().newCDPSession(page);
  const { origin } = new URL(page.url());
  await devTools.send('Storage.overrideQuotaForOrigin', { origin, quotaSize: 3_000_000 });
  await page.evaluate(copiesFill);
  await page.evaluate(roomMeasure);

  await page.getByTestId('LoginSubmit').click();
  await pinCreate(page);
  await page.getByTestId('PinCode').waitFor({ state: 'detached' });
  await page.reload();
  await page.getByTestId('PinLogOut').waitFor();
});

import type { Page } from 'playwright-core';
import { phoneOpen, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

async function control(page: Page, call: string, data: object) {
  await page.request.post(`/__control/${call}`, { data });
}

/** A phone that is signed in to the demo account and known to the push service. */
async function phoneSignedIn(): Promise<Page> {
  const page = await phoneOpen(session);
  await control(page, 'sign-in', {});
  await Promise.all([page.waitForResponse(/push\/stream/), page.reload()]);
  await page.getByText('Total balance').waitFor();
  return page;
}

test('a session that is ended from another phone is over at once', async () => {
  const lost = await phoneSignedIn();
  const own = await phoneSignedIn();
  const launch = { kind: 'launch', params: { href: 'korvex://settings/sessions' } };
  await control(own, 'push', { frame: launch, isStart: true });
  await own.reload();

  await own.getByTestId('ActiveSession').nth(1).getByTestId('ActiveSessionEnd').click();

  await own.getByText('Session ended').waitFor();
  await lost.getByRole('button', { name: 'Log in' }).first().waitFor();
});

/*
 * Walks one phone through the account page against a session shared by the file: sign in, set a
 * PIN, see the lock reported as on, log out. The steps build on each other, so their order
 * matters.
 */
import { pinCreate } from './pin';
import { phoneOpen, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

test('the account, opened from home, locks the app with a PIN and logs out', async () => {
  const page = await phoneOpen(session);
  await page.request.post('/__control/sign-in', { data: {} });
  await page.reload();

  await page.getByTestId('HomeAccount').click();
  await page.getByTestId('AccountAppLockField').click();
  await page.getByTestId('AppLockPin').click();
  await pinCreate(page);
  await page.getByTestId('AppLockPinChange').waitFor();
  await page.getByTestId('PinCode').waitFor({ state: 'detached' });
  await page.goBack();
  await page.getByTestId('AccountAppLockField').getByText('On').waitFor();

  await page.getByTestId('AccountLogOut').click();
  await page.getByTestId('AccountLogoutModalConfirm').click();
  await page.getByTestId('Register').waitFor();
  // page.request shares the page's cookies, so this asks the exchange itself whether the phone is
  // logged out.
  const settings = await (await page.request.get('/v2/settings')).json();
  expect(settings.data.user.email).toBeUndefined();
});

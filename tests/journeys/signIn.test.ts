/*
 * Walks guests through the login form and what may follow it: a code from an e-mail, a second
 * factor, a passkey, a Google window or a new password. A helper opens a phone, prepares it if
 * asked and sends the credentials, and the tests take up from the screen that comes next. Codes
 * and links are read from the exchange's control calls in place of a mailbox or an authenticator.
 * The exchange is shared by all tests, and some accounts appear in more than one, so what a test
 * does to an account can matter to a later one.
 */
import type { Page } from 'playwright-core';
import { authenticatorAdd, passkeyAdd } from './authenticatorAdd';
import { pinCreate } from './pin';
import { phoneOpen, phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

/**
 * The password that goes out unless a test passes another, as those do that have just replaced it.
 */
const PASSWORD = 'Demo-2468';

async function control<Answer>(page: Page, call: string): Promise<Answer> {
  // The type argument is only a promise of the caller: nothing checks the JSON against it, and a
  // wrong shape shows up later as an undefined code or link.
  return (await page.request.get(`/__control/${call}`)).json();
}

/** A guest's phone with the sign-in form filled in and sent. */
async function signIn(email: string, phonePrepare?: (page: Page) => Promise<void>): Promise<Page> {
  const page = await phoneOpen(session, '/auth/login');
  // Runs on the open page but before the credentials go out, since the app may ask for a passkey
  // as soon as they are accepted. A change made to the page's own objects would also be lost if
  // the page were loaded after it.
  await phonePrepare?.(page);
  await credentialsSend(page, email);
  return page;
}

async function credentialsSend(page: Page, email: string, password = PASSWORD) {
  // Filling replaces what a field holds, so the same form can be sent again after a refusal
  // without being emptied first.
  await page.getByTestId('LoginEmail').fill(email);
  await page.getByTestId('LoginPassword').fill(password);
  await page.getByTestId('LoginSubmit').click();
}

async function codeEnter(page: Page, screen: string, code: string) {
  // The screen narrows the search to one code field. Nothing is pressed here: the device and
  // two-factor screens send a full code by themselves, while the window that links a Google
  // account needs its button.
  await page.getByTestId(screen).getByTestId('FieldInput').fill(code);
}

test('a wrong password is refused, the right one opens the account, and logging out closes it', async () => {
  const page = await signIn('nobody@korvex.test');
  await page.getByText('Wrong email or password').waitFor();

  await credentialsSend(page, session.exchange.demo.email);
  await pinCreate(page);
  await page.getByTestId('PinCode').waitFor({ state: 'detached' });
  // A reload brings the lock screen back, and the logout is started from there, without the PIN.
  await page.reload();
  await page.getByTestId('PinLogOut').click();
  await page.getByTestId('AccountLogoutModalConfirm').click();
  await page.getByRole('button', { name: 'Log in' }).first().waitFor();
});

test('an order that a guest begins outlives the sign-in, but isn’t there for the next user', async () => {
  const page = await phoneOpen(session, '/trade/BTC-USDT?type=spot');
  await page.getByTestId('TooltipClose').click();
  const amount = page.getByTestId('Trade/From/amount');
  await amount.fill('0.125');
  await page.getByTestId('Trade/Form/login').click();
  await credentialsSend(page, session.exchange.demo.email);
  await pinCreate(page);
  // The buy button takes the place of the login button once the account is there. The amount is
  // read without waiting, so this has to come first.
  await page.getByTestId('Trade/Form/submit/buy').waitFor();
  expect(await amount.inputValue()).toBe('0.125');

  await page.getByTestId('Tab/Home').click();
  await page.getByTestId('HomeAccount').click();
  await page.getByTestId('AccountLogOut').click();
  await page.getByTestId('AccountLogoutModalConfirm').click();
  await page.getByTestId('Tab/Trade').click();
  await page.getByTestId('Trade/Form/login').waitFor();
  expect(await amount.inputValue()).toBe('');
});

test('a forgotten password is replaced through the link in the e-mail, once', async () => {
  const email = 'family@korvex.test';
  const page = await phoneOpen(session, '/auth/login');
  await page.getByTestId('LoginEmail').fill(email);
  await page.getByTestId('ForgotPassword').click();
  await page.getByTestId('RecoveryLinkSentGoHome').waitFor();

  const { link } = await control<{ link: string }>(page, `mail?email=${email}`);
  // The same link is used twice with the same input. The first pass changes the password, the
  // second has to be refused, and the sign-in afterwards uses the password from the first.
  for (const answer of ['Your password is changed', 'This link is no longer valid']) {
    await page.goto(link);
    await page.getByTestId('ResetEmail').fill(email);
    await page.getByTestId('ResetPassword').fill('Another-2468');
    await page.getByTestId('ResetPasswordConfirmation').fill('Another-2468');
    await page.getByTestId('ResetSubmit').click();
    await page.getByText(answer).waitFor();
  }
  await credentialsSend(page, email, 'Another-2468');
  await page.getByTestId('PinCode').waitFor();
});

test('whoever sends a new password again after a lost answer reads that it is probably in force', async () => {
  const email = 'twice@korvex.test';
  await session.control('account-add', { email });
  const page = await phoneOpen(session, 'about:blank');
  await page.request.post('/v2/password/forgot', { data: { email } });
  // The e-mail exists only after the request above has been answered, which is why the link may be
  // taken as present.
  await page.goto((await session.control('mail', { email }))!.link!);
  await page.getByTestId('ResetEmail').fill(email);
  await page.getByTestId('ResetPassword').fill('Another-2468');
  await page.getByTestId('ResetPasswordConfirmation').fill('Another-2468');
  // Set just before the press, so that it meets this very request: the exchange handles it, but
  // the page never hears of it.
  await session.control('fault', { path: '/v2/password/reset', isAnswerLost: true });
  await page.getByTestId('ResetSubmit').click();
  await page.getByText('We don’t know if this went through').waitFor();
  // As a screen reader presses: a touch would send the notice away, too.
  await page.locator('[data-testid=ResetSubmit]:not([aria-busy])').dispatchEvent('click');
  await page.getByText('your new password is probably in force').waitFor();
  await page.getByTestId('Toast/error').waitFor({ state: 'detached' });
  await credentialsSend(page, email, 'Another-2468');
  await page.getByTestId('PinCode').waitFor();
});

test('a new device is confirmed by e-mail once', async () => {
  const email = 'newdevice@korvex.test';
  const page = await signIn(email);
  await codeEnter(page, 'DeviceVerifyAuth', '000000');
  await page.getByText('The code is wrong or too old').waitFor();

  // Read after the wrong attempt, so the code in the e-mail still has to count after one refusal.
  const { code } = await control<{ code: string }>(page, `mail?email=${email}`);
  await codeEnter(page, 'DeviceVerifyAuth', code);
  await page.getByTestId('PinCode').waitFor();
});

test('an account with two second factors takes the passkey of the phone, or else a code', async () => {
  const email = 'both@korvex.test';
  // No code is entered on this phone: reaching the PIN screen shows that the passkey alone was
  // enough.
  const withPasskey = await signIn(email, (page) => passkeyAdd(session, page, email));
  await withPasskey.getByTestId('PinCode').waitFor();

  // A second phone of the same account, this time without a passkey, has to offer the code
  // instead.
  const withCode = await signIn(email);
  await codeEnter(withCode, 'TwoFactorAuth', '000000');
  await withCode.getByText('The code is wrong or was used already').waitFor();
  const { code } = await control<{ code: string }>(withCode, `totp?email=${email}`);
  await codeEnter(withCode, 'TwoFactorAuth', code);
  await withCode.getByTestId('PinCode').waitFor();
});

/** Asks for passkeys as browsers with a window do: no press reaches the page until that is over. */
const passkeyPromptCover = (page: Page) =>
  page.evaluate(() => {
    // Registered on the window for the capture phase, this runs before any handler of the page and
    // stops the click there. Typing isn't affected, so a code can still be entered while the
    // prompt is open.
    const swallow = (event: Event) => event.stopImmediatePropagation();
    // The promise never resolves. It ends only when the app aborts its request, and then with the
    // reason given by the app.
    navigator.credentials.get = ({ signal } = {}) =>
      new Promise((_, reject) => {
        addEventListener('click', swallow, true);
        // Shows up as the attribute data-passkey-asked, which a test can wait for to know that the
        // prompt is open.
        document.body.dataset.passkeyAsked = '';
        signal?.addEventListener('abort', () => {
          // A listener is removed only if both the function and the capture flag are the same as
          // when it was added; otherwise clicks would stay blocked.
          removeEventListener('click', swallow, true);
          reject(signal.reason);
        });
      });
  });

test('a code whose answer was lost leads back to the password once it no longer counts', async () => {
  const email = 'both@korvex.test';
  const page = await signIn(email, passkeyPromptCover);
  await page.locator('[data-passkey-asked]').waitFor();
  await session.control('fault', { path: '/v2/2fa/validate', isAnswerLost: true });
  const { code } = await control<{ code: string }>(page, `totp?email=${email}`);
  await codeEnter(page, 'TwoFactorAuth', code);
  await page.getByText('It’s safe to try again').waitFor();
  // This press gets through only if the app has called off its passkey request by now. Were the
  // prompt still open, the click would be swallowed and the next message would never come.
  await page.getByTestId('TwoFactorSubmit').click();
  await page.getByText('Please sign in again').waitFor();
  await credentialsSend(page, email);
  await page.getByTestId('TwoFactorAuth').waitFor();
});

test('whoever has only a passkey is led back to the password once the sign-in is over', async () => {
  const email = 'passkey@korvex.test';
  const refusal = { status: 401, body: { message: 'Who are you?' } };
  // Has to be set before the sign-in, because the passkey is sent for checking without a further
  // press. The message of the refusal then serves as the sign that this has happened.
  await session.control('fault', { path: '/v2/2fa/validate', ...refusal });
  const page = await signIn(email, (phone) => passkeyAdd(session, phone, email));
  await page.getByText(refusal.body.message).waitFor();
  // With the first attempt refused and the sign-in ended, the next try with the passkey can't
  // succeed, and the login form must come back.
  await session.control('end-sessions', { email });
  await page.getByTestId('TwoFactorPasskey').click();
  await page.getByTestId('LoginSubmit').waitFor();
});

test('a sign-in with Google ends in its own window, and can be called off or begun again there', async () => {
  const page = await phoneOpen(session, '/auth/login');
  const google = async (button: string) => {
    // The wait begins before the click, or a window that opens quickly could be missed.
    const opened = page.waitForEvent('popup');
    await page.getByTestId(button).click();
    return opened;
  };
  const first = await google('AuthProviderGoogle');
  await first.getByRole('button', { name: 'Cancel' }).click();
  await page.getByTestId('AuthProviderWindowModal').waitFor({ state: 'detached' });

  const closed = await google('AuthProviderGoogle');
  // Closing the window by hand isn't the same as cancelling: the app's own dialog stays, and its
  // button opens the second window.
  await closed.close();
  const second = await google('ProviderWindowOpen');
  const { email } = session.exchange.demo;
  // The window closes as a result of this press, so the driver must not wait for anything in it
  // afterwards.
  await second.getByRole('button', { name: email }).click({ noWaitAfter: true });

  // The account is there already, and the two are connected once.
  await page.getByTestId('AuthProviderLinkModal').waitFor();
  const { code } = await control<{ code: string }>(page, `mail?email=${email}`);
  await codeEnter(page, 'AuthProviderLinkModal', code);
  await page.getByTestId('AuthProviderLinkModal').getByTestId('Submit').click();
  await page.getByTestId('PinCode').waitFor();
  expect(second.isClosed()).toBe(true);
});

test('a browser that can’t write passkeys as JSON adds one, and signs in with another', async () => {
  const jsonForget = (page: Page) =>
    page.evaluate(() => {
      // Holds only for the document that is open now: a new load brings the method back. That is
      // why it is done after the page has opened and before a passkey is added.
      Reflect.deleteProperty(PublicKeyCredential.prototype, 'toJSON');
    });
  const page = await phoneSignedIn(session, '/settings/2fa');
  await jsonForget(page);
  await authenticatorAdd(page);
  await page.getByTestId('TwoFaPasskeys').click();
  await page.getByTestId('PasskeyCreate').click();
  await page.getByTestId('PasskeyItem').waitFor();

  // A passkey counts its uses, and that of the account with two factors is on another phone by now.
  const email = 'passkey@korvex.test';
  const next = await signIn(email, async (phone) => {
    await jsonForget(phone);
    await passkeyAdd(session, phone, email);
  });
  await next.getByTestId('PinCode').waitFor();
});

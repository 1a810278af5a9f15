/*
 * Drives the account's settings through the screens: password, deletion, leverage, the
 * cash-balance decision, language and billing country. The tests share one session, whose control
 * calls prepare accounts, read mail, list requests and inject faults, while phoneSignedIn gives
 * each test its own page. Tests that alter or delete an account mostly add one under an e-mail of
 * their own, so that they do not disturb each other. Where a screen alone could mislead, the test
 * also asks the exchange what was stored or sent.
 */
import type { Page } from 'playwright-core';
import { pinCreate } from './pin';
import { phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

const NEW_PASSWORD = 'Another-2468';

/**
 * Stops at the press and does not wait for an outcome, so it serves both a login that succeeds and
 * one that is refused. The caller waits for what it expects.
 */
async function signIn(page: Page, email: string, password: string) {
  await page.getByRole('button', { name: 'Log in' }).first().click();
  await page.getByTestId('LoginEmail').fill(email);
  await page.getByTestId('LoginPassword').fill(password);
  await page.getByTestId('LoginSubmit').click();
}

/** Presses what asks for a code by e-mail, and enters that code. */
async function mailCodeEnter(page: Page, email: string, button: string) {
  // Listening starts before the press, or a quick answer could be missed. The mail is read only
  // after that answer, when the code has been requested; read sooner, there might be none yet.
  const sent = page.waitForResponse('**/v2/verification');
  await page.getByTestId(button).click();
  await sent;
  const mail = await session.control('mail', { email });
  const modal = page.getByTestId('EmailOnlyModal');
  await modal.getByRole('textbox').fill(mail!.code!);
  await modal.getByTestId('Submit').click();
}

/**
 * Both fields get the same text, so the confirmation matches. The old password is left to the
 * caller, because an account without a password has no such field to fill.
 */
async function newPasswordType(page: Page) {
  await page.getByTestId('NewPassword').fill(NEW_PASSWORD);
  await page.getByTestId('PasswordConfirmation').fill(NEW_PASSWORD);
}

test('an empty account changes its password, signs in with it and deletes itself', async () => {
  const email = 'leaver@korvex.test';
  // The 5 USDT are there to make the first attempt at deletion fail.
  await session.control('account-add', { email, balances: { main: { USDT: '5' } } });
  await session.control('account', { email, account: { logoutTime: 60 } });
  const page = await phoneSignedIn(session, '/', email);
  await page.getByTestId('HomeAccount').click();
  await page.getByTestId('AccountPassword').click();
  await page.getByTestId('OldPassword').fill('Wrong-1357');
  await newPasswordType(page);
  await page.getByTestId('PasswordSave').click();
  await page.getByText('Wrong password').first().waitFor();
  // Only the old password is typed again: the refusal must have left the two new ones in the form,
  // or this save would not succeed.
  await page.getByTestId('OldPassword').fill(session.exchange.demo.password);
  await page.getByTestId('PasswordSave').click();
  await page.getByText('Your new password is saved').waitFor();

  await page.getByTestId('HomeAccount').click();
  await page.getByTestId('AccountLogOut').click();
  await page.getByTestId('AccountLogoutModalConfirm').click();
  // Logging in with the new password proves that the exchange stored it, beyond what the notice
  // said.
  await signIn(page, email, NEW_PASSWORD);
  await pinCreate(page);

  await page.getByTestId('HomeAccount').click();
  await page.getByTestId('AccountDelete').click();
  await page.getByTestId('DeleteAccountConfirm').click();
  const refusal = page.getByTestId('DeleteAccountErrorModal');
  await refusal.getByText('Your account still holds funds').waitFor();
  await refusal.getByTestId('ModalClose').click();
  // The next press on AccountDelete needs the earlier modal out of the way, so the test waits
  // until it has left the page.
  await page.getByTestId('DeleteAccountModal').waitFor({ state: 'detached' });

  // Takes the 5 USDT away again. The same confirmation now leads to a code by e-mail instead of
  // the refusal.
  await session.control('balance', { email, wallet: 'main', ticker: 'USDT', amount: '-5' });
  await page.getByTestId('AccountDelete').click();
  await mailCodeEnter(page, email, 'DeleteAccountConfirm');
  await page.getByTestId('AccountDeletedClose').click();
  // The password is the one that worked before, so the refusal shows that the account is gone.
  await signIn(page, email, NEW_PASSWORD);
  await page.getByText('Wrong email or password').waitFor();
});

test('whoever saves a password again after a lost answer reads once that it may be in force', async () => {
  const email = 'resaver@korvex.test';
  await session.control('account-add', { email });
  const page = await phoneSignedIn(session, '/', email);
  await page.getByTestId('HomeAccount').click();
  await page.getByTestId('AccountPassword').click();
  await page.getByTestId('OldPassword').fill(session.exchange.demo.password);
  await newPasswordType(page);
  // The change is carried out and only its answer is lost. That is why the second save, with the
  // same old password, is told "Wrong password": the new one is already in force.
  await session.control('fault', {
    path: '/api/v1/encryption/change-password',
    isAnswerLost: true,
  });
  await page.getByTestId('PasswordSave').click();
  await page.getByText('We don’t know if this went through').waitFor();
  // As a screen reader presses: a touch would send the notice away, too.
  await page.locator('[data-testid=PasswordSave]:not([aria-busy])').dispatchEvent('click');
  await page.getByText('Wrong password').waitFor();
  await page.getByTestId('Toast/info').getByText('may be in force already').waitFor();
  await page.getByTestId('Toast/error').waitFor({ state: 'detached' });
});

test('an account without a password creates one with a code from its e-mail', async () => {
  const email = 'provider@korvex.test';
  await session.control('account-add', { email });
  // Without a password hash the account is one that has no password, and its row reads "Not set".
  await session.control('account', { email, account: { passwordHash: null } });
  const page = await phoneSignedIn(session, '/', email);
  await page.getByTestId('HomeAccount').click();
  await page.getByTestId('AccountPassword').getByText('Not set').click();
  await newPasswordType(page);
  await mailCodeEnter(page, email, 'PasswordSave');
  await page.getByText('Your new password is saved').waitFor();

  await page.getByTestId('HomeAccount').click();
  await page.getByTestId('AccountPassword').click();
  // The form now asks for an old password, which it did not do before; so the account is known to
  // have one.
  await page.getByTestId('OldPassword').waitFor();
});

test('a lower leverage is saved only after the question', async () => {
  const page = await phoneSignedIn(session, '/', 'totp@korvex.test');
  await page.getByTestId('HomeAccount').click();
  const row = page.getByTestId('AccountLeverage');
  const slider = page.getByTestId('LeverageSlider');
  await row.getByText(/\dx/).click();
  // Begun before the press, because the link opens a page of its own. The promise is awaited more
  // than once below and gives that same page each time.
  const opened = page.context().waitForEvent('page');
  await page.getByTestId('AccountLeverageModal').getByRole('link').click();
  await (await opened).getByRole('heading', { name: 'Holding and owning KXT' }).waitFor();
  await (await opened).close();

  // A trial click waits until the slider is visible and has stopped moving, but presses nothing.
  // Measured during the modal's opening, the box could be wrong.
  await slider.click({ trial: true });
  const { width, height } = (await slider.boundingBox())!;
  // Two pixels inside the right edge picks the top of the range: on a slider 300 wide that is x =
  // 298. Further down, x = 2 picks the bottom in the same way.
  await slider.click({ position: { x: width - 2, y: height / 2 } });
  await page.getByTestId('AccountLeverageModalValue-futures').getByText('100x').waitFor();
  await page.getByTestId('AccountLeverageModalValue-margin').getByText('10x').waitFor();
  await page.getByTestId('AccountLeverageSave').click();
  await page.getByTestId('AccountLeverageModal').waitFor({ state: 'detached' });

  await row.getByText('100x').click();
  await slider.click({ position: { x: 2, y: height / 2 } });
  await page.getByTestId('AccountLeverageSave').click();
  await page.getByTestId('ReduceLeverageModal').getByTestId('ModalClose').click();
  await page.getByTestId('ReduceLeverageModal').waitFor({ state: 'detached' });
  // The question was closed, not confirmed, so the exchange must still hold 100. The slider keeps
  // its low value meanwhile, and the next save asks again.
  expect(await (await page.request.get('/v2/trade/margin/leverage')).json()).toMatchObject({
    leverage: 100,
  });
  await page.getByTestId('AccountLeverageSave').click();
  await page.getByTestId('ReduceLeverage/Confirm').click();
  // An exact match, since a plain one would also accept a text such as "21x".
  await row.getByText('1x', { exact: true }).waitFor();
});

test('the cash-balance decision waits for the end of the document, not of an error page', async () => {
  const page = await phoneSignedIn(session, 'about:blank');
  const settings = JSON.stringify({ state: { selectedRegion: 'tr' }, version: 3 });
  // Init scripts run before the page's own, so the app finds the region in its storage when it
  // starts. This is why the phone was opened on a blank page. The JSON has double quotes only and
  // so fits between the single ones.
  await page.addInitScript(
    `localStorage.setItem('storage/mmkv.default/store.devSettings', '${settings}')`,
  );
  // Otherwise Home would ask for the decision.
  const declined = { accepted: false, version: 1 };
  await page.request.post('/v2/consents/cashBalanceEvaluation', { data: declined });
  await page.goto('/');
  await page.getByTestId('HomeAccount').click();
  await page.getByTestId('AccountCashBalanceField').click();
  // The revision makes version 2 the current document, after version 1 was declined above. The
  // fault then turns the document's first load into an error page, and the button on that page
  // loads it again.
  await session.control('cash-balance-revise');
  await session.control('fault', { path: '/turkey/*', status: 503 });
  await page.getByTestId('CashBalanceDecide').click();
  await page.getByTestId('WebViewError').getByRole('button').click();

  const document = page.getByTestId('AccountCashBalanceModal').frameLocator('iframe');
  await document.getByText('Version 2').waitFor();
  // count() does not wait, so it comes after the text of version 2 is there; before that, a
  // missing button would prove nothing.
  expect(await page.getByTestId('CashBalanceAccept').count()).toBe(0);
  // Scrolling to the end inside the frame is what brings up the button to accept.
  await document.locator('html').evaluate((html) => html.scrollTo(0, html.scrollHeight));
  await page.getByTestId('CashBalanceAccept').click();
  await page.getByTestId('CashBalanceStatus').getByText('Accepted').waitFor();
  const sent = await session.control('requests', { path: '/v2/consents/cashBalanceEvaluation' });
  // The earlier refusal went to the same path, so the last request is the one to check. It must
  // name version 2, the text that was read.
  expect(sent.at(-1)?.body).toEqual({ accepted: true, version: 2 });
});

test('a new language reaches the screens beneath, and leaves what was typed there', async () => {
  const page = await phoneSignedIn(session, 'about:blank');
  // The system's way of handing over links.
  await page.addInitScript(() => {
    // Stands in for the browser's launch queue: the function the app registers is kept as
    // window.linkOpen, and the test calls it with a targetURL as the system would.
    const setConsumer = (linkOpen: unknown) => Object.assign(window, { linkOpen });
    Object.defineProperty(window, 'launchQueue', { value: { setConsumer } });
  });
  const linkOpen = (targetURL: string) => page.evaluate(`linkOpen({ targetURL: '${targetURL}' })`);
  await page.goto('/convert/USDT/BTC');
  const amount = page.getByTestId('Convert/from/amount');
  await amount.fill('12');
  await linkOpen('korvex://history');
  // An English date: a day, a month with a capital Latin letter, a year and a comma. The later
  // pattern wants a lower-case Cyrillic month in the same place, so it matches only once the
  // history beneath has been redrawn in the new language.
  await page
    .getByText(/^\d+\s[A-Z][a-z]+\s\d{4}, /)
    .first()
    .waitFor();
  await linkOpen('korvex://settings');
  await page.getByTestId('AccountLanguage').click();
  await page.getByTestId('LanguageOption-ua').click();
  await page.getByTestId('LanguageConfirm').click();
  await page.getByTestId('Language/Tabs').getByText('Застосунок').waitFor();
  // Screens beneath stay in the page with their own back buttons, so the last one belongs to the
  // screen in front. The locator is looked up anew at each press and so follows the stack down.
  const back = page.getByTestId('BackButton').last();
  await back.click();
  await page.getByTestId('AccountLanguage').click({ trial: true });
  await back.click();
  await page
    .getByText(/^\d+\s[а-яії]+\.?\s\d{4}, /)
    .first()
    .click({ trial: true });
  await back.click();
  // The trial click shows that the field is in front again and not covered. The value is read
  // after that.
  await amount.click({ trial: true });
  expect(await amount.inputValue()).toBe('12');
});

test('whose request to be deleted got no answer reads that, and not that somebody logged them out', async () => {
  const email = 'unsure@korvex.test';
  await session.control('account-add', { email });
  const page = await phoneSignedIn(session, '/', email);
  // The deletion takes effect but its answer is lost, so the app finds itself logged out without
  // knowing why.
  await session.control('fault', { path: '/v2/settings/delete-account', isAnswerLost: true });
  await page.getByTestId('HomeAccount').click();
  await page.getByTestId('AccountDelete').click();
  await mailCodeEnter(page, email, 'DeleteAccountConfirm');
  await page.getByText('You asked us to delete your account').waitFor();
  // Checked once the right notice is up, because count() reads the page as it is at that moment.
  expect(await page.getByTestId('AuthSessionEndedModal').count()).toBe(0);
});

test('the arrows choose the country that is seen, however far its list was scrolled', async () => {
  const page = await phoneSignedIn(session, '/settings/billing-address');
  await page.getByTestId('BillingAddressEdit').click();
  const field = page.getByTestId('BillingAddress/country');
  const focused = page.locator('[role=radio]:focus');
  // Opens the list, waits for a row, then goes from its search field to the rows with one arrow
  // press. Callers must count that press.
  const listOpen = async () => {
    await field.click();
    await page.getByTestId('Country/AF').waitFor();
    await page.getByTestId('CountrySelectModal').getByTestId('FieldInput').click();
    await page.keyboard.press('ArrowDown');
  };
  await listOpen();
  // Fourteen presses after the one in listOpen make fifteen, which is where Bangladesh is
  // expected.
  for (let row = 0; row < 14; row += 1) await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  await field.getByText('Bangladesh').waitFor();

  await listOpen();
  // The wheel acts on what lies under the mouse, so the pointer is first put on the list. After
  // 3000 pixels the focused row has left the page altogether, and the next arrow has to find a new
  // start.
  await focused.hover();
  await page.mouse.wheel(0, 3000);
  await focused.waitFor({ state: 'detached' });
  await page.keyboard.press('ArrowDown');
  // A row without a box gives y = 0 and fails the check below, as does one past the window's lower
  // edge: with y = 800 and a height of 56 it would end at 856, beyond 844.
  const { height = 0, y = 0 } = (await focused.boundingBox()) ?? {};
  expect(y > 0 && y + height <= 844).toBe(true);
  const seen = await focused.innerText();
  await page.keyboard.press('Enter');
  // Enter must choose the very row that was read on the screen, whichever it was.
  await field.getByText(seen).waitFor();
});

/*
 * Takes checks, codes and gift cards through the app, from the one who makes or buys them to the
 * one who uses them, and compares the screens with the exchange's balances and records. The
 * helpers cover the stretches that several tests share: filling in a draft, confirming it with the
 * codes, and claiming it to a wallet. Some things are made directly in the engine when only what
 * follows them is being tested. All tests share one session, so balances carry over between those
 * that use the same account.
 */
import type { Page } from 'playwright-core';
import { secondsOf } from '../../exchange/engine/clock';
import { Decimal } from '../../exchange/engine/decimal';
import { addressMake } from '../../exchange/engine/money/networkTable';
import { Checks } from '../../exchange/features/checks/Checks';
import { Codes } from '../../exchange/features/codes';
import { GiftCards } from '../../exchange/features/giftCards/GiftCards';
import { recentAppsRead } from './recentAppsRead';
import { phoneOpen, phoneSignedIn, placeTap, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
  // Its promotion would lie over the list of codes.
  await session.control('permissions', { permissions: { quickSend: 'hidden' } });
});
afterAll(() => session.close());

const TOTP = 'totp@korvex.test';
const ADDRESS = addressMake('TRC20', 'friend');

/**
 * A function, because the session exists only once beforeAll has run.
 */
const engine = () => session.exchange.exchange;
const accountOf = (email: string) => engine().accounts.byEmail(email)!;
/**
 * The available USDT of an account's main balance, as an exact decimal string.
 */
const mainOf = (email: string) =>
  engine().ledger.holding(accountOf(email), 'main', 'USDT').available.toFixed();
const submit = (page: Page, screen: string) =>
  page.getByTestId(screen).getByTestId('Submit').click();

/** A new account that has written so many checks of 10 USDT. */
async function writerAdd(email: string, count: number) {
  await session.control('account-add', {
    email,
    balances: { main: { USDT: '1000' } },
    hasTotp: true,
  });
  const checks = engine().product(Checks);
  // Checks are made in the engine in two steps, a request and its confirmation, without going
  // through the screens or their codes. Each takes 10 USDT from the 1000, and a count of 0 leaves
  // just the account.
  const request = () => checks.request(accountOf(email), { amount: '10', ticker: 'USDT', type: 1 });
  return Array.from({ length: count }, () => checks.confirm(request()));
}

/**
 * Codes go into the modal's fields by position, so they must come in the order of the fields: the
 * e-mail's code first, then the authenticator's.
 */
async function codesEnter(page: Page, modalId: string, codes: unknown[]) {
  const modal = page.getByTestId(modalId);
  for (const [index, code] of codes.entries())
    await modal.locator('input').nth(index).fill(String(code));
  await modal.getByTestId('Submit').click();
}

async function draftFill(page: Page) {
  // Waits until the balance is known before typing. This also means that the helper suits only
  // accounts that still hold exactly 1,000 USDT.
  await page.getByTestId('CheckMax').getByText('1,000 USDT').waitFor();
  await page.getByTestId('CheckAmountInput').fill('100');
  await submit(page, 'ChecksSetAmount');
  await submit(page, 'ChecksAddNote');
}

/** Gives the code from the e-mail and that of the authenticator app. */
async function reviewConfirm(page: Page, email: string) {
  // The wait is set up before the click so that the answer can't slip past. Only after it is the
  // mail read, since before that the code might not have been sent. The double click must not
  // start two confirmations.
  const mailed = page.waitForResponse('**/v2/verification');
  await page.getByTestId('ChecksReviewConfirmModal').getByTestId('Confirm').dblclick();
  await mailed;
  return [
    (await session.control('mail', { email }))?.code,
    (await session.control('totp', { email })).code,
  ];
}

async function claimSend(page: Page) {
  await page.getByTestId('CheckRecipient/firstName').fill('Ann');
  await page.getByTestId('CheckRecipient/lastName').fill('Lee');
  await page.getByTestId('CheckRecipient/country').getByRole('button').click();
  // The choice is looked for in the whole page, not within the country field.
  await page.getByText('Austria').click();
  await submit(page, 'ChecksRecipientDetails');
  await page.getByTestId('CheckNetwork/TRC20').click();
  // An address of another network is tried first. The form must refuse it with an error that names
  // Tron and stay open, so that the right address can then take its place.
  await page.getByTestId('CheckAddress').fill(addressMake('ERC20', 'friend'));
  await submit(page, 'ChecksWalletAddress');
  await page.getByTestId('ChecksWalletAddress').getByTestId('Error').getByText(/Tron/).waitFor();
  await page.getByTestId('CheckAddress').fill(ADDRESS);
  await submit(page, 'ChecksWalletAddress');
  // The last look before sending must show the address in full, without shortening.
  expect(await page.getByTestId('CheckClaim/address').innerText()).toBe(ADDRESS);
  // Read while the confirmation is still open, and handed back so that a test can compare what the
  // guest was promised.
  const receive = await page.getByTestId('CheckClaim/receiveValue').innerText();
  await page.getByTestId('ChecksClaimExternalConfirmModal').getByTestId('Confirm').click();
  return receive;
}

test('a check with a security code goes from its writer to a guest’s wallet', async () => {
  const writer = await phoneSignedIn(session, '/kx-check/my-kx-checks', TOTP);
  await writer.getByTestId('ChecksWrite').click();
  await draftFill(writer);
  // This type is the one that asks for a security code, which adds a step before the review.
  await writer.getByTestId('CheckType/2').click();
  // Another look at the note changes nothing.
  await writer.goBack();
  await submit(writer, 'ChecksAddNote');
  await submit(writer, 'ChecksSelectType');
  await writer.getByTestId('CheckCode/code').fill('012345');
  await submit(writer, 'ChecksSecurityCode');
  const [mailCode, totp] = await reviewConfirm(writer, TOTP);
  // The wrong code must differ from the mailed one whatever that is, hence the second choice for
  // when it happens to be 000000. The authenticator's code is right, so the error can only be
  // about the e-mail.
  await codesEnter(writer, 'EmailTotpModal', [mailCode === '000000' ? '111111' : '000000', totp]);
  await writer.getByText('The code from the email is wrong').waitFor();
  await codesEnter(writer, 'EmailTotpModal', [mailCode, totp]);
  await writer.getByTestId('ChecksOwnDetails').waitFor();
  const { records, requests } = engine().product(Checks);
  // 100 of the 1000 USDT is gone, once, and there is one request in spite of the double click and
  // the wrong code.
  expect([mainOf(TOTP), requests.of(accountOf(TOTP)).length]).toEqual(['900', 1]);

  const check = records.of(accountOf(TOTP))[0]!;
  // The guest isn't signed in: the link with the check's id and the security code are enough to
  // claim.
  const guest = await phoneOpen(session, `/kx-check/activate/intro/${check.id}`);
  await guest.getByTestId('ChecksClaimButton').click();
  await guest.getByTestId('CheckCode/securityCode').fill('012345');
  await submit(guest, 'ChecksEnterSecurityCode');
  expect(await claimSend(guest)).toBe('99 USDT');
  await guest.getByTestId('ChecksClaimSuccess').waitFor();
  await guest.getByTestId('ChecksSuccessResult').waitFor();
  // The check was read before the claim and yet shows it now, so this is the engine's own record
  // and not a copy. Of the 100 USDT, 99 reach the wallet.
  expect([check.claim?.address, check.claim?.receive.toFixed()]).toEqual([ADDRESS, '99']);

  await writer.goBack();
  await writer.getByTestId('ChecksTab/history').click();
  await writer.getByTestId('CheckItem').getByText('Claimed', { exact: true }).waitFor();
});

test('a mailed check takes a code of the recipient’s own, and a claim that came back says so', async () => {
  const [check] = await writerAdd('mailer@korvex.test', 1);
  const writer = await phoneSignedIn(session, '/kx-check/my-kx-checks', 'mailer@korvex.test');
  await writer.getByTestId('CheckItem').click();
  await writer.getByTestId('CheckEmail').click();
  await writer.getByTestId('CheckEmailInput').fill('ann@example.com');
  await writer.getByTestId('CheckAccessCodeToggle').click();
  await writer.getByTestId('CheckCode/accessCode').fill('135790');
  await submit(writer, 'ChecksSendEmail');
  await writer.getByTestId('Confirm').click();
  await writer.getByTestId('ChecksConfirmEmailSuccess').waitFor();

  // Opens the link from the mail itself, so that the link is tested too.
  const guest = await phoneOpen(session, engine().mailbox.mails('ann@example.com')[0]!.link);
  await guest.getByTestId('ChecksClaimButton').click();
  await guest.getByTestId('CheckCode/accessCode').fill('135790');
  // The access code came from the writer. The security code is the recipient's own choice, so it
  // is asked for twice.
  await guest.getByTestId('CheckCode/securityCode').fill('222222');
  await guest.getByTestId('CheckCode/repeatedSecurityCode').fill('222222');
  await submit(guest, 'ChecksEnterSecurityCode');
  // The claim really reaches the exchange, but it is returned there before the page gets its
  // answer. The page is told of success and must then find out that the claim came back.
  await guest.route('**/v2/kx-checks/claim', async (route) => {
    const response = await route.fetch();
    await session.control('check-claim-return', { id: check!.id });
    await route.fulfill({ response });
  });
  await claimSend(guest);
  await guest.getByTestId('ChecksCanceledAddress').getByText(ADDRESS).waitFor();
});

test('a check that is cancelled while it is being claimed says so, in place of the form', async () => {
  const [check] = await writerAdd('fickle@korvex.test', 1);
  const guest = await phoneOpen(session, `/kx-check/activate/intro/${check!.id}`);
  await guest.getByTestId('ChecksClaimButton').click();
  await submit(guest, 'ChecksExternalDetails');
  // Cancels the check after the guest has sent the claim but before the exchange gets it. That is
  // the narrow moment in which the form is still open and the check is already gone.
  await guest.route('**/v2/kx-checks/claim', (route) => {
    engine().product(Checks).cancel(check!);
    return route.continue();
  });
  await claimSend(guest);
  // The form has to disappear, as sending it again could not succeed.
  await guest.getByTestId('ChecksWalletAddress').waitFor({ state: 'detached' });
  await guest.getByTestId('ChecksCanceledResult').filter({ visible: true }).first().waitFor();
});

test('a confirmation without an answer leads to the list, where the check is', async () => {
  const email = 'unsure@korvex.test';
  await writerAdd(email, 0);
  const page = await phoneSignedIn(session, '/kx-check/create', email);
  await draftFill(page);
  await submit(page, 'ChecksSelectType');
  // Set before the codes are entered. The exchange carries out the confirmation, but the page
  // never hears of it.
  await session.control('fault', {
    path: '/v2/kx-checks/confirm',
    method: 'POST',
    isAnswerLost: true,
  });
  // The review is confirmed first, since arguments are worked out before the call. That opens the
  // modal which the codes are then typed into.
  await codesEnter(page, 'EmailTotpModal', await reviewConfirm(page, email));
  await page.getByText('We don’t know if this went through').waitFor();
  await page.getByTestId('CheckItem').waitFor();
  // 1000 less 100: the check was written once although the page could not tell.
  expect(mainOf(email)).toBe('900');
});

test('a check far down the list travels to the top, closes on Back and is cancelled', async () => {
  const email = 'many@korvex.test';
  // Eighteen checks make a list long enough to scroll, and leave 1000 − 180 = 820 USDT.
  await writerAdd(email, 18);
  const page = await phoneSignedIn(session, '/kx-check/my-kx-checks', email);
  await page.getByTestId('CheckItem').first().waitFor();
  const stack = page.getByTestId('CheckStack');
  await stack.evaluate((list) => {
    list.scrollTop = 500;
  });
  // The next one covers its middle.
  const tap = () => placeTap(stack.getByTestId('CheckItem').nth(8), { x: 180, y: 40 });
  await tap();
  await page.getByTestId('CheckOpened').waitFor();
  // The check moves to its place, so the test waits until its top is less than one point from that
  // of the list. The check without aria-disabled is the opened one.
  await page.waitForFunction(() => {
    const top = (selector: string) => document.querySelector(selector)!.getBoundingClientRect().top;
    return (
      Math.abs(
        top('[data-testid="CheckItem"]:not([aria-disabled])') - top('[data-testid="CheckStack"]'),
      ) < 1
    );
  });
  // Back must close the opened check and not leave the list, which has to stand at 500 as before.
  await page.goBack();
  await page.getByTestId('CheckOpened').waitFor({ state: 'detached' });
  expect(await stack.evaluate((list) => list.scrollTop)).toBe(500);

  // The same tap finds the same check only because the list kept its place. Cancelling returns its
  // 10 USDT, from 820 to 830.
  await tap();
  await page.getByTestId('CheckCancel').click();
  await page.getByTestId('ChecksCancelConfirmModal').getByTestId('Confirm').click();
  await page.getByTestId('CheckOpened').waitFor({ state: 'detached' });
  expect(mainOf(email)).toBe('830');
});

test('a code pays another user once, and another one is taken back', async () => {
  const { email } = engine().demo.main;
  const page = await phoneSignedIn(session, '/codes');
  // Makes a code of 50 USDT on the screens, with a password if one is given, and returns its text.
  // The page stays on the new code, which the steps below rely on.
  const create = async (password?: string) => {
    await page.getByTestId('CodesCreate').click();
    await page.getByTestId('Currency/USDT').click();
    await page.getByTestId('CodeAmount').fill('50');
    if (password) {
      await page.getByTestId('CodePasswordToggle').click();
      await page.getByTestId('CodePassword').fill(password);
    }
    const mailed = page.waitForResponse('**/v2/verification');
    await submit(page, 'CodeCreate');
    await mailed;
    // Only the mailed code is asked for here, so the list holds a single one.
    await codesEnter(page, 'EmailOnlyModal', [(await session.control('mail', { email }))?.code]);
    const code = await page.getByTestId('CodeText').innerText();
    expect(await recentAppsRead(page)).toBe('');
    return code;
  };
  const code = await create('sunflower');
  expect(mainOf(email)).toBe('4770.55');

  const other = await phoneSignedIn(session, `/codes/activate?code=${code}`, 'family@korvex.test');
  // The link has already filled in the code. The first sending brings up the field for the
  // password, and the second one activates.
  await submit(other, 'CodeActivate');
  await other.getByTestId('CodePassword').fill('sunflower');
  await submit(other, 'CodeActivate');
  await other.getByTestId('CodeActivated').getByText('+50 USDT').waitFor();
  // The same link is opened again to try for a second payment, which must be refused.
  await other.goto(`/codes/activate?code=${code}`);
  await submit(other, 'CodeActivate');
  await other.getByText('This code has been used already').waitFor();
  // 12000 and the 50 of the code, added once.
  expect(mainOf('family@korvex.test')).toBe('12050');

  // The maker's page has not been loaded again: it learns by itself that the code was used.
  await page.getByTestId('CodeCreated').getByText('Used', { exact: true }).waitFor();
  await page.getByTestId('CodeCreated').getByTestId('Done').click();
  await page.getByTestId('CodeCreated').waitFor({ state: 'detached' });
  await create();
  // A second code takes another 50 from 4770.55. Taking it back must restore that sum exactly.
  expect(mainOf(email)).toBe('4720.55');
  await page.getByTestId('CodeReturnFunds').click();
  await page.getByTestId('CodeReturnFundsModalReturn').click();
  await page.getByTestId('TabPage-all').getByTestId('Code/inactive').getByText('50 USDT').waitFor();
  expect(mainOf(email)).toBe('4770.55');
});

test('the list tells what became of a code: one used meanwhile, one activated without an answer', async () => {
  const email = 'doubter@korvex.test';
  await writerAdd(email, 0);
  const codes = engine().product(Codes);
  const friend = accountOf('penpal@korvex.test');
  // Makes a code of 1 coin for an account straight in the engine, without mail or screens.
  const codeMake = (account: typeof friend, ticker: string) =>
    codes.confirm(codes.request(account, { amount: '1', ticker })).text;
  const own = codeMake(accountOf(email), 'USDT');
  const page = await phoneSignedIn(session, '/codes', email);
  const list = page.getByTestId('TabPage-all').filter({ visible: true });

  await list.getByTestId('Code/active').click();
  await page.getByTestId('CodeReturnFunds').click();
  // The friend uses the code while the owner's question about taking it back is open. The return
  // then comes too late, and the list must show the code as used.
  codes.activate(friend, { code: own });
  await page.getByTestId('CodeReturnFundsModalReturn').click();
  await page.getByTestId('CodeDetails').waitFor({ state: 'detached' });
  await list.getByTestId('Code/used').waitFor();

  // The list is narrowed to USDT before a code in XRP is activated. The new row can appear only if
  // this filter doesn't hide what has just happened.
  await page.getByTestId('CodesHeaderFilter').click();
  await page.getByTestId('CodesFilter/currency').click();
  await page.getByTestId('Currency/USDT').click();
  await page.getByTestId('Done').click();
  await page.getByTestId('CodesActivate').click();
  // A messenger has broken the line.
  await page.getByTestId('CodeInput').fill(codeMake(friend, 'XRP').replace('-', '-\n'));
  await session.control('fault', {
    path: '/v2/codes/activate',
    method: 'POST',
    isAnswerLost: true,
  });
  await submit(page, 'CodeActivate');
  await list.getByText('1 XRP').waitFor();
});

test('a gift card costs the renewed price that is shown, and its code is under My cards', async () => {
  // An earlier test has spent from this account, so the balance is read here and not written as a
  // number.
  const before = mainOf(TOTP);
  const page = await phoneSignedIn(session, '/gift-cards/all?category=games&country=LT', TOTP);
  await page.getByTestId('TabPage-games').getByTestId('GiftCardItem-pixelmoor').click();
  await page.getByTestId('GiftCardAmount/20').click();
  // An estimate that ran out a minute ago, with a price of 1 USDT that must never be charged.
  const lapsed = {
    estimationId: 'lapsed',
    amount: '1',
    asset: 'USDT',
    amountUsdt: '1',
    userDiscount: '2',
    expiresAt: secondsOf(Date.now()) - 60,
  };
  // Only the first estimate is replaced. The app has to notice that it has lapsed and ask again,
  // and that request reaches the exchange.
  await page.route(
    '**/v2/gift-card/estimate',
    (route) => route.fulfill({ json: { data: lapsed } }),
    { times: 1 },
  );
  await submit(page, 'GiftCardAbout');

  await page.getByTestId('GiftCardAsset/BTC').waitFor();
  const pay = page.getByTestId('GiftCardPay');
  // A digit after "Pay" shows that a renewed price has come. The choice of coin is tested from
  // there on.
  await pay.getByText(/^Pay \d/).waitFor();
  await page.getByTestId('GiftCardAsset/BTC').click();
  // A coin that the account lacks must say so on the button. Changing to USDT then brings a price
  // back.
  await pay.getByText('Not enough BTC').waitFor();
  await page.getByTestId('GiftCardAsset/USDT').click();
  // Takes the number out of the button's text: "Pay 19.6 USDT" gives 19.6.
  const [price] = /[\d.]+/.exec(await pay.getByText(/^Pay \d/).innerText())!;
  // That it was paid is all that the app needs to hear.
  const confirmation = { path: '/v2/gift-card/confirm', isAnswerLost: true, status: 200 };
  await session.control('fault', confirmation);
  await pay.click();
  await codesEnter(page, 'TotpModal', [(await session.control('totp', { email: TOTP })).code]);
  await page.getByTestId('GiftCardOutcome/success').waitFor();
  // The charge must equal the price that was shown. Decimal keeps the subtraction exact, as in 900
  // − 19.6 = 880.4, where ordinary numbers could leave a tiny error.
  expect(mainOf(TOTP)).toBe(new Decimal(before).minus(price).toFixed());

  await page.goto('/gift-cards/my');
  await page.getByTestId('GiftCardOwned/pixelmoor').click();
  const code = engine().product(GiftCards).records.of(accountOf(TOTP))[0]!.code!;
  const row = page.getByTestId('GiftCardCode');
  // The code is hidden at first and is shown only when its row is pressed.
  expect(await row.innerText()).not.toContain(code);
  await row.click();
  await row.getByText(code).waitFor();
  expect(await recentAppsRead(page)).toBe('');
});

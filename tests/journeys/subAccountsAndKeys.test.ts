/*
 * Plays sub-accounts, API keys and webhooks through the app in a browser. The tests share one
 * session, so a balance, a key or an advanced clock that one of them leaves behind is there for
 * the next. Where that would disturb, a test adds an account of its own through session.control.
 * Presses that need a second factor are followed by codeEnter. Results are read from the screen,
 * from the exchange's ledger or from the endpoints the app itself uses.
 */
import type { Page } from 'playwright-core';
import { MINUTE } from '../../exchange/engine/clock';
import { pinCreate } from './pin';
import { phoneOpen, phoneSignedIn, type Session, sessionStart } from './session';

/**
 * Assigned in beforeAll, so the helpers below may read it only while a test runs.
 */
let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

const TOTP = 'totp@korvex.test';

/** Each code is good once, so the clock moves on first. */
async function codeEnter(page: Page, email: string) {
  const modal = page.getByTestId('TotpModal');
  await modal.waitFor();
  // The clock moves before the code is asked for; a code fetched first would belong to the time
  // before the jump.
  await session.control('clock', { advance: MINUTE });
  await modal.locator('input').fill((await session.control('totp', { email })).code!);
  await modal.getByTestId('Submit').click();
  // Once the modal has left the DOM it can't catch the caller's next press, nor be taken for the
  // modal of a second call.
  await modal.waitFor({ state: 'detached' });
}

/**
 * The page must already show HomeAccount, for nothing here navigates to it.
 */
async function accountOpen(page: Page, row: string) {
  await page.getByTestId('HomeAccount').click();
  await page.getByTestId(row).click();
}

/**
 * Reads the ledger in the test's own process, so the check doesn't rest on what the app displays.
 * The amount comes back as decimal text and is compared exactly, without floating point.
 */
function mainWallet(externalId: string) {
  const { accounts, ledger } = session.exchange.exchange;
  return ledger.holding(accounts.byExternalId(externalId)!, 'main', 'USDT').available.toFixed();
}

/**
 * page.request shares its cookies with the page, so this tells which account the page is in at
 * this moment: the answer changes after a switch to a sub-account and back.
 */
async function userOf(page: Page) {
  return (await (await page.request.get('/v2/settings')).json()).data.user;
}

test('a sub-account is created, funded, entered and left', async () => {
  const page = await phoneSignedIn(session, '/', TOTP);
  await accountOpen(page, 'AccountSubaccount');
  await page.getByTestId('SubAccountCreateOpen').click();
  await page.getByTestId('SubAccountAlias').fill('Swing');
  await page.getByTestId('SubAccountCreate/terms').click();
  await page.getByTestId('Submit').click();
  await codeEnter(page, TOTP);

  await page.getByTestId('SubAccountField').click();
  await page.getByTestId('SubAccountTransferOpen').click();
  await page.getByTestId('SubAccountTransfer/amount').fill('250.75');
  await page.getByTestId('SubAccountTransfer').getByTestId('Submit').click();
  // The amount has to arrive before the page goes back, or the rest would run with the transfer
  // still under way.
  await page.getByTestId('SubAccountBalance/USDT').getByText('250.75').waitFor();

  await page.goBack();
  await page.getByTestId('SubAccountSwitchOpen').click();
  await page.getByTestId('SubAccountSwitch').getByText('Swing').click();
  // Inside the sub-account the tab carries the initial of Swing. Waiting for exactly that letter
  // makes sure that userOf below reads the sub-account and not the main one.
  await page.getByRole('tab', { name: /Home/ }).getByText('S', { exact: true }).waitFor();
  // Kept now, because after the switch back userOf names the main account.
  const inside = await userOf(page);

  // From inside, a transfer first leads back to the main account.
  await accountOpen(page, 'AccountSubaccount');
  await page.getByTestId('SubAccountField').click();
  await page.getByTestId('SubAccountTransferOpen').click();
  await page.getByTestId('SubAccountTransferSwitchBack').getByTestId('Switch').click();
  const form = page.getByTestId('SubAccountTransfer');
  // The main account is the source at first: with 250.75 already sent it has 749.25 left, and the
  // two add up to 1000 USDT.
  await form.getByText('749.25 USDT').waitFor();
  // Swapping turns the direction round, so the form now shows what the sub-account can give.
  await form.getByTestId('Transfer/Swap').click();
  await form.getByText('250.75 USDT').waitFor();
  expect(mainWallet((await userOf(page)).externalId)).toBe('749.25');
  expect(mainWallet(inside.externalId)).toBe('250.75');
});

test('a sub-account beyond the first page is found, changed and deleted', async () => {
  const email = 'desks@korvex.test';
  await session.control('account-add', { email });
  await session.control('sub-accounts-add', { email, count: 25 });
  const page = await phoneSignedIn(session, '/', email);
  await accountOpen(page, 'AccountSubaccount');
  await page.getByTestId('SubAccountSearch').locator('input').fill('Desk 24');
  await page.getByText('Desk 24', { exact: true }).click();
  const details = page.getByTestId('SubAccount');
  // Opens the menu of actions, picks one and returns the locator of its modal: act('lock', 'Lock')
  // presses SubAccountAction/lock and gives SubAccountLockModal. The menu of the action before
  // must be gone first, or the press could go to the one that is closing. The modal itself isn't
  // awaited here; the caller's first press on it does that.
  const act = async (action: string, modal: string) => {
    await page.getByTestId('SubAccountActionModal').waitFor({ state: 'detached' });
    await details.getByTestId('SubAccountActions').click();
    await page.getByTestId(`SubAccountAction/${action}`).click();
    return page.getByTestId(`SubAccount${modal}Modal`);
  };

  const rename = await act('rename', 'Rename');
  await rename.getByTestId('SubAccountAlias').fill('Night desk');
  await rename.getByTestId('Submit').click();
  // Each change is awaited on the details before the next action starts, so that a failure points
  // at the action that caused it.
  await details.getByText('Night desk').waitFor();
  const permissions = await act('permissions', 'Permissions');
  await permissions.getByText('Spot trading').click();
  await permissions.getByTestId('Submit').click();
  // The click toggles the permission, so Off also shows that a new sub-account starts with spot
  // trading on.
  await details.getByTestId('SubAccountAccess/spotEnabled').getByText('Off').waitFor();
  await (await act('lock', 'Lock')).getByTestId('Confirm').click();
  await details.getByText('Locked').waitFor();
  await (await act('unlock', 'Unlock')).getByTestId('Confirm').click();
  await details.getByText('Active', { exact: true }).waitFor();
  await (await act('delete', 'Delete')).getByTestId('Confirm').click();
  // Of the 25 made above one has been deleted, which leaves 24.
  await page.getByText('24 of 25').waitFor();
});

test('a partner gets a narrowed key, which is listed and removed', async () => {
  const page = await phoneSignedIn(session, (await session.control('partner-link')).path, TOTP);
  // Takes one of the two withdrawal endpoints out of the request. That the choice was saved shows
  // further down, where the key's withdraw permission reads 1 of 2.
  await page.getByTestId('ApiKeyEndpoint/withdrawal/fiat').click();
  await page.getByTestId('OAuthAllow').click();
  await page.getByTestId('OAuthConsent/termsAccepted').click();
  // One withdrawal endpoint is still on.
  await page.getByTestId('OAuthAccept').click();
  // The first press of OAuthAccept doesn't finish: this consent is wanted on top of the terms, and
  // the second press then leads to the code.
  await page.getByTestId('OAuthConsent/withdrawalAccepted').click();
  await page.getByTestId('OAuthAccept').click();
  // The listener has to be there before the code is sent, since the partner's page opens as a new
  // tab right after it. Awaited only then, the event could already be past.
  const partnerPage = page.context().waitForEvent('page');
  await codeEnter(page, TOTP);
  await (await partnerPage).getByText('Access was granted').waitFor();
  await (await partnerPage).close();

  await accountOpen(page, 'AccountApi');
  await page.getByTestId('Api/keys').click();
  await page.getByText('Key for Tradewind').click();
  await page.getByTestId('ApiKeyPermission/withdraw').getByText('1 of 2').waitFor();
  await page.getByTestId('ApiKeyRemove').click();
  // Removal wants a second code. codeEnter moves the clock once more, so this isn't the one that
  // was used for the grant.
  await codeEnter(page, TOTP);
  // Holds as long as no other test leaves a key with this account, as they share one exchange.
  await page.getByText('No keys yet').waitFor();
});

test('a guest on a partner’s link logs in and is back at the request', async () => {
  const page = await phoneOpen(session, (await session.control('partner-link')).path);
  await page.getByTestId('OAuthApiKeyRequest').getByTestId('Login').click();
  await page.getByTestId('LoginEmail').fill('family@korvex.test');
  await page.getByTestId('LoginPassword').fill('Demo-2468');
  await page.getByTestId('LoginSubmit').click();
  await pinCreate(page);
  // That this button is there shows that the login and the new PIN led back to the request instead
  // of the home screen.
  await page.getByTestId('OAuthAllow').click();
  // This account has no second factor yet.
  await page.getByTestId('Account2FA').waitFor();
});

test('a key’s permissions and a webhook’s events are saved', async () => {
  const email = 'coder@korvex.test';
  // With hasTotp the account has a second factor from the start, which codeEnter needs to get a
  // code.
  await session.control('account-add', { email, hasTotp: true });
  const page = await phoneSignedIn(session, '/', email);
  await accountOpen(page, 'AccountApi');
  await page.getByTestId('Api/keys').click();
  await page.getByTestId('Create').click();
  await codeEnter(page, email);
  // One endpoint of two is chosen, which the saved key shows as 1 of 2 under its aml permission.
  await page.getByTestId('ApiKeyEndpoint/address-check/start').click();
  await page.getByTestId('ApiKeyAddressCheckerModal').getByTestId('Confirm').click();
  // Back doesn't drop the choice without a word.
  await page.getByTestId('ApiKeyAddressCheckerModal').waitFor({ state: 'detached' });
  await page.goBack();
  // Closing the question keeps the page and the unsaved choice, which the next press then stores.
  await page.getByTestId('ApiKeyUnsavedModal').getByTestId('ModalClose').click();
  await page.getByText('Save and finish').click();
  await page.getByTestId('ApiKeyRow').click();
  await page.getByTestId('ApiKeyPermission/aml').getByText('1 of 2').waitFor();

  await page.goBack();
  await page.getByTestId('Api/webhook').click();
  await page.getByTestId('Webhook').getByTestId('Create').click();
  // The query has two parameters, so an address that is cut or escaped at the ampersand would
  // differ from the one compared below.
  await page.getByTestId('WebhookAddress').fill('https://example.com/hook?a=1&b=2');
  await page.getByTestId('Submit').click();
  await codeEnter(page, email);
  await page.getByTestId('WebhookKeysModal').getByTestId('ApiKeySecret').waitFor();
  // Its secret is shown once: back doesn't close it.
  await page.goBack();
  // This press succeeds only if the modal outlived the step back.
  await page.getByTestId('WebhookKeysModal').getByTestId('Confirm').click();
  // Turns off an event that was on; the saved list below must have it with enable false.
  await page.getByText('Code redeemed').click();
  await page.getByTestId('WebhookSave').click();
  await codeEnter(page, email);
  const [webhook] = (await (await page.request.get('/v2/api_key')).json()).data;
  expect(webhook.uri).toBe('https://example.com/hook?a=1&b=2');
  expect(webhook.events.at(-1).events).toEqual([{ name: 'codeRedeemed', enable: false }]);

  await page.getByTestId('WebhookRemove').click();
  await codeEnter(page, email);
  await page.getByTestId('Api/webhook').click();
  await page.getByText('No polling').waitFor();
});

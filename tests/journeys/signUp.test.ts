/*
 * Takes new guests from an invitation or a bare form to an open account, confirmed by the code or
 * by the link in the e-mail. The tests drive the pages and then check the outcome on the exchange,
 * in its settings, in the requests it recorded or in its own objects. They share one exchange, and
 * the last test moves its clock on by a day, which would also hold for any test put after it.
 */
import type { Page } from 'playwright-core';
import { DAY } from '../../exchange/engine/clock';
import { pinCreate } from './pin';
import { phoneOpen, phoneSignedIn, type Session, sessionStart } from './session';
import { signUpFill } from './signUpFill';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

async function control(page: Page, path: string) {
  return (await page.request.get(`/__control/${path}`)).json();
}

test('an invited guest opens an account and lands in the app', async () => {
  const email = 'ana@korvex.test';
  const page = await phoneOpen(session, '/a/cryptoanna');
  await page.getByText('Crypto Anna invites you').waitFor();
  await page.getByTestId('AffiliateAccept').click();

  // The address of the demo account is taken, so the whole form is filled in before the exchange
  // refuses it.
  await signUpFill(page, session.exchange.demo.email);
  // The step that the exchange has something against comes back.
  await page.getByTestId('SignUpEmailError').getByText('registered already').waitFor();
  await page.getByTestId('SignUpEmail').fill(email);
  await page.getByTestId('SignUpContinue').click();
  await page.getByTestId('SignUpPasswordSubtitle').getByText(email).waitFor();
  // The password isn't typed again: it has to have survived the way back to the e-mail step.
  await page.getByTestId('SignUpContinue').click();

  const code = page.getByTestId('FieldInputEmailCode');
  await code.getByRole('textbox').fill('000000');
  await page.getByTestId('Submit').click();
  await code.getByText('wrong or too old').waitFor();
  // As many apps copy it: "319 602".
  const sentCode: string = (await control(page, `mail?email=${email}`)).code;
  // Empties the field and leaves the focus in it, which the next line needs, because inserted text
  // goes to whatever has the focus.
  await code.getByRole('textbox').fill('');
  // The first three characters are put back with a space behind them, so "319602" becomes "319
  // 602". It arrives in one piece, as if pasted, and the field has to cope with the space.
  await page.keyboard.insertText(sentCode.replace(/^.../, '$& '));
  await page.getByTestId('Submit').click();

  await pinCreate(page);
  await page.getByTestId('LanguageOption-ua').click();
  await page.getByTestId('LanguageConfirm').click();
  await page.getByTestId('KycTier/global-basic').waitFor();
  await page.getByTestId('KycLater').click();
  await page.getByTestId('Home').waitFor();

  const { data } = await (await page.request.get('/v2/settings')).json();
  // The option is called "ua" on the screen, but the exchange stores the language as "uk".
  expect(data.user).toMatchObject({ email, language: 'uk' });
  expect(data.permissions.deposit).toBe('disabled');
  const sent = await control(page, 'requests?path=/api/v1/encryption/register');
  // The last request counts, since the refused address may have left an earlier one. The code is
  // the end of the invitation's path, carried through all the steps.
  expect(sent.at(-1).body).toMatchObject({
    affiliateCode: 'cryptoanna',
    affiliateIsAnonymous: true,
    country: 'AUT',
  });
});

test('the link in the e-mail opens the account too, once', async () => {
  const email = 'ben@korvex.test';
  const page = await phoneOpen(session, '/auth/register');
  await signUpFill(page, email);
  await page.getByTestId('AuthRegistrationConfirmModal').waitFor();
  const { link } = await control(page, `mail?email=${email}`);
  await page.goto(link);
  await page.getByTestId('PinCode').waitFor();
  await page.getByText(`logged in as ${email}`).waitFor();
  // Until it was read.
  await page.reload();
  await page.getByText(`logged in as ${email}`).waitFor();

  // The link has done its work on the first phone, so a second phone gets an error and no account.
  const other = await phoneOpen(session, link);
  await other.getByTestId('AuthRegistrationMagicModalError').waitFor();

  // Anybody can send such a link: whoever finds a stranger's account leaves it again.
  await page.getByTestId('AuthRegistrationOpenedLogOut').click();
  await page.getByRole('button', { name: 'Log in' }).first().waitFor();
});

test('a friend signs up through a referral link and trades; midnight pays the inviter', async () => {
  const { demo, deposits, trading } = session.exchange.exchange;
  const email = 'cleo@korvex.test';
  const friend = await phoneOpen(session, '/referral/ALEX24');
  await signUpFill(friend, email);
  await friend.getByTestId('AuthRegistrationConfirmModal').waitFor();
  await friend.goto((await control(friend, `mail?email=${email}`)).link);
  await friend.getByTestId('PinCode').waitFor();
  await session.control('balance', { amount: '1', email, ticker: 'BTC', wallet: 'spot' });
  const order = { market: 'BTC_USDT', side: 1, amount: '0.02' };
  expect((await friend.request.post('/v2/trade/spot/market', { data: order })).status()).toBe(200);
  // The latest finished trade is the friend's only as long as nothing else trades in between, so
  // the fee is taken right after the order.
  const { fee } = trading.finished.at(-1)!;
  // A full day passes midnight whatever the time was before.
  await session.control('clock', { advance: DAY });

  const reward = deposits.of(demo.main).find(({ type }) => type === 'referralReward')!.amount;
  // The inviter gets 0.4 of the fee, rounded to eight decimal places: a fee of 1.3 would pay 0.52.
  expect(reward).toEqual(fee.times('0.4').toDecimalPlaces(8));
  const page = await phoneSignedIn(session, '/referral');
  await page.getByTestId('ReferralTotal').getByText('26').waitFor();
  await page.getByTestId('ReferralListOpen').click();
  // The inviter sees only the first two letters of the name, so "cleo" is listed as "cl***".
  await page.getByText('cl***@korvex.test').click();
  await page.getByTestId('ReferralDetails').getByText(reward.toFixed(), { exact: true }).waitFor();
});

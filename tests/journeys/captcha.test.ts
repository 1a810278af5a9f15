/*
 * Signs in under each captcha setting of the exchange, by trust alone or by way of a puzzle, and
 * takes the PIN page as the sign that it worked. The setting lives in the shared session, so each
 * test makes its own before the login page loads.
 */
import type { Page } from 'playwright-core';
import { phoneOpen, placeHold, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

const GEETEST = '**/provider/geetest/gt.js';

const captchaSet = (provider: 'geetest' | 'reCaptcha', score = 0.9) =>
  session.control('captcha', { captcha: { settings: { enabled: true, provider }, score } });

/**
 * `prepare` runs before the login page opens, so that its routes catch the captcha scripts of that
 * page.
 */
async function signIn(prepare?: (page: Page) => Promise<unknown>): Promise<Page> {
  const page = await phoneOpen(session);
  await prepare?.(page);
  await page.goto('/auth/login');
  await page.getByTestId('LoginEmail').fill(session.exchange.demo.email);
  await page.getByTestId('LoginPassword').fill('Demo-2468');
  await page.getByTestId('LoginSubmit').click();
  return page;
}

/** Drags the piece into its gap. */
async function puzzleSolve(page: Page): Promise<void> {
  await placeHold(page.getByTestId('GeetestHandle'), async ({ y }) => {
    const gap = (await page.getByTestId('GeetestGap').boundingBox())!;
    // Only the horizontal place of the gap counts, so the pointer stays at the height of the
    // handle. The steps make it a drag with moves in between, not one jump.
    await page.mouse.move(gap.x + gap.width / 2, y, { steps: 5 });
  });
}

test('whom Google trusts signs in without a puzzle, and reads that Google looks on', async () => {
  await captchaSet('reCaptcha');
  const page = await signIn();
  await page.getByText('Protected by reCAPTCHA').waitFor();
  await page.getByTestId('PinCode').waitFor();
});

test.each([
  ['a low score', undefined, 0.1],
  ['a blocked reCAPTCHA', (page: Page) => page.route('**/recaptcha/**', (it) => it.abort()), 0.9],
])('%s leads to a puzzle, which then signs in', async (_, prepare, score) => {
  await captchaSet('reCaptcha', score);
  const page = await signIn(prepare);
  await puzzleSolve(page);
  await page.getByTestId('PinCode').waitFor();
});

test('a blocked puzzle says what to allow, and comes once it is allowed', async () => {
  await captchaSet('geetest');
  const page = await signIn((page) => page.route(GEETEST, (it) => it.abort()));
  await page.getByText('geetest.com').waitFor();
  // Must be given the same pattern as `route`. The retry then has to fetch the script again
  // without a reload of the page.
  await page.unroute(GEETEST);
  await page.getByTestId('Retry').click();
  await puzzleSolve(page);
  await page.getByTestId('PinCode').waitFor();
});

/*
 * Takes customers through identity verification, from the choice of country and tier to the
 * document check in its frame, Form A and the result of the review, and ends with a billing
 * address. One session serves all the tests, so what one leaves in the exchange is there for the
 * next, and those that need a certain tier status set it first through `session.control`. The same
 * route moves the clock, expires tokens and injects faults. Helpers start a tier and send a
 * document, and the document step needs the check to be open.
 */
import type { Page } from 'playwright-core';
import { promiseMake } from '#/shared/other/core/promiseMake';
import { REVIEW_TIME } from '../../exchange/features/verification/Verifications';
import { framePress, phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

/**
 * Fits a computed colour that is fully opaque. One with transparency reads `rgba(...)` and gives
 * no match.
 */
const RGB = /^rgb\((\d+), (\d+), (\d+)\)$/;

async function tierStart(page: Page, id: string) {
  await page.getByTestId(`KycTier/${id}`).getByTestId('KycTierStart').click();
}

/**
 * The file exists only in memory and the form lies within a frame, so both steps go through the
 * frame's locator.
 */
async function documentSend(page: Page) {
  const check = page.getByTestId('KycIdentityCheck').frameLocator('iframe');
  const file = { name: 'passport.png', mimeType: 'image/png', buffer: Buffer.from('picture') };
  await check.getByLabel('Photo or scan').setInputFiles(file);
  await framePress(check.getByRole('button', { name: 'Send for review' }));
}

test('a new user passes the check and Form A, and is verified without a reload', async () => {
  const email = 'unverified@korvex.test';
  const tierId = 'global-basic-fiat-eu';
  const page = await phoneSignedIn(session, '/', email);
  await page.getByTestId('HomeInvitation/verification').getByTestId('ModalClose').click();
  await page.getByTestId('HomeAccount').click();
  const row = page.getByTestId('AccountKyc');
  await row.getByText('Not verified').click();
  await page.getByTestId('KycCountry').getByRole('button').click();
  await page.getByTestId('Country/AT').click();
  await page.getByTestId(`KycTier/${tierId}`).getByText('Bank transfers').click();

  // A check that is closed leads nowhere.
  await tierStart(page, tierId);
  await page.getByTestId('KycIdentityCheck').getByTestId('ModalClose').click();
  // `count()` does not wait. The notice shows that the closing has been dealt with, and only then
  // does a count of 0 mean something.
  await page.getByText('Not finished yet').waitFor();
  expect(await page.getByTestId('KycFormA').count()).toBe(0);

  await tierStart(page, tierId);
  const frame = page.getByTestId('KycIdentityCheck').locator('iframe');
  expect(await frame.getAttribute('allow')).toContain('camera');
  // The tokens expire while the frame is already open, so the document is sent after that, and
  // Form A must still follow.
  await session.control('kyc-tokens-expire');
  await documentSend(page);

  await page.getByTestId('KycFormA/firstName').fill('Nina');
  await page.getByTestId('KycFormA/lastName').fill('Berger');
  await page.getByTestId('KycFormADateOfBirthInput').fill('1990-01-31');
  await page.getByTestId('KycFormA/nationality').fill('Austrian');
  await page.getByTestId('KycFormA/address').fill('Hauptplatz 1, Graz');
  await page.getByTestId('Submit').click();
  await page.getByTestId('KycCallOpen').waitFor();
  const [sent] = await session.control('requests', { path: '/v2/tiers/forma' });
  expect(sent?.body).toMatchObject({ dateOfBirth: '1990-01-31', firstName: 'Nina' });

  await page.goBack();
  // Listens before the clock moves, so the answer cannot be missed. Bodies are read only for the
  // settings path, and answers that do not yet allow deposits are passed over.
  const settings = page.waitForResponse(
    async (answer) =>
      answer.url().endsWith('/v2/settings') &&
      (await answer.json()).data.permissions.deposit === 'enabled',
  );
  await session.control('clock', { advance: REVIEW_TIME });
  await settings;
  const color = await row
    .getByText('Verified', { exact: true })
    .evaluate((text) => getComputedStyle(text).color);
  // `slice(1)` drops the whole match and keeps the channels: `rgb(20, 160, 90)` gives 20, 160 and
  // 90, and 160 is above the larger of the others, 90. So a green hue is required but no exact
  // shade.
  const [red, green, blue] = RGB.exec(color)!.slice(1).map(Number);
  expect(green).toBeGreaterThan(Math.max(red!, blue!));
});

test('a refused token is told once, and a late template leaves what was typed', async () => {
  const tierId = 'global-basic-fiat-eu';
  await session.control('kyc-tier', { tierId, status: 'not_started' });
  const page = await phoneSignedIn(session, '/verification');
  await page.getByTestId('KycCountry').getByText('Lithuania').waitFor();
  const body = { message: 'Verification is paused' };
  // Meant for one start only: the second `tierStart` below relies on the fault being spent.
  await session.control('fault', { path: '/v2/tiers', method: 'POST', status: 422, body });
  await tierStart(page, tierId);
  await page.getByText(body.message).waitFor();
  expect(await page.getByText(body.message).count()).toBe(1);

  const typed = promiseMake();
  // Holds back the form's template until `typed` resolves, so the name is certainly typed before
  // the template arrives. The route must be in place before the tier is started.
  await page.route('**/v2/tiers/forma/init', (route) => typed.value.then(() => route.continue()));
  await tierStart(page, tierId);
  await documentSend(page);
  await page.getByTestId('KycFormA/firstName').fill('Alexander');
  typed.resolve();
  // A surname that nobody typed shows that the template has arrived. Only then does the next check
  // prove that it left the typed first name alone.
  await page.getByTestId('KycFormA').locator('input[value="Moreno"]').waitFor();
  expect(await page.getByTestId('KycFormA/firstName').inputValue()).toBe('Alexander');

  // Sent again, the form would only be refused.
  await page.getByTestId('KycFormADateOfBirthInput').fill('1990-01-31');
  await page.getByTestId('KycFormA/nationality').fill('Spanish');
  // The form reaches the exchange but its answer does not reach the phone. The app must therefore
  // admit doubt, then learn from the tier's status that the form was taken, and close it.
  await session.control('fault', { path: '/v2/tiers/forma', method: 'POST', isAnswerLost: true });
  await page.getByTestId('Submit').click();
  await page.getByText('We don’t know if this went through').waitFor();
  await page.getByTestId(`KycTier/${tierId}`).getByText('In review').waitFor();
  await page.getByTestId('KycFormA').waitFor({ state: 'detached' });
});

test('where no socket gets through, the result of a check shows all the same', async () => {
  const tierId = 'global-basic-fiat-eu';
  await session.control('kyc-tier', { tierId, status: 'submitted' });
  // Starts on an empty page because a socket route catches only sockets opened after it. The
  // handler does nothing, so the app gets a socket that never connects to the exchange and stays
  // silent.
  const page = await phoneSignedIn(session, 'about:blank');
  await page.routeWebSocket('**/socket/**', () => {});
  await page.goto('/verification');
  const tier = page.getByTestId(`KycTier/${tierId}`);
  await tier.getByText('In review').waitFor();
  await session.control('kyc-tier', { tierId, status: 'completed' });
  await tier.getByText('In review').waitFor({ state: 'detached' });
});

test('a billing address is removed and entered anew', async () => {
  const page = await phoneSignedIn(session, '/settings/billing-address');
  await page.getByTestId('BillingAddressRemove').click();
  await page.getByTestId('BillingAddressRemoveModalConfirm').click();
  await page.getByTestId('BillingAddressCreate').click();
  // The keys are the endings of the fields' test ids. The city alone is not in Latin letters, so
  // the first submit is refused because of it, and correcting that one field is enough.
  const typed = { firstName: 'Ana', lastName: 'Koval', line1: 'Ring 1', city: 'Київ', zip: '8010' };
  for (const [name, text] of Object.entries(typed)) {
    await page.getByTestId(`BillingAddress/${name}`).fill(text);
  }
  await page.getByTestId('BillingAddress/country').getByRole('button').click();
  await page.getByTestId('Country/AT').click();
  await page.getByTestId('Submit').click();
  await page.getByText('Use only Latin letters').waitFor();
  await page.getByTestId('BillingAddress/city').fill('Graz');
  await page.getByTestId('Submit').click();
  await page.getByText('Address added').waitFor();

  await page.goBack();
  await page.getByTestId('BillingAddressDetails').getByText('Austria').waitFor();
  await page.getByTestId('BillingAddressUpdate').waitFor({ state: 'detached' });
});

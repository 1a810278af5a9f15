/*
 * Browser journeys through the affiliate pages: applying, managing campaigns, joining a partner by
 * code and sharing data with that partner. Each test starts its own session beforehand and closes
 * it afterwards. The tests act through the page, while session.control reads or bends the exchange
 * behind it, for instance by listing leads, advancing the clock or losing an answer. Steps that
 * merely wait for a text or a test id are assertions too, since waitFor fails the test when it
 * times out.
 */
import type { Page } from 'playwright-core';
import { DAY } from '../../exchange/engine/clock';
import { phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeEach(async () => {
  session = await sessionStart();
});
afterEach(() => session.close());

const AFFILIATE = 'affiliate@korvex.test';

/**
 * Opens the picker through the button inside the field, but looks the option up on the whole page.
 * The option's test id must therefore be unique there, because Playwright refuses to click when
 * several elements match.
 */
async function choose(page: Page, field: string, option: string) {
  await page.getByTestId(field).getByRole('button').click();
  await page.getByTestId(option).click();
}

/** Waits for the tour that begins with this step, and leaves it. */
async function tourLeave(page: Page, title: string) {
  // The exact match keeps a longer text that contains the title from passing for this step. The
  // same locator is used again below to see the step go.
  const step = page.getByTestId('TooltipCard').getByText(title, { exact: true });
  await step.waitFor();
  await page.getByTestId('TooltipClose').click();
  await step.waitFor({ state: 'hidden' });
}

/**
 * Needs the partnership screen to be open, and returns right after the click on Submit. Callers
 * have to wait for the outcome themselves.
 */
async function partnerJoin(page: Page, code: string) {
  await page.getByTestId('PartnershipJoin').click();
  await page.getByTestId('AffiliateCode').getByRole('textbox').fill(code);
  await page.getByTestId('Submit').click();
}

async function partnershipOpen() {
  const page = await phoneSignedIn(session, '/affiliate');
  await page.getByTestId('Partnership').click();
  return page;
}

test('an application arrives once, with its department, and stays pending after a reload', async () => {
  // The 7 in the address has to come out as businessDepId '7' in the lead checked at the end.
  const page = await phoneSignedIn(session, '/affiliate/registration?o=7');
  const next = () => page.getByTestId('Next').click();
  // Next is pressed on the empty form first, to bring up the error of a required field.
  await next();
  await page.getByTestId('lastNameError').getByText('Fill in this field').waitFor();
  await page.getByTestId('fullName').fill('Alex');
  await page.getByTestId('lastName').fill('Moreau');
  // The space typed here is gone in the lead, which carries the number as +37061234567.
  await page.getByTestId('Phone').fill('612 34567');
  await next();
  await choose(page, 'MarketingCountries', 'Country/AT');
  // The modal has to be gone before Back is pressed, so that Back acts on the form's steps.
  await page.getByTestId('AffiliateSelectCountryCodeModal').waitFor({ state: 'hidden' });

  // Back returns to the step with the names, which must still hold what was typed, and the country
  // must survive the way forward again.
  await page.goBack();
  expect(await page.getByTestId('lastName').inputValue()).toBe('Moreau');
  await next();
  await page.getByText('Austria').waitFor();
  await next();

  await page.getByTestId('address').fill('https://alex.example');
  await choose(page, 'contentType', 'News');
  await page.getByTestId('Confirm').click();
  await choose(page, 'numOfSubscribers', '> 100,000');
  await page.getByTestId('HistoryFilterModal').waitFor({ state: 'hidden' });
  await choose(page, 'avgReachPosts', '< 1,000');
  await page.getByTestId('SignUp/form/userAgreement').click();
  await page.getByTestId('SignUp/form/countriesWarning').click();
  // The first request is answered with 404 in the browser and never reaches the exchange. With
  // times set to 1 the route then steps aside, so the second Next sends the application for real.
  await page.route('**/provider/leads/**', (route) => route.fulfill({ status: 404 }), { times: 1 });
  await next();
  await page.getByText('Your application wasn’t sent').waitFor();
  await next();
  await page.getByText('Application sent').waitFor();

  // A full page load drops whatever the page held in memory, so the pending state has to come from
  // somewhere more lasting.
  await page.goto('/affiliate');
  await page.getByText('Application sent').waitFor();
  // Matching against an array also fixes its length, so a second lead from the repeated Next would
  // fail here. Further fields within the lead are allowed.
  expect(await session.control('leads')).toMatchObject([
    {
      businessDepId: '7',
      last_name: 'Moreau',
      lead_source: 'AffiliateLanding',
      marketingCountry: 'AT',
      telegram: '+37061234567',
      utmSource: 'Organic',
    },
  ]);
});

// Anna owns the campaign and Alex joins it with her code. Of the fee on his trade she gets 0.3 and
// he gets 0.1: a fee of 0.7 gives 0.21 and 0.07.
test('a campaign is made, joined and traded through; midnight pays both, and it stays', async () => {
  const { accounts, deposits, trading } = session.exchange.exchange;
  const anna = await phoneSignedIn(session, '/affiliate/campaigns', AFFILIATE);
  await tourLeave(anna, 'Your primary campaign');
  await anna.getByTestId('CreateNewCampaign').click();
  await anna.getByTestId('CampaignName').fill('Winter');
  // The expected rewards further down rest on this split, so it has to be showing before the
  // campaign is saved.
  await anna.getByTestId('SplitBonus').getByText('30%').waitFor();
  await anna.getByTestId('SaveCampaign').click();
  // Dismissed, it leads to the campaign all the same.
  await anna.getByTestId('AffiliateCampaignSuccessModal').waitFor();
  await anna.goBack();
  await tourLeave(anna, 'Edit the campaign');
  // Delete is offered while nobody has joined. The end of the test looks for the same button once
  // Alex has.
  await anna.getByTestId('Delete').waitFor();
  const shown = anna.getByTestId('CampaignCode').getByTestId('Copy').locator('[aria-hidden=true]');
  const code = (await shown.first().textContent())!;

  const alex = await partnershipOpen();
  await partnerJoin(alex, code);
  // The partnership must be in force before the order is placed, or the trade would earn no
  // reward.
  await alex.getByText('10% of fees back').waitFor();
  const order = { market: 'BTC_USDT', side: 1, amount: '0.02' };
  // Requests made through the page's context carry its cookies, so the exchange takes this order
  // as Alex's.
  expect((await alex.request.post('/v2/trade/spot/market', { data: order })).status()).toBe(200);
  // Read straight after the order, so the last finished trade is the one just made.
  const { account, fee } = trading.finished.at(-1)!;
  // A step of one whole day crosses exactly one midnight, whatever the time was before.
  await session.control('clock', { advance: DAY });

  // Takes the first reward among the account's deposits. Without one, reading its amount throws
  // and the test fails.
  const rewardOf = (email: string) =>
    deposits.of(accounts.byEmail(email)!).find(({ type }) => type === 'affiliateReward')!.amount;
  expect(rewardOf(AFFILIATE)).toEqual(fee.times('0.3').toDecimalPlaces(8));
  expect(rewardOf(account.email)).toEqual(fee.times('0.1').toDecimalPlaces(8));

  await anna.goto('/affiliate/payments');
  await anna.getByTestId('AffiliatePayment').first().click();
  await anna.getByText(`${rewardOf(AFFILIATE).toFixed()} USDT`, { exact: true }).waitFor();
  await anna.goBack();
  await anna.getByTestId('AffiliateTab/campaigns').click();
  await anna.getByTestId('Campaign/Winter').click();
  await anna.getByTestId('Edit').click();
  // count() doesn't wait, so the modal must be open first. Otherwise a count of 0 would prove
  // nothing.
  await anna.getByTestId('AffiliateCampaignManageModal').waitFor();
  expect(await anna.getByTestId('Delete').count()).toBe(0);
});

test('a campaign without users is edited, paused and deleted', async () => {
  const page = await phoneSignedIn(session, '/affiliate/campaigns', AFFILIATE);
  await tourLeave(page, 'Your primary campaign');
  await page.getByTestId('Campaign/Newsletter').click();
  await tourLeave(page, 'Edit the campaign');
  // A locator is looked up anew at each use, so this one still works after the campaign changes
  // its name and status.
  const details = page.getByTestId('CampaignDetails');
  await page.getByTestId('Edit').click();
  await page.getByTestId('CampaignName').fill('Letters');
  await page.getByTestId('SaveCampaign').click();
  await details.getByText('Letters').waitFor();
  await page.getByTestId('Pause').click();
  await details.getByTestId('CampaignStatus').getByText('Paused').waitFor();
  await page.getByTestId('Delete').click();
  await page.getByTestId('Confirm').click();
  await details.waitFor({ state: 'detached' });
  // Another campaign has to be listed first. Only then does the absence of Letters mean that it
  // was deleted, and not that the list is still loading.
  await page.getByTestId('Campaign/Video reviews').waitFor();
  await page.getByTestId('Campaign/Letters').waitFor({ state: 'detached' });
});

test('a lost answer to creating or deleting leads to the list, which tells what happened', async () => {
  const page = await phoneSignedIn(session, '/affiliate/campaigns', AFFILIATE);
  await tourLeave(page, 'Your primary campaign');
  const path = '/v2/affiliate/campaigns*';
  await page.getByTestId('CreateNewCampaign').click();
  await page.getByTestId('CampaignName').fill('Winter');
  // Set just before saving, so that it hits the request that creates the campaign. The campaign
  // must turn up in the list although the page never got its answer.
  await session.control('fault', { path, method: 'POST', isAnswerLost: true });
  await page.getByTestId('SaveCampaign').click();
  await page.getByTestId('Campaign/Winter').click();
  await tourLeave(page, 'Edit the campaign');
  await page.getByTestId('Delete').click();
  await session.control('fault', { path, method: 'DELETE', isAnswerLost: true });
  await page.getByTestId('Confirm').click();
  // As above, a campaign that stays shows that the list is there before Winter is expected to be
  // missing.
  await page.getByTestId('Campaign/Newsletter').waitFor();
  await page.getByTestId('Campaign/Winter').waitFor({ state: 'detached' });
});

test('the share switch tells the truth after a lost answer, and a partner is replaced only when asked', async () => {
  const page = await partnershipOpen();
  await partnerJoin(page, 'blockweekly');
  const path = '/v2/affiliate/toggle-anonymity';
  await session.control('fault', { path, method: 'PATCH', isAnswerLost: true });
  await page.getByTestId('ShareData').click();
  await page.getByText('Check the switch before you try again').waitFor();
  // The change went through although its answer was lost, so the switch has to end up on.
  await page.getByRole('switch', { checked: true }).waitFor();

  // With a partner already joined, a new code leads to a question, and the partner changes after
  // Replace is clicked.
  await partnerJoin(page, 'cryptoanna');
  await page.getByTestId('Replace').click();
  await page.getByTestId('Partner').getByText('Crypto Anna').waitFor();
});

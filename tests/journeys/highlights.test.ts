/*
 * Plays through the yearly highlights story as a user would, once with drags and sharing and once
 * with the keyboard under reduced motion. The first test reads the slides from the server and
 * follows them in that order, so the story on screen must agree with the answer of PATH. It ends
 * on the tree, whose steps lead into other parts of the app and are marked as done afterwards.
 * Each test has a session of its own, because both change what the account has chosen or holds.
 */
import type { Page } from 'playwright-core';
import { formatNumber } from '../../src/shared/localization/formatNumber';
import { phoneSignedIn, placeHold, type Session, sessionStart } from './session';

let session: Session;
beforeEach(async () => {
  session = await sessionStart({ isMoving: true });
});
afterEach(() => session.close());

const PATH = '/v2/activities/highlights-2026';
const LINK = '/?highlights=2026';

const slideOf = (page: Page, kind: string) => page.getByTestId(`HighlightsSlide/${kind}`);

/**
 * The press lands at a fixed point inside the Next element, measured from its top left corner, not
 * at its centre.
 */
const pageTurn = (page: Page) =>
  page.getByTestId('Highlights/Next').click({ position: { x: 170, y: 700 } });

/** Drags the knob until the tree may catch light, and lets it go. */
const treeLight = (page: Page) =>
  placeHold(page.getByTestId('Highlights/TreeKnob'), ({ x, y }) =>
    page.mouse.move(x, y - 200, { steps: 8 }),
  );

test('the demo account sees its whole year, lights the tree, shares it and takes a step', async () => {
  const { accounts, ledger } = session.exchange.exchange;
  const account = accounts.byEmail(session.exchange.demo.email)!;
  // Amounts are turned into strings, so that the later comparison is one of plain values.
  const balances = () =>
    ['main', 'spot'].map((wallet) =>
      ledger.holding(account, wallet as 'main' | 'spot', 'USDT').available.toFixed(),
    );
  const before = balances();
  const page = await phoneSignedIn(session, LINK);
  const { data: year } = await (await page.request.get(PATH)).json();

  // Waiting for each slide before acting on it keeps the presses in step with the story. A slide
  // that is missing or out of order stops the test here.
  for (const { amount, correctPair, pairs, type } of year.slides) {
    await slideOf(page, type).waitFor();
    if (type === 'potential') {
      // The market of the day decides which example follows.
      await page.getByText(`is what ${formatNumber(amount)} USDT would be`).waitFor();
    }
    // The quiz is answered wrongly on purpose: with BTC_USDT as the right pair, the text must name
    // BTC/USDT. The page is then turned by the last branch below.
    if (type === 'favourite_pair') {
      const wrong = pairs.find((pair: string) => pair !== correctPair);
      await page.getByTestId(`HighlightsPairQuiz/${wrong}`).click();
      await page.getByText(`Not quite. It was ${correctPair.replace('_', '/')}.`).waitFor();
    }
    // Continue without a choice must be refused with a message. Afterwards one goal is stored by a
    // direct request and another typed on the page, and the shared picture has to contain both.
    if (type === 'goal') {
      await page.getByTestId('HighlightsGoal/Continue').click();
      await page.getByText('Choose at least one goal.').waitFor();
      // On another phone.
      await page.request.put(`${PATH}/goals`, { data: { goals: ['passive_income'] } });
      await page.getByTestId('HighlightsGoal/own_goal').fill('A boat');
      await page.getByTestId('HighlightsGoal/Continue').click();
    } else if (type !== 'tree') {
      // The goal slide moves on by its own button, and the tree is the end, so neither gets a page
      // turn.
      await pageTurn(page);
    }
  }

  await page.getByTestId('Highlights/TreeKnob').waitFor();
  // Taken before the tree is lit, to be compared with the picture after the drag.
  const dark = await page.screenshot();
  await treeLight(page);
  // The wait has to begin before the press, or a quick request could be gone before anyone
  // listens.
  const canvas = page.waitForRequest('**/v1/canvas/highlights2026');
  await page.getByTestId('Highlights/TreeShare').click();
  expect((await page.screenshot()).equals(dark)).toBe(false);
  const request = await canvas;
  expect(request.postDataJSON()).toMatchObject({
    goals: ['own_goal', 'passive_income'],
    level: 2,
    ownGoal: 'A boat',
  });
  // The request for the picture must not carry the user's session cookie along.
  expect((await request.allHeaders()).cookie).toBeUndefined();
  await page.keyboard.press('Escape');
  await page.getByTestId('HighlightsShareModal').waitFor({ state: 'detached' });
  // Going through the story and sharing it must not move any money in the main or spot wallet.
  expect(balances()).toEqual(before);

  const lending = page.getByTestId('HighlightsStep/open_lending_plan');
  await lending.getByText('Open', { exact: true }).click();
  await page.getByTestId('Lending/available/asset/USDT').waitFor();
  // The investment is made by request instead of through the form. What matters is that the step
  // reads "Done" once the user is back at the tree.
  await page.request.post('/v2/smart/flex-plans/investments/USDT/invest', {
    data: { amount: '100', withReinvest: true },
  });
  await page.goBack();

  // From Home the story grows out of the finger, and is where the user left it.
  const banners = page.getByTestId('HomeBanners');
  await banners.getByText('Your year').waitFor({ state: 'attached' });
  const hidden = banners.locator('[aria-hidden="true"]').getByText('Your year');
  // Banners out of view are marked aria-hidden. Next is pressed until this one no longer is, so
  // its place in the row doesn't matter.
  while (await hidden.count()) await page.getByTestId('HomeBannersNext').click();
  await banners.click();
  // The story has to open at the tree, where it was left, and not at its first slide.
  await slideOf(page, 'tree').waitFor();
  await lending.getByText('Done').waitFor();
  expect(session.pageErrors).toEqual([]);
});

test('who asks for less movement reaches the tree, and verification from there', async () => {
  const email = 'new@korvex.test';
  await session.control('account-add', { email, balances: { main: {} } });
  await session.control('kyc-forget', { email });
  // Signing in on an empty page lets the motion preference be set before the story loads.
  const page = await phoneSignedIn(session, 'about:blank', email);
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await page.goto(LINK);
  // These slides are written out, unlike in the test above: an account without money goes from the
  // third one straight to the goals.
  for (const kind of ['cover', 'days_with_us', 'potential']) {
    await slideOf(page, kind).waitFor();
    await pageTurn(page);
  }
  await page.getByTestId('HighlightsGoal/save_up').click();
  await page.getByTestId('HighlightsGoal/Continue').click();
  // The knob must also answer to the keyboard, without any drag.
  await page.getByTestId('Highlights/TreeKnob').press('Enter');
  await page.getByTestId('HighlightsStep/first_deposit').click();
  await page.locator('[data-testid^="KycTier/"]').first().waitFor();
});

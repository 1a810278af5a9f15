/*
 * Follows the bot competition page through joining, ranking, sharing, its start and end, and a
 * failed load. Dates are set relative to the exchange's present with bot-competition-dates. A new
 * session is made for each test, because they move the clock, set faults and reset the exchange.
 */
import { DAY, HOUR } from '../../exchange/engine/clock';
import { phoneOpen, phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeEach(async () => {
  session = await sessionStart();
});
afterEach(() => session.close());

const API = '/v2/activities/bot-competition';

test('a user joins though the answer is lost, is ranked by their bot’s deals, and shares the place', async () => {
  // Started 31 days ago and ending tomorrow, so the competition is running and already has
  // rankings.
  await session.control('bot-competition-dates', { startsIn: -31 * DAY, endsIn: DAY });
  await session.control('fault', { path: `${API}/join`, method: 'POST', isAnswerLost: true });
  const page = await phoneSignedIn(session, '/bots-competition');
  await page.getByText('11th to 25th place').waitFor();
  await page.getByTestId('BotCompetitionParticipate').click();
  await page.getByTestId('BotCompetitionJoinModal').getByTestId('Confirm').click();
  await page.getByText('We don’t know if this went through').waitFor();
  await page.getByTestId('BotCompetitionTrade').waitFor();
  // The trade button shows that the page found out about the join on its own, and the single
  // request shows that it did so without joining again.
  expect(await session.control('requests', { path: `${API}/join` })).toHaveLength(1);

  // page.request shares the page's cookies, so this is the signed-in user's own block. The rank is
  // read here since it depends on how the bots traded.
  const { rank } = (await (await page.request.get(`${API}/info`)).json()).data.personalBlock;
  // Awaited after the click but set up before it, so that a fast request isn't missed.
  const picture = page.waitForRequest('**/v1/canvas/tradingBotCompetitionPlace');
  await page.getByTestId('BotCompetitionSharePlace').click();
  expect((await picture).postDataJSON()).toMatchObject({ botTypes: 'spot_grid', place: rank });
  await page.goBack();
  await page.getByTestId('ShareBotCompetitionModal').waitFor({ state: 'hidden' });

  await page.getByTestId('BotCompetitionLeaderboardOpen').click();
  await page.getByTestId('BotCompetitionOwnRank').getByText(`${rank}`, { exact: true }).waitFor();
  await page.getByTestId('BotCompetitionRank-11').waitFor();
  // The user takes part with grid bots, so the DCA ranking must have no row of their own.
  await page.getByTestId('BotCompetitionLeaderboard').getByText('Spot DCA').click();
  await page.getByTestId('BotCompetitionOwnRank').waitFor({ state: 'hidden' });
});

test('the competition starts and ends on an open screen, without a request', async () => {
  await session.control('bot-competition-dates', { startsIn: HOUR, endsIn: 2 * HOUR });
  const page = await phoneSignedIn(session, 'about:blank');
  // Installed before the app loads, so that its timers run on the clock that the test moves.
  await page.clock.install();
  await page.goto('/bots-competition');
  await page.getByTestId('BotCompetitionParticipate').click();
  await page.getByTestId('BotCompetitionStrategy-spot_dca').click();
  await page.getByTestId('BotCompetitionJoinModal').getByTestId('Confirm').click();
  await page.getByTestId('BotCompetitionJoined').getByText('Your DCA bots').waitFor();
  // Joined, but an hour too early: trading must not be offered before the start.
  expect(await page.getByTestId('BotCompetitionTrade').count()).toBe(0);

  // From here on the details can't be fetched again, so the screen has to work out start and end
  // from the dates it already has.
  await page.route(`**${API}/info`, (route) => route.abort());
  // Both clocks move together, or the phone and the exchange would disagree on the time.
  // fastForward also fires the page's timers that have come due.
  const hourPass = async () => {
    await session.control('clock', { advance: HOUR });
    await page.clock.fastForward(HOUR);
  };
  // The first hour reaches the start at one hour, the second the end at two.
  await hourPass();
  await page.getByTestId('BotCompetitionStanding').getByText('0.00 / 1,000.00 USDC').waitFor();
  await page.getByTestId('BotCompetitionTrade').waitFor();
  await hourPass();
  await page.getByTestId('BotCompetitionEnded').waitFor();
  expect(await page.getByTestId('BotCompetitionCountdown').count()).toBe(0);
});

test('a guest can try a failed load again, and is led to sign in before joining', async () => {
  // Many failures are allowed for, so that automatic retries can't use up the fault before the
  // error is shown.
  await session.control('fault', { path: `${API}/info`, status: 500, times: 100 });
  const page = await phoneOpen(session, '/bots-competition');
  await page.getByTestId('BotCompetitionLoadError').waitFor();
  // This ends the fault, so the press on retry below can succeed.
  await session.control('reset', {});
  await page.getByTestId('BotCompetitionRetry').click();
  await page.getByTestId('BotCompetitionParticipate').click();
  await page.getByTestId('Login').waitFor();
});

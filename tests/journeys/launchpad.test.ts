/*
 * Votes in a launchpad project, from the form to the first release of tokens, with a lost answer
 * and a guest's visit besides. `voteEnter` brings the form up to its last confirmation and leaves
 * that press to the test. What the page says is then compared with what `free` reads from the
 * exchange's ledger in the same process, so a page that merely looks right is not enough.
 */
import type { Page } from 'playwright-core';
import { DAY } from '../../exchange/engine/clock';
import { phoneOpen, phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
// Each test gets an exchange of its own, since the balances below are exact sums that start from
// the demo account's 4820.55 USDT, and one test moves the clock by days.
beforeEach(async () => {
  session = await sessionStart();
});
afterEach(() => session.close());

const PROJECT = '/launchpad/projects/lumiq';
const VOTE = '/v2/launchpad/projects/lumiq/vote';

/**
 * Counts only what is available in the main wallet, without what is frozen. `toFixed` without an
 * argument keeps all decimals and avoids exponents.
 */
function free(ticker: string): string {
  const { demo, ledger } = session.exchange.exchange;
  return ledger.holding(demo.main, 'main', ticker).available.toFixed();
}

/**
 * Returns the button unpressed, so that a test can press it twice or arrange a fault first.
 */
async function voteEnter(page: Page, amount: string) {
  await page.getByTestId('Vote').click();
  await page.getByTestId('VoteAmount').fill(amount);
  await page.getByTestId('Submit').click();
  return page.getByTestId('VotingConfirmModal').getByTestId('Confirm');
}

test('the demo account votes, cancels, votes again, and gets its tokens at the first release', async () => {
  const page = await phoneSignedIn(session, '/launchpad');
  const card = page.getByTestId('LaunchpadProject/lumiq');
  const ownVote = page.getByTestId('LaunchpadOwnVote');
  await card.getByTestId('Details').click();
  // The second press of the double click must not make a second vote: one cancellation below has
  // to bring back the full balance.
  await (await voteEnter(page, '400')).dblclick();
  await page.getByTestId('VotingSuccess').getByTestId('Done').click();
  await ownVote.getByText('400 USDT').waitFor();

  await page.getByTestId('CancelVote').click();
  await page.getByTestId('VotingCancellationModal').getByTestId('Confirm').click();
  await ownVote.waitFor({ state: 'detached' });
  expect(free('USDT')).toBe('4820.55');

  await (await voteEnter(page, '400')).click();
  await page.getByTestId('VotingSuccess').getByTestId('Done').click();
  await page.getByTestId('LaunchpadVotes').getByText('125,000 USDT').waitFor();
  // 4820.55 less the 400 of the new vote.
  expect(free('USDT')).toBe('4420.55');

  await session.control('clock', { advance: 2.5 * DAY });
  await page.getByTestId('Releases').click();
  const releases = page.getByTestId('LaunchpadDistributionModal');
  await releases.getByText('You bought 1,280 LUMQ for 320 USDT').waitFor();
  // Of the 400 voted, 320 bought tokens at 0.25 each and 80 came back: 4420.55 + 80 = 4500.55. The
  // first release hands out 256 of the 1,280, a fifth.
  expect([free('USDT'), free('LUMQ')]).toEqual(['4500.55', '256']);

  await releases.getByText('Close').click();
  // The modal has to be gone before the step back, which is meant to leave the project's page.
  await releases.waitFor({ state: 'detached' });
  await page.goBack();
  await card.getByText('Distributing').waitFor();
  await card.getByText('You’re in').waitFor();
  expect(session.pageErrors).toEqual([]);
});

test('a vote whose answer is lost leaves the form, and the project shows it', async () => {
  const page = await phoneSignedIn(session, PROJECT);
  const confirm = await voteEnter(page, '100');
  // The form is filled in before the fault is set, so only the vote itself loses its answer.
  await session.control('fault', { path: VOTE, method: 'POST', isAnswerLost: true });
  await confirm.click();
  await page.getByText('Check your vote in the project').waitFor();
  await page.getByTestId('Voting').waitFor({ state: 'detached' });
  await page.getByTestId('LaunchpadOwnVote').getByText('100 USDT').waitFor();
  // 4820.55 less 100: the vote counted although the page never got its answer.
  expect(free('USDT')).toBe('4720.55');
});

test('a guest pages to the listed token, and is told when a project doesn’t exist', async () => {
  const page = await phoneOpen(session, '/launchpad');
  // Scrolling to this card is what lets the list go on to the project awaited next.
  await page.getByTestId('LaunchpadProject/mirvane').scrollIntoViewIfNeeded();
  await page.getByTestId('LaunchpadProject/korvex-token').getByText('Trade KXT').waitFor();
  await page.goto('/launchpad/projects/nothing');
  await page.getByTestId('GoToMain').waitFor();
});

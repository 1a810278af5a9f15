/*
 * Drives the trading chat from the question to a running strategy, and checks after each movement
 * of money where the USDT is. A new session with 1,000 USDT in the main balance precedes each
 * test, so the expected sums can be worked out from there. The tests act through the page, while
 * control calls and the exchange's own objects bring about what a user can't: lost answers, trades
 * that open and close, late replies. Several tests then compare the exchange's records with what
 * the phone shows.
 */
import type { Page } from 'playwright-core';
import { SECOND } from '../../exchange/engine/clock';
import { Chats } from '../../exchange/features/cognara/Chats';
import { Offers } from '../../exchange/features/cognara/Offers';
import { Strategies } from '../../exchange/features/cognara/Strategies';
import { phoneSignedIn, type Session, sessionStart } from './session';

const API = '/ai-trading/v1';
const email = 'ann@korvex.test';

let session: Session;
beforeEach(async () => {
  session = await sessionStart({ isMoving: true });
  await session.control('account-add', { email, balances: { main: { USDT: '1000' } } });
});
afterEach(() => session.close());

const ann = () => session.exchange.exchange.accounts.byEmail(email)!;
/**
 * Gives the available USDT as text, main balance first and bots second, so that toEqual compares
 * exact decimals. Launching with 500 out of 1,000 gives ['500', '500'].
 */
const wallets = () =>
  (['main', 'bots'] as const).map((wallet) =>
    session.exchange.exchange.ledger.holding(ann(), wallet, 'USDT').available.toFixed(),
  );

async function say(page: Page, text: string) {
  await page.getByTestId('CognaraChatInput').fill(text);
  await page.getByTestId('CognaraChatInputSend').click();
}

async function launch(page: Page) {
  await page.getByTestId('CognaraLaunch').click();
  await page.getByTestId('CognaraLaunchConsent').click();
  await page.getByTestId('CognaraLaunchConfirm').click();
  // Waits until the modal has left the page, so that the next step doesn't act on a screen it
  // still covers.
  await page.getByTestId('CognaraConfirmLaunchModal').waitFor({ state: 'detached' });
}

async function menuChoose(page: Page, entry: string) {
  await page.getByTestId('CognaraStrategyMenu').click();
  await page.getByTestId(`CognaraStrategyMenu/${entry}`).click();
}

test('a card from a new chat is launched with the budget that was typed', async () => {
  const page = await phoneSignedIn(session, '/cognara', email);
  await say(page, 'BTC, low risk');
  await page
    .getByTestId(/^CognaraCard/)
    .first()
    .click();

  // One cent more than the 1,000 USDT there are, so the launch has to offer a top-up instead.
  // Going back closes that offer, and the 500 typed next is the budget that must count.
  await page.getByTestId('CognaraBudget').fill('1000.01');
  await page.getByTestId('CognaraLaunch').click();
  await page.getByTestId('TopUpMethodModal').waitFor();
  await page.goBack();
  await page.getByTestId('CognaraBudget').fill('500');
  await launch(page);

  await page.getByTestId('CognaraChatLaunched').waitFor();
  await page.getByText('Launched', { exact: true }).waitFor();
  expect(wallets()).toEqual(['500', '500']);
  await page.goBack();
  await page.getByTestId('HomeTotal').getByText('1,000.00 USDT').waitFor();
});

test('a template runs, earns, pays its profit and is stopped', async () => {
  const page = await phoneSignedIn(session, '/cognara/templates', email);
  await page.getByText('Next', { exact: true }).click();
  await page.getByText('Got it').click();
  await page.getByTestId('CognaraBudget').fill('500');
  // The launch is made, but the phone doesn't learn it.
  await session.control('fault', { path: `${API}/strategies/activate`, isAnswerLost: true });
  await launch(page);
  await page.getByText('Check your active strategies').waitFor();
  await page.getByTestId('CognaraStrategiesList').getByText('Waiting').click();
  expect(wallets()).toEqual(['500', '500']);

  await menuChoose(page, 'withdraw');
  await page.getByTestId('CognaraFundsAmount').waitFor();
  // The position opens while the withdrawal is already on screen, so the sheet has to turn into
  // its unavailable state under the user's hands.
  await session.control('cognara-open', { email });
  await page.getByTestId('CognaraWithdrawUnavailableClose').click();
  await page.getByTestId('CognaraStrategyPosition').waitFor();

  await session.control('cognara-close', { email });
  // The profit depends on how the trade went, so it is read from the exchange rather than written
  // down here. It is taken after the close, and the later sums are built on it.
  const [strategy] = session.exchange.exchange.product(Strategies).of(ann());
  const { profit } = strategy!;
  await page.getByTestId('CognaraStrategyClaimable').getByText(profit.toFixed(2)).waitFor();
  await page.getByTestId('CognaraStrategyClaim').click();
  // Makes the first claim fail. The sheet has to stay open, because the same button is pressed
  // again, and the profit must arrive once: 1,000 less the 500 launched, plus the profit.
  await session.control('cognara-next-movement', { email, status: 'failed' });
  await page.getByTestId('CognaraClaimConfirm').click();
  await page.getByText('The funds weren’t moved').waitFor();
  await page.getByTestId('CognaraClaimConfirm').click();
  await page.getByText('Profit moved to your main balance').waitFor();
  expect(wallets()).toEqual([profit.plus(500).toFixed(), '500']);

  await menuChoose(page, 'stop');
  await page.getByTestId('CognaraStopConfirm').click();
  await page.getByText('You stopped this strategy').waitFor();
  await page.getByTestId('CognaraConfirmStopModal').waitFor({ state: 'detached' });
  // Stopping brings the 500 back from the bots, which leaves the starting 1,000 plus the profit in
  // the main balance.
  expect(wallets()).toEqual([profit.plus(1000).toFixed(), '0']);
  await page.goBack();
  await page.getByTestId('CognaraStrategiesNewChat').waitFor();
  await page.getByTestId('CognaraStrategies/stopped').click();
  await page.getByTestId(`CognaraStrategyCell/${strategy!.id}`).waitFor();
});

test('lost answers neither move money twice nor repeat a message', async () => {
  const { product } = session.exchange.exchange;
  const strategies = product(Strategies);
  // The strategy is activated on the exchange directly, past the app's consent step, so the
  // acceptance of the current terms is entered by hand first.
  strategies.profile(ann()).acceptedTerms = strategies.termsVersion;
  const { id } = strategies.activate(ann(), product(Offers).template('btc-trend'), {
    allocatedCapital: '100',
    leverage: 1,
  });
  await session.control('clock', { advance: 5 * SECOND });
  const page = await phoneSignedIn(session, `/cognara?strategy=${id}`, email);

  await page.getByTestId('CognaraStrategyIncrease').click();
  await page.getByTestId('CognaraFunds/increase').getByText('900').waitFor();
  await page.getByTestId('CognaraFundsAmount').fill('50');
  await session.control('fault', { path: `${API}/strategies/${id}/increase`, isAnswerLost: true });
  await page.getByTestId('CognaraFundsSubmit').click();
  await page.getByText('Check your balance').waitFor();
  await page.getByTestId('CognaraFunds/increase').waitFor({ state: 'hidden' });
  await page.getByTestId('CognaraStrategyCapital').getByText('150.00').waitFor();
  // The launch took 100 and the increase 50, which gives 850 and 150. An increase made twice would
  // show 800 and 200.
  expect(wallets()).toEqual(['850', '150']);

  await page.getByTestId('CognaraStrategyAsk').click();
  const send = page.getByTestId('CognaraChatInputSend');
  await send.waitFor();
  const chat = product(Chats).records.of(ann())[0]!;
  const messages = { method: 'POST', path: `${API}/sessions/${chat.id}/messages` };
  // The question meets two failures in turn: first a 502, then an answer that gets lost. After the
  // retry there must be one bubble of the user's, no retry button left, and two messages on the
  // exchange, the question and its answer.
  await session.control('fault', { ...messages, status: 502 });
  await send.click();
  await page.getByTestId('CognaraChatRetry').waitFor();
  await session.control('fault', { ...messages, isAnswerLost: true });
  await page.getByTestId('CognaraChatRetry').click();
  await page.getByText('trades with 150.00 USDT').waitFor();
  await page.getByTestId('CognaraChatTyping').waitFor({ state: 'hidden' });
  expect(await page.getByTestId('CognaraChatBubble/user').count()).toBe(1);
  expect(await page.getByTestId('CognaraChatRetry').count()).toBe(0);
  expect(chat.messages).toHaveLength(2);
});

test('a message that arrived while the phone was cut off isn’t sent again, and gets its late answer', async () => {
  const chats = session.exchange.exchange.product(Chats);
  const chat = chats.create(ann());
  const page = await phoneSignedIn(session, '/cognara', email);
  await page.getByTestId('CognaraWelcome').waitFor();

  // Cuts the phone off from the messages only. The question is then put on the exchange directly,
  // as if it had arrived before the line broke, and the retry has to find it there instead of
  // adding another.
  await page.route(/\/messages/, (route) => route.abort());
  await say(page, 'BTC');
  await page.getByTestId('CognaraChatRetry').waitFor();
  const question = chats.ask(chat, 'BTC');
  await page.unroute(/\/messages/);
  await page.getByTestId('CognaraChatRetry').click();
  await page.getByText('Your message arrived').waitFor();

  // Answers only after the phone has said that the message arrived, so the card must reach a chat
  // that is already waiting. Two messages in the end mean that the retry added none.
  chats.answer(chat, question);
  await page
    .getByTestId(/^CognaraCard/)
    .first()
    .waitFor();
  expect(chat.messages).toHaveLength(2);
});

test('a long chat keeps its place when older messages arrive, and holds a sent one at the top', async () => {
  const page = await phoneSignedIn(session, '/');
  let olderRelease = () => {};
  const older = new Promise<void>((resolve) => {
    olderRelease = resolve;
  });
  // Holds the request for older messages until olderRelease is called, which leaves time to
  // measure the thread before they are put in above.
  await page.route(/beforeId/, (route) => older.then(() => route.continue()));
  await page.goto('/cognara/chat/1');
  const thread = page.getByTestId('CognaraChatThread');
  const topOf = async (text: string) => Math.round((await thread.getByText(text).boundingBox())!.y);

  await thread.getByText('Do I need to watch').waitFor();
  // The wait is set up before the scroll, because a request that goes out earlier would be missed.
  const asked = page.waitForRequest(/beforeId/);
  await thread.evaluate((view) => view.scroll(0, 0));
  await asked;
  const before = await topOf('Do I need to watch');
  olderRelease();
  // Attached is enough here: the older message is expected above the visible part. The known one
  // may move by one pixel at most, which allows for the rounding in topOf.
  await thread.getByText('What can you do for me?').waitFor({ state: 'attached' });
  expect(Math.abs((await topOf('Do I need to watch')) - before)).toBeLessThanOrEqual(1);

  await say(page, 'Hello again');
  await thread.getByText('Which coin would you like').waitFor();
  // The sent message has to come to rest less than 16 pixels from the thread's upper edge, even
  // with the reply already below it.
  await page.waitForFunction(
    (of) =>
      Math.abs(of.row!.getBoundingClientRect().top - of.view!.getBoundingClientRect().top) < 16,
    {
      view: await thread.elementHandle(),
      row: await page.getByTestId('CognaraChatBubble/user').last().elementHandle(),
    },
  );
});

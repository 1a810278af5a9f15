/*
 * Checks that figures stay current when the browser's translation has replaced the page's text
 * nodes. `translationImitate` is added before the app loads and keeps rewrapping texts, while
 * `numbersAwait` polls the digits that `numbersOf` reads from the screen. The price then falls
 * while a bot's stop question is open, and the balance is hidden. Stale copies of a text would
 * show in both.
 */
import type { Page } from 'playwright-core';
import { Bots } from '../../exchange/features/bots/Bots';
import { phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeEach(async () => {
  session = await sessionStart();
});
afterEach(() => session.close());

const email = 'ann@korvex.test';

/** Does to the page what Chromium does when it translates, and again for each text that comes later. */
function translationImitate(): void {
  const translate = () => {
    const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    const texts: Node[] = [];
    while (walker.nextNode()) {
      // Texts already inside a `font` are left out, or every pass would wrap them again. They are
      // collected first, because replacing a node during the walk would strand the walker on a
      // detached one.
      if (!walker.currentNode.parentElement?.closest('font, script'))
        texts.push(walker.currentNode);
    }
    for (const text of texts) {
      const font = document.createElement('font');
      font.append(document.createElement('font'));
      font.firstElementChild!.append(text.nodeValue ?? '');
      // The original node leaves the document, so code that kept it and writes to it changes
      // nothing on the screen.
      text.parentNode?.replaceChild(font, text);
    }
  };
  // An init script runs before there is a body to walk through.
  addEventListener('DOMContentLoaded', () => setInterval(translate, 200));
}

/**
 * Keeps only the numbers, so wrapped or translated words don't matter: "Get 1,050.25 USDT from 3"
 * gives "1,050.25 3", and a text without digits gives an empty string.
 */
const numbersOf = async (page: Page, testID: string) =>
  (await page.getByTestId(testID).innerText()).match(/\d[\d,.]*/g)?.join(' ') ?? '';

/**
 * Polls for up to 30 seconds, and the error names the numbers shown last.
 */
async function numbersAwait(page: Page, testID: string, isRight: (numbers: string) => boolean) {
  for (const end = Date.now() + 30_000; !isRight(await numbersOf(page, testID)); ) {
    if (Date.now() > end) throw new Error(`${testID} still shows ${await numbersOf(page, testID)}`);
    await page.waitForTimeout(200);
  }
}

test('a page that the browser translates shows what a bot is worth now, and hides balances', async () => {
  const { accounts, product } = session.exchange.exchange;
  await session.control('account-add', { email, balances: { main: { USDT: '5000' } } });
  await session.control('price', { ticker: 'SOL', price: '105' });
  const grid = { amount: '1000', maxPrice: '120', minPrice: '80', ordersQuantity: 5 };
  const ann = accounts.byEmail(email)!;
  product(Bots).termsAccepted.add(ann);
  product(Bots).create(ann, 'spot_grid', { ...grid, market: 'SOL_USDT' });

  const page = await phoneSignedIn(session, 'about:blank', email);
  await page.addInitScript(translationImitate);
  await page.goto('/trading-bot');
  await page.getByTestId(/^BotMainListCell\//).click();
  await page.getByTestId('BotDetails/stop').click();
  const before = await numbersOf(page, 'BotSpotStopModal');
  await session.control('price', { ticker: 'SOL', price: '85' });
  // The fall from 105 to 85 changes the bot's worth, so the same numbers would mean a stale text.
  await numbersAwait(page, 'BotSpotStopModal', (numbers) => numbers !== before);
  await page.getByTestId('BotStopConfirm').click();
  await page.getByTestId('BotDetails/replicate').waitFor();
  await page.getByTestId('BotSpotStopModal').waitFor({ state: 'detached' });
  await page.goBack();
  await page.getByText('No running bots').waitFor();

  await page.goto('/');
  // Needs a digit after the sign, so it detaches once the amount is masked; a stale copy would
  // keep its digits and match on.
  const inEuros = page.getByTestId('HomeTotal').locator('..').getByText(/≈.*\d/);
  await inEuros.waitFor();
  await page.getByTestId('HomeBalanceHide').click();
  await inEuros.waitFor({ state: 'detached' });
});

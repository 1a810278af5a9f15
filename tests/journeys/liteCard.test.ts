/*
 * A Lite user orders a card and later reaches its page without swiping. Pages that lie side by
 * side are in the document together, those out of sight being inert, so `inFront` narrows a
 * locator to what the user can really reach. The first test also breaks the request for the cards,
 * to see that a failure is not taken for having none.
 */
import { SECOND } from '../../exchange/engine/clock';
import { phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

const email = 'lite-holder@korvex.test';

test('a user of the lite app gets a card, and is never offered one because a request failed', async () => {
  // A new account, so that it surely starts without a card.
  await session.control('account-add', { email, balances: { main: { EUR: '50' } } });
  const page = await phoneSignedIn(session, '/?appMode=lite', email);
  await page.getByTestId('LiteTotal').waitFor();
  await page.goto('/crypto-card/dashboard');
  await page.getByTestId('GetCard').click();
  await page.getByTestId('TermsAccept').click();
  await page.getByTestId('LiteCryptoCard/pending').waitFor();
  // The account is pending until these seconds have passed on the exchange's clock; only then can
  // a card be ordered.
  await session.control('clock', { advance: 10 * SECOND });
  // The page beside the card's offers one, too.
  const inFront = page.locator(':not([inert] *)');
  await page.getByText('Order a card').and(inFront).click();
  await page.getByTestId('OrderConfirm').click();
  // The phone's wallet is offered for the new card.
  await page.getByText('Later').click();
  await page.getByTestId('Card/virtual').click();
  await page.getByTestId('LiteCryptoCardDetails').getByTestId('DetailsToggle').waitFor();

  // Set before the page is loaded, so that its very first request for cards fails.
  await page.route('**/accounts/*/cards', (route) => route.fulfill({ status: 500, body: '{}' }));
  await page.goto('/crypto-card/dashboard');
  // The page has to stay at loading and offer a retry, not a card that the user already has.
  await page.getByTestId('LiteCryptoCard/loading').getByTestId('Retry').waitFor();
  // Has to come before the retry, which would otherwise meet the same failure.
  await page.unroute('**/accounts/*/cards');
  await page.getByTestId('LiteCryptoCard/loading').getByTestId('Retry').click();
  await page.getByTestId('Card/virtual').waitFor();
});

test('the card’s page is reached without a swipe, and “Home” leads back to the balance', async () => {
  const page = await phoneSignedIn(session, '/?appMode=lite');
  const inFront = page.locator(':not([inert] *)');
  const card = page.getByRole('tab', { name: 'Card', exact: true }).and(inFront);
  // A screen reader presses without a finger.
  await card.focus();
  // Calling `click` on the element sends no pointer events, so a tab that listens for touches
  // alone would not react.
  await card.evaluate((dot: HTMLElement) => dot.click());
  await page.getByTestId('LiteCryptoCard/dashboard').and(inFront).waitFor();
  // The tab has to be selected and still hold the focus, or a keyboard user would lose their
  // place.
  await card.and(page.locator('[aria-selected=true]:focus')).waitFor();

  await page.getByTestId('Tab/LiteMain').click();
  // The balance may be in the document all along; being in front is what shows that the page has
  // changed.
  await page.getByTestId('LiteTotal').and(inFront).waitFor();
});

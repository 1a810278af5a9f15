/*
 * Drives a browser through the card screens, with every scenario written as data: a place to
 * start, balances to begin with and the presses that follow in order. A start is either a fixed
 * path or a function that first prepares the account and then returns the path to open. Scenarios
 * that need an existing card build that function with asHolder, and some change the account
 * further before handing the path on.
 */
import { CardAccounts } from '../../../exchange/features/cryptoCard/CardAccounts';
import { cardGreetingsSkip } from '../../journeys/cardGreetings';
import { codes, pressed, type Roads, type Walker } from '../Road';

/**
 * One object is shared by every road below, so changing an amount here changes them all. The
 * spending power road flips the BTC switch, so it relies on BTC being among these.
 */
const BALANCES = { main: { BTC: '0.01', EUR: '50', USDT: '500' } };

/** A screen of somebody who has a card. */
const asHolder =
  (path: string) =>
  async ({ email, page, session }: Walker) => {
    // The grant is awaited before the path is returned, so the card already exists when the caller
    // opens the page.
    await session.control('card-grant', { email });
    await cardGreetingsSkip(page);
    return path;
  };

/**
 * A bare string is just a press. The object form adds what has to happen before that press, or the
 * fields to fill in.
 */
export const roads: Roads = {
  'card account': {
    start: '/crypto-card',
    balances: BALANCES,
    steps: ['GetCard', 'TermsAccept'],
  },
  'another card': {
    start: asHolder('/crypto-card/dashboard'),
    balances: BALANCES,
    steps: ['CardPage/disposable DetailsToggle', 'FeePay'],
  },
  'card in place of another': {
    start: asHolder('/crypto-card/dashboard'),
    balances: BALANCES,
    steps: [
      { before: pressed('CardPage/disposable DetailsToggle'), press: 'FeePay' },
      'DisposableReplace',
      'CryptoCardDisposableReplaceModal Order',
      'FeePay',
    ],
  },
  'closed card account': {
    // asHolder only builds a function, hence the second pair of brackets with the walker. The
    // account is closed after the card is granted and before the path is handed back.
    start: async (walker) => {
      const path = await asHolder('/crypto-card/dashboard')(walker);
      await walker.session.control('card-status', { email: walker.email, status: 'closed' });
      return path;
    },
    balances: BALANCES,
    steps: ['Reactivate', 'FeePay'],
  },
  'card payment': {
    start: asHolder('/crypto-card/transactions'),
    balances: BALANCES,
    steps: [
      {
        // The payment of 25 is raised only once the empty list is on screen, so its request for
        // approval reaches a page that is already open.
        before: async ({ email, page, session }) => {
          await page.getByTestId('CryptoCardTransactionEmpty').waitFor();
          await session.control('card-3ds', { amount: '25', email });
        },
        press: 'Approve',
      },
    ],
  },
  'spend power': {
    start: asHolder('/crypto-card/dashboard'),
    balances: BALANCES,
    steps: [
      'SpendingPower',
      {
        before: ({ page }) => page.getByRole('switch', { name: 'BTC' }).click(),
        press: 'Next',
      },
      'CryptoCardSpendPowerConfirmModal Confirm',
    ],
  },
  cashback: {
    start: async (walker) => {
      const path = await asHolder('/crypto-card/cashback')(walker);
      const { email, session } = walker;
      const { accounts, product } = session.exchange.exchange;
      // Set directly on the feature's own state, before the payment and its settling, so that both
      // run with the flag on. The account must already exist under this email, as the assertion
      // skips the check.
      product(CardAccounts).of(accounts.byEmail(email)!).cashback.isGlobal = true;
      await session.control('card-pay', { amount: '520', email });
      await session.control('card-settle', { email });
      return path;
    },
    balances: BALANCES,
    steps: ['CashbackBalanceClaim'],
  },
  'KX card': {
    // The card is issued behind the scenes and the walk begins at the home page. It puts 100 on
    // the card first and takes 40 back afterwards, so the second transfer has something to draw
    // on.
    start: async ({ email, session }) => {
      await session.control('kx-card-issue', { email });
      return '/';
    },
    balances: BALANCES,
    hasTotp: true,
    steps: [
      { before: pressed('HomeProductsAll', 'Products HomeProduct/kxCard'), press: 'KxCardToCard' },
      { type: { KxCardAmount: '100' }, press: 'Submit' },
      { before: codes, press: 'KxCardConfirm*Modal Submit' },
      'GoToKxCard',
      'KxCardToExchange',
      { type: { KxCardAmount: '40' }, press: 'Submit' },
      { before: codes, press: 'KxCardConfirm*Modal Submit' },
      'GoToKxCard',
      'KxCardUpgrade',
      'Upgrade',
      'KxCardConfirmUpdate Submit',
      { before: codes, press: 'TotpModal Submit' },
      'GoToKxCard',
    ],
  },
};

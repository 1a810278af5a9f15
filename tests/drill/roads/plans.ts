/*
 * Walks through plans that trade for the user: auto-invest, bundles, trading bots and Cognara
 * strategies. Some roads create the plan through its form and then change or stop it. The two
 * about profit build the bot or strategy directly on the exchange and make it trade before the
 * page opens, so that there is something to withdraw or claim. Prices and the clock are moved by
 * hand through session.control, which keeps the outcome the same from run to run.
 */
import { Bots } from '../../../exchange/features/bots/Bots';
import { Offers } from '../../../exchange/features/cognara/Offers';
import { Strategies } from '../../../exchange/features/cognara/Strategies';
import { pressed, type Roads, type Walker } from '../Road';

/**
 * Enough for the first amount and the top-ups of each road, for example 1000 and then 500 for the
 * grid bot. Auto-invest has its own balances, as it starts with money in spot.
 */
const BALANCES = { main: { USDT: '5000' } };

/** The form of a new bot, at a price that stays. */
const botForm =
  (type: string) =>
  async ({ session }: Walker) => {
    // The price is fixed before the form opens, so the form starts from 105 and not from whatever
    // the market last had.
    await session.control('price', { ticker: 'SOL', price: '105' });
    return `/trading-bot/trade/${type}/SOL-USDT`;
  };

/**
 * Shared by the grid and DCA roads. It expects the bot's form to be open and ends on the details
 * of the new bot, reached by way of the list, which is where the next steps of both roads carry
 * on. The walker's type is spelled out because, outside a Roads object, nothing else would give
 * the parameter one.
 */
const BOT_START = [
  { type: { 'BotForm/amount': '1000' }, press: 'BotCreate Submit' },
  'BotLegalModal Accept',
  'BotConfirmModal Confirm',
  { before: ({ page }: Walker) => page.goto('/trading-bot'), press: 'BotMainListCell/*' },
];

/**
 * Has to begin on the details of a running bot, so it comes last in a road.
 */
const BOT_STOP = [
  'BotDetails/stop',
  { before: pressed('BotStopMode/money'), press: 'BotStopConfirm' },
];

export const roads: Roads = {
  'auto-invest': {
    start: '/auto-invest',
    balances: { spot: { USDT: '3000' } },
    steps: [
      'AutoInvest/create',
      { type: { 'AutoInvest/amount': '100' }, press: 'Create' },
      'AutoInvestLegalModal Accept',
      'AutoInvestCreateConfirmModal Confirm',
      'ViewPlan',
      'Edit',
      { type: { 'AutoInvestPlanEdit AutoInvest/amount': '200' }, press: 'AutoInvestPlanEdit Save' },
      'AutoInvestCreateConfirmModal Confirm',
      'Deactivate',
      'AutoInvestDeactivatePlanModal Confirm',
    ],
  },
  bundle: {
    start: '/bundles',
    balances: BALANCES,
    steps: [
      'BundlesPreset/big-three',
      'BundlesStart',
      { type: { BundlesAmountInput: '100' }, press: 'Continue' },
      'BundlesInterval/1w',
      'Create',
      'BundlesTermsModal Accept',
      'BundlesConfirmModal Confirm',
      'BundlesSuccessViewPlan',
      'Deactivate',
      'BundlesDeactivatePlanModal Confirm',
    ],
  },
  'grid bot': {
    start: botForm('spot-grid'),
    balances: BALANCES,
    steps: [
      ...BOT_START,
      'BotDetails/increase',
      { type: { 'BotForm/amount': '500' }, press: 'BotSpotGridIncreaseInvestment Submit' },
      ...BOT_STOP,
    ],
  },
  'profit of a bot': {
    start: async ({ email, session }) => {
      const { accounts, product } = session.exchange.exchange;
      const [account, bots] = [accounts.byEmail(email)!, product(Bots)];
      // The bot is created without its form, so the acceptance that the legal window would record
      // is entered here by hand.
      bots.termsAccepted.add(account);
      const priceSet = (price: string) => session.control('price', { ticker: 'SOL', price });
      // Set before the bot is created, so that it starts at a known price inside its range of 80
      // to 120.
      await priceSet('105');
      const { id } = bots.create(account, 'spot_grid', {
        amount: '1000',
        market: 'SOL_USDT',
        maxPrice: '120',
        minPrice: '80',
        ordersQuantity: 5,
      });
      // The price falls and then rises, which lets a grid buy low and sell higher. If the five
      // orders are spread evenly from 80 to 120, they stand 10 apart: 99 passes just below the one
      // at 100, and 111 just above the one at 110. Both moves must come after the bot is created.
      await priceSet('99');
      await priceSet('111');
      return `/trading-bot/spot-grid/${id}`;
    },
    balances: BALANCES,
    steps: [
      'BotDetails/withdraw',
      { before: pressed('BotWithdrawMax'), press: 'BotWithdrawConfirm' },
    ],
  },
  'DCA bot': {
    start: botForm('spot-dca'),
    balances: BALANCES,
    steps: [
      ...BOT_START,
      'BotDetails/manualBuy',
      { type: { 'BotForm/amount': '50' }, press: 'BotSpotDcaManuallyBuy Submit' },
      'BotDetails/increase',
      { type: { 'BotForm/safetyOrder': '10' }, press: 'BotSpotDcaIncreaseInvestment Submit' },
      'BotDcaIncreaseModal Confirm',
      ...BOT_STOP,
    ],
  },
  'profit of Cognara': {
    start: async ({ email, session }) => {
      const { accounts, product } = session.exchange.exchange;
      const [account, strategies] = [accounts.byEmail(email)!, product(Strategies)];
      // Records the current version of the terms as accepted, since this road never meets the
      // screen that asks for it.
      strategies.profile(account).acceptedTerms = strategies.termsVersion;
      const template = product(Offers).template('btc-trend');
      const plan = { allocatedCapital: '500', leverage: 1 };
      const { id } = strategies.activate(account, template, plan);
      // The order matters: the strategy is active first, then time passes, then a position is
      // opened and closed. Only after the close does the road go on to claim.
      await session.control('clock', { advance: 10_000 });
      await session.control('cognara-open', { email });
      await session.control('cognara-close', { email });
      return `/cognara?strategy=${id}`;
    },
    balances: BALANCES,
    steps: ['CognaraStrategyClaim', 'CognaraClaimConfirm'],
  },
  Cognara: {
    start: '/cognara/templates',
    balances: BALANCES,
    steps: [
      {
        // Clicks through the introduction before launching. The exact match keeps the click away
        // from longer texts that contain the word Next.
        before: async ({ page }) => {
          await page.getByText('Next', { exact: true }).click();
          await page.getByText('Got it').click();
        },
        press: 'CognaraLaunch',
      },
      { before: pressed('CognaraLaunchConsent'), press: 'CognaraLaunchConfirm' },
      'CognaraStrategyCell/*',
      'CognaraStrategyIncrease',
      { type: { CognaraFundsAmount: '50' }, press: 'CognaraFundsSubmit' },
      {
        before: pressed('CognaraStrategyMenu', 'CognaraStrategyMenu/withdraw'),
        type: { CognaraFundsAmount: '20' },
        press: 'CognaraFundsSubmit',
      },
      'CognaraStrategyMenu',
      'CognaraStrategyMenu/stop',
      {
        press: 'CognaraStopConfirm',
        // Runs once the stop is confirmed, so the time passes for a strategy that is already
        // stopping.
        after: ({ session }) => session.control('clock', { advance: 10_000 }),
      },
    ],
  },
};

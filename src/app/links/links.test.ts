/*
 * Checks, without drawing anything, which screen and parameters each link leads to. `screenOf`
 * takes the same two steps for all tables: the link first becomes an app link, then the app link
 * becomes a navigation state, whose focused route is compared. The tables cover web pages, app
 * links and lite mode, and the tests after them cover parameters that are dropped, the warning
 * about them and pages without a screen. The link rules have to be loaded before the first case
 * runs.
 */
import { findFocusedRoute } from '@react-navigation/native';
import type { NavigationRef } from '#/shared/navigation/core/NavigationRef';
import { linkingExternalCompat } from '#/shared/navigation/links/linkingExternalCompat';
import { linkingStateGet } from '#/shared/navigation/links/linkingOpen';
import { linkingConfigurationMake } from './linkingConfigurationMake';
import { linkRulesLoad } from './linkRulesLoad';

/**
 * A container that is never ready is enough, since only `getActionFromState` asks for the root
 * state and these tests stop at the state of the link.
 */
const linking = linkingConfigurationMake({ isReady: () => false } as NavigationRef);

// `getStateFromPath` throws while the rules aren't loaded. Loading them also installs the web and
// external link handlers, which happens at the top level of `linkRules`.
beforeAll(linkRulesLoad);

/**
 * Dropped parameters cause warnings in many cases below. The empty implementation keeps them out
 * of the output, while the spy still records them for the test that reads them.
 */
const warn = jest.spyOn(console, 'warn').mockImplementation();

/** The screen that a link opens, with its parameters. */
function screenOf(link: string, isLiteMode = false): [string, object] | undefined {
  // Undefined when the app has no screen for a web page; the next lines then pass it on, and
  // `screenOf` returns undefined too.
  const appLink = linkingExternalCompat(link, { isLiteMode });
  const state = appLink ? linkingStateGet(linking, appLink) : undefined;
  // The state may hold `Tabs` with a tab inside it, or `Tabs` beneath another screen. The focused
  // route is the innermost one on top, so `/trade` gives `Trade` and not `Tabs`.
  const route = state && findFocusedRoute(state);
  // A route without parameters counts as one with an empty object, which matches the default of
  // the tests. The difference between the two is checked in the tests with a real navigator.
  return route && [route.name, route.params ?? {}];
}

/**
 * Leaving out `params` is a claim of its own: the screen must get none, because the tests then
 * compare with an empty object.
 */
type Case = [link: string, screen: string, params?: Record<string, string>];

/**
 * Paths as the website has them; the test puts the host in front. In
 * `/en/trade/BTC-USDT?type=futures&tab=positions` the language goes, the first hyphen becomes an
 * underscore, `type` becomes `mode` and `positions` becomes `openPositions`. Only the first hyphen
 * changes, so `ETH-BTC-X` gives `ETH_BTC-X`, and the unknown type `casino` is dropped. Some
 * screens need a value to open: `/deposit` with a `ticker` gives `Deposit`, without one
 * `DepositSelect`, and then `network` is dropped as well. Escapes are decoded once the path has
 * been split, so `a%26b` arrives as `a&b`.
 */
const WEB_PAGES: Case[] = [
  ['/', 'Home'],
  ['/en', 'Home'],
  ['/?highlights=2025', 'Home'],
  ['/?highlights=2026', 'Highlights'],
  ['/en-gb/m/summer?a=1&b=2', 'MarketingWebView', { urlOrPath: '/m/summer?a=1&b=2' }],
  ['/trade-battle/overview', 'MarketingWebView', { urlOrPath: '/trade-battle/overview' }],
  ['/battle-trade', 'MarketingWebView', { urlOrPath: '/battle-trade' }],
  ['/tarnwick', 'MarketingWebView', { urlOrPath: '/tarnwick' }],

  ['/trade', 'Trade'],
  ['/trade/ETH-BTC-X?type=casino', 'Trade', { market: 'ETH_BTC-X' }],
  [
    '/en/trade/BTC-USDT?type=futures&tab=positions&utm_source=mail',
    'Trade',
    { market: 'BTC_USDT', mode: 'futures', tab: 'openPositions', utm_source: 'mail' },
  ],
  ['/markets', 'Markets'],
  ['/markets?type=futures', 'Markets', { type: 'futures' }],
  ['/market/chart/1INCH_USDT', 'Chart', { market: '1INCH_USDT' }],
  ['/trading-data/', 'TradeFees'],
  ['/trading-data/collateral-weight', 'TradeCollateralWeight'],
  [
    '/convert/USDT/BTC?direction=give&amount=10&flow=theft',
    'Convert',
    { from: 'USDT', to: 'BTC', side: 'from', amount: '10', type: 'convert' },
  ],
  [
    '/crypto/buy/BTC/EUR?mode=crypto&amount=5',
    'Convert',
    { from: 'EUR', to: 'BTC', side: 'to', amount: '5', type: 'buy' },
  ],

  ['/deposit?network=TRC20', 'DepositSelect'],
  [
    '/deposit?utm_source=&utm_medium=a+b#top',
    'DepositSelect',
    { utm_source: '', utm_medium: 'a b' },
  ],
  ['/deposit?ticker=usdt&network=TRC20', 'Deposit', { ticker: 'USDT', network: 'TRC20' }],
  ['/deposit?ticker=a/b%3Fc', 'Deposit', { ticker: 'A/B?C' }],
  [
    '/deposit/confirmation/travel-rule?transactionId=7%2F1',
    'DepositTravelRuleVerification',
    { id: '7/1' },
  ],
  ['/addresses-history/TRC20', 'DepositAddressManagement', { network: 'TRC20' }],
  ['/withdraw', 'WithdrawalSelect'],
  ['/withdraw?ticker=btc', 'Withdrawal', { ticker: 'BTC' }],
  ['/express-withdraw', 'ExpressWithdraw'],
  ['/express-withdraw?token=t', 'ExpressWithdraw', { token: 't' }],
  ['/balance', 'Balance', { type: 'total' }],
  ['/balance/collateral', 'Balance', { type: 'margin' }],
  ['/balance/constructor', 'Balance', { type: 'constructor' }],
  ['/fees/fiat', 'Fees', { tab: 'fiat' }],
  ['/fees/other', 'Fees'],
  ['/p2p-express', 'P2P'],
  ['/p2p-express/crypto-buy', 'P2P', { type: 'crypto-buy' }],
  ['/p2p-express?confirmId=9', 'HistoryDepositDetails', { id: '9' }],
  ['/p2p-express?transactionId=&confirmId=9', 'P2P'],

  ['/a/XYZ', 'AuthLanding'],
  ['/referral/ABC', 'AuthLanding'],
  ['/auth/register', 'AuthLanding'],
  ['/auth/login', 'Login'],
  ['/auth/login?qr=kx/1%2B', 'AcceptAuthorizationByQr', { code: 'kx/1+' }],
  ['/auth/login?client_id=42&scope=x', 'OAuthScopes', { scope: 'x', clientId: '42' }],
  ['/auth/scopes?client_id=42', 'OAuthScopes', { clientId: '42' }],
  ['/auth/api-key?partner_link=p&x=1', 'OAuthApiKeyRequest', { partnerLink: 'p' }],
  ['/auth/api-key/new', 'OAuthApiKeyRequest'],
  ['/auth/email-verification?token=abc%3Fx=1', 'Register', { token: 'abc' }],
  ['/auth/email-verification', 'Register'],
  ['/auth/reset-password/T%3F1', 'PasswordReset', { token: 'T' }],
  ['/auth/reset-password?token=a%26b', 'PasswordReset', { token: 'a&b' }],
  ['/referral', 'ReferralDashboard'],
  ['/vip-program', 'VipProgram'],
  ['/tiers/2', 'Kyc'],
  ['/settings/2fa', 'Account2FA'],
  ['/settings/billing-address', 'BillingAddressDetails'],
  ['/settings/ussd', 'AccountLifeCellLanding'],

  ['/trading-competition', 'TradingCompetition', { type: 'active' }],
  ['/trading-competition/overview/finished', 'TradingCompetition', { type: 'finished' }],
  ['/trading-competition/spring-cup', 'TradingCompetitionDetails', { slug: 'spring-cup' }],
  ['/bots-competition/x', 'BotCompetition'],
  ['/launchpad/projects/', 'LaunchpadMain'],
  ['/launchpad/projects/abc', 'LaunchpadDetails', { slug: 'abc' }],
  ['/activities/earns', 'Activities', { tab: 'lending' }],
  ['/activities/history', 'Activities'],
  ['/earn/crypto-lending', 'Earn'],
  ['/earn/crypto-lending/create/fixed/USDC', 'EarnOpen', { ticker: 'USDC', type: 'fixed' }],
  ['/earn/crypto-lending/create', 'EarnOpen', { ticker: 'USDT', type: 'flex' }],
  ['/earn/crypto-lending/list', 'Earn', { subType: 'flex', type: 'available' }],
  ['/crypto-borrow', 'Borrow'],
  ['/gift-cards/overview', 'GiftCardCreate'],
  ['/gift-cards/all?country=DE', 'GiftCardCreate', { country: 'DE' }],
  ['/gift-cards/all/steam', 'GiftCardAbout', { slug: 'steam' }],
  ['/gift-cards/my', 'GiftCardOwned'],
  ['/codes', 'Codes', { type: 'all' }],
  ['/codes/created', 'Codes', { type: 'active' }],
  ['/codes/activate?code=1-2', 'CodeActivate', { initialCode: '1-2' }],
  ['/codes/create', 'CodeCurrency'],
  ['/codes/create?ticker=BTC', 'CodeCreate', { ticker: 'BTC' }],
  [
    '/predictions/event/abc?x=1&path=/evil',
    'Predictions',
    { x: '1', path: '/forecasts/event/abc' },
  ],
  ['/analytics', 'Analytics', { tab: 'account' }],
  ['/analytics/volume', 'Analytics', { tab: 'volume' }],

  ['/mining-pool/landing?referralCode=R', 'MiningPoolLanding', { referralCode: 'R' }],
  ['/mining-pool/a%26b/dashboard', 'MiningPoolDashboard', { accountName: 'a&b' }],
  ['/mining-pool/acc/manage-accounts', 'MiningPoolAccounts', { accountName: 'acc' }],
  ['/mining-pool/acc/watcher-links', 'MiningPoolAccountInfo', { accountName: 'acc' }],
  ['/mining-pool/acc/workers', 'MiningPoolWorkers', { accountName: 'acc' }],
  [
    '/mining-pool/acc/workers/rig7',
    'MiningPoolWorkerPerformance',
    { accountName: 'acc', workerName: 'rig7' },
  ],
  ['/mining-pool/watcher-link/L1', 'MiningPoolDashboard', { linkId: 'L1' }],
  [
    '/mining-pool/watcher-link/L1/a%20b/rewards',
    'MiningPoolRewards',
    { accountName: 'a b', linkId: 'L1' },
  ],
  [
    '/mining-pool/watcher-link/L1/acc/workers/rig7',
    'MiningPoolWorkerPerformance',
    { accountName: 'acc', linkId: 'L1', workerName: 'rig7' },
  ],

  ['/affiliate', 'AffiliateProgram', { tab: 'overview' }],
  ['/affiliate/payments', 'AffiliateProgram', { tab: 'payments' }],
  ['/affiliate/overview', 'AffiliateLanding'],
  ['/affiliate/registration?o=1', 'AffiliateForm', { o: '1' }],
  ['/auto-buy', 'AutoInvestPlanList'],
  ['/auto-invest/overview', 'AutoInvestLanding'],
  ['/bundles/my-plans', 'BundlesHome', { initialTab: 'myPlans' }],
  ['/bundles/x', 'BundlesHome'],
  ['/card-referral/a+b', 'CryptoCardOrder', { referralId: 'a+b' }],
  ['/crypto-card', 'CryptoCardLanding', { currency: 'EUR' }],
  ['/crypto-card/kyc-update', 'CryptoCardDashboard', { currency: 'EUR' }],
  ['/usd-card/kyc-update', 'CryptoCardKycReverification'],
  [
    '/usd-card/transactions/x?promoToken=p',
    'CryptoCardDashboard',
    { currency: 'USD', promoToken: 'p' },
  ],
  ['/usd-card/cashback', 'CryptoCardCashback', { currency: 'USD' }],
  ['/usd-card/order', 'CryptoCardOrder', { currency: 'USD' }],
  ['/usd-card/transactions', 'CryptoCardTransaction', { currency: 'USD' }],
  ['/usd-card/transactions/statistics', 'CryptoCardTransactionStatistics', { currency: 'USD' }],
  ['/usd-card/settings', 'CryptoCardDashboardSettings', { currency: 'USD' }],
  ['/usd-card/settings/3ds', 'CryptoCardTransaction', { currency: 'USD' }],
  ['/usd-card/settings/benefits', 'CryptoCardBenefits', { currency: 'USD' }],
  ['/usd-card/settings/blocked-merchants', 'CryptoCardMerchantBlockList', { currency: 'USD' }],
  ['/usd-card/settings/limits', 'CryptoCardAccountLimits', { currency: 'USD' }],
  ['/usd-card/settings/promo-activities', 'CryptoCardPromoActivities', { currency: 'USD' }],
  ['/usd-card/settings/security', 'CryptoCardSecurity', { currency: 'USD' }],
  ['/usd-card/settings/spending-priority', 'CryptoCardCurrencySettings', { currency: 'USD' }],
  [
    '/usd-card/settings/referral',
    'CryptoCardDashboard',
    { currency: 'USD', openReferralModal: 'true' },
  ],
  ['/quicksend', 'QuickTransferMain'],
  ['/quicksend/chat?nickname=ada&x=1&utm_source=m', 'QuickTransferMain', { nickname: 'ada' }],
  ['/quicksend/overview', 'QuickTransferLanding'],
  ['/kx-check/activate/intro/c1', 'ChecksClaim', { checkId: 'c1' }],
  ['/kx-check/activate', 'ChecksDashboard'],
  ['/kx-check/create', 'ChecksSetAmount'],
  ['/trading-bot/trade', 'BotCreate', { type: 'spot_grid', market: 'BTC_USDT' }],
  ['/trading-bot/spot-dca/7', 'BotDetails', { type: 'spot_dca', id: '7' }],
  ['/trading-bot/spot-dca', 'Trade', { mode: 'bots' }],
  ['/cognara/', 'Cognara'],
  ['/cognara/chat/5', 'Cognara', { tab: 'chat', sessionId: '5' }],
  ['/cognara/strategies?tab=stopped', 'Cognara', { tab: 'stopped' }],
  ['/cognara/chat?strategy=a/b', 'CognaraStrategy', { id: 'a/b' }],
  [
    '/history/main/investments-flexible/BTC',
    'HistoryEarnDetails',
    { ticker: 'BTC', id: '', type: 'flex' },
  ],
  ['/history/main/investments-flexible/', 'History', { tab: 'main', subTab: 'flexEarn' }],
  ['/history/main/investments', 'History', { tab: 'main', subTab: 'investment' }],
  ['/history', 'History'],
  ['/history/main/deposits', 'History'],
  ['/history/trade/trading-bots/spot-grid/7', 'HistoryBotDetails', { type: 'spot_grid', id: '7' }],
  ['/history/trade/cognara', 'History', { tab: 'spot', subTab: 'cognara' }],
  ['/history/trade/cognara/7', 'HistoryCognaraDetails', { id: '7' }],
  ['/aml-service', 'AmlCheckCreate'],
  ['/kx-vessim', 'VessimDashboard'],
  ['/kx-vessim/stats/my-vessim/', 'VessimStatistics'],
  ['/kx-vessim/stats/overview?vessimId=12', 'VessimDetails', { vessimId: '12' }],
  ['/kx-vessim/stats/overview?vessimId=012', 'VessimLeaderboard'],
  ['/kxt/', 'TokenLanding'],
  ['/kxt/boost/x', 'TokenBoost'],
  ['/rfq/', 'RfqFreeze'],
  ['/rfq/quote/1', 'RfqPayment'],
  ['/otc-desk', 'Otc'],
  ['/otc-desk/create?link=l', 'Otc', { link: 'l' }],
];

/**
 * These go in as they stand. A path without a scheme is read as an app link, not as a web page:
 * `/deposit?ticker=btc` gives `DepositSelect` with no parameters, while the same path on the
 * website gives `Deposit`. Details can come from the query, as in
 * `market/chart?market=1INCH_USDT`. The name has to match in full, so `marketplace=1` doesn't
 * count as a market and ends at `NotFound`. Unlike a web page, an app link without a screen does
 * get a state, and so does one with a broken escape.
 */
const APP_LINKS: Case[] = [
  ['korvex://markets', 'Markets'],
  ['korvex://market/BTC_USDT', 'Chart', { market: 'BTC_USDT' }],
  ['korvex://market/chart?market=1INCH_USDT&period=1d', 'Chart', { market: '1INCH_USDT' }],
  ['korvex://trade/coming-soon?market=ABC_USDT', 'Chart', { market: 'ABC_USDT' }],
  ['korvex://trade/coming-soon?marketplace=1', 'NotFound'],
  ['/deposit?ticker=btc', 'DepositSelect'],
  ['deposit', 'DepositSelect'],
  ['korvex://deposit/confirmation/travel-rule?id=7', 'DepositTravelRuleVerification', { id: '7' }],
  [
    'korvex://withdraw/confirmation/travel-rule?id=7',
    'WithdrawTravelRuleVerification',
    { id: '7' },
  ],
  ['korvex://express-withdraw?token=t', 'ExpressWithdraw', { token: 't' }],
  ['korvex://diia_submitted?x=1', 'Kyc'],
  ['korvex://balances', 'Balance'],
  ['korvex://balance/details?ticker=BTC&tab=x', 'BalanceDetails', { ticker: 'BTC' }],
  ['korvex://trading-competition/details?slug=a%20b', 'TradingCompetitionDetails', { slug: 'a b' }],
  ['korvex://launchpad/details?slug=s', 'LaunchpadDetails', { slug: 's' }],
  ['korvex://lending/open?ticker=BTC&type=flex', 'EarnOpen', { ticker: 'BTC', type: 'flex' }],
  ['korvex://borrow/active?ticker=BTC', 'BorrowActiveDetails', { ticker: 'BTC' }],
  ['korvex://gift-card/about?slug=s', 'GiftCardAbout', { slug: 's' }],
  ['korvex://codes/create?ticker=BTC', 'CodeCreate', { ticker: 'BTC' }],
  ['korvex://p2p-express/crypto-buy', 'P2P', { type: 'crypto-buy' }],
  [
    'korvex://mining-pool/performance?accountName=a&workerName=w%201',
    'MiningPoolWorkerPerformance',
    { accountName: 'a', workerName: 'w 1' },
  ],
  ['korvex://mining-pool/overview?x=1&referralCode=R', 'MiningPoolLanding', { referralCode: 'R' }],
  ['korvex://analytics?tab=volume&period=1', 'Analytics', { tab: 'volume' }],
  ['korvex://auto-buy/overview?x=1', 'AutoInvestLanding'],
  ['korvex://quicksend/chat?ticker=BTC', 'QuickTransferMain', { ticker: 'BTC' }],
  ['korvex://history/earn?ticker=BTC&id=1', 'HistoryEarnDetails', { ticker: 'BTC', id: '1' }],
  ['korvex://trading-bot/details?id=7&type=spot_dca', 'BotDetails', { id: '7', type: 'spot_dca' }],
  ['korvex://history/trading-bots?id=7', 'HistoryBotDetails', { id: '7' }],
  ['korvex://rfq', 'RfqFreeze'],
  ['korvex://rfq/quote', 'RfqPayment'],
  ['korvex://notifications', 'Notifications'],
  // A link that was made in the lite app.
  ['korvex://lite/main', 'Home'],
  ['korvex://lite/main?scrollToCard=true', 'CryptoCardDashboard'],
  ['korvex://no/such/screen', 'NotFound'],
  ['korvex://deposit/%E0%A4%A', 'NotFound'],
];

const LITE_LINKS: Case[] = [
  ['https://korvex.com/', 'LiteMain'],
  ['https://korvex.com/auto-invest/overview', 'LiteMain', { openAutoInvest: 'true' }],
  ['https://korvex.com/balance/wallet', 'LiteBalance'],
  ['https://korvex.com/crypto/buy/BTC', 'Convert', { to: 'BTC', side: 'from', type: 'buy' }],
  ['https://korvex.com/usd-card/dashboard', 'LiteMain', { scrollToCard: 'true', currency: 'USD' }],
  ['https://korvex.com/history/main/investments', 'LiteHistory', { category: 'earn' }],
  ['korvex://history', 'LiteHistory'],
  [
    'korvex://history?tab=spot&subTab=convert',
    'LiteHistory',
    { category: 'convert', convertTab: 'convert' },
  ],
  ['korvex://lending?type=active', 'LiteEarnPlans'],
  ['https://korvex.com/earn/crypto-lending/list/fixed', 'LiteEarn', { subType: 'fixed' }],
  [
    'https://korvex.com/trading-bot',
    'LiteTabNotAvailable',
    { deeplink: 'korvex://trade?mode=bots' },
  ],
  ['korvex://market/chart/BTC_USDT', 'Chart', { market: 'BTC_USDT' }],
  ['korvex://balances', 'LiteBalance'],
  ['korvex://markets', 'LiteTabNotAvailable', { deeplink: 'korvex://markets' }],
];

// The title takes the first two entries of a row, so a failing case shows its path and screen but
// not its parameters.
test.each(WEB_PAGES)('the web page %s opens %s', (path, screen, params = {}) => {
  expect(screenOf(`https://korvex.com${path}`)).toEqual([screen, params]);
});

test.each(APP_LINKS)('%s opens %s', (link, screen, params = {}) => {
  expect(screenOf(link)).toEqual([screen, params]);
});

test.each(LITE_LINKS)('in lite mode %s opens %s', (link, screen, params = {}) => {
  expect(screenOf(link, true)).toEqual([screen, params]);
});

// What a screen accepts from a link is decided screen by screen: `Convert` takes `amount` in the
// table of web pages, but `Withdrawal` drops it here, along with the address and the memo, and
// keeps `ticker` and `network`. Of a repeated name the first value counts, so `to=BTC&to=ETH`
// gives `BTC`, and `from` without a value is left out. The screen itself still opens.
test.each<Case>([
  [
    'https://korvex.com/withdraw?ticker=USDT&network=TRC20&scannedAddress=T1&address=T1&memo=7&amount=5',
    'Withdrawal',
    { ticker: 'USDT', network: 'TRC20' },
  ],
  ['korvex://withdraw/USDT?scannedAddress=T1', 'Withdrawal', { ticker: 'USDT' }],
  ['korvex://kx-check/activate/intro/c1?canceledAddress=T1', 'ChecksClaim', { checkId: 'c1' }],
  [
    'korvex://convert?type=buy&buyCryptoCard=token&to=BTC&to=ETH&from',
    'Convert',
    { type: 'buy', to: 'BTC' },
  ],
  ['korvex://lending/open/BTC?planId=7&rewardPick=KXT', 'EarnOpen', { ticker: 'BTC' }],
  ['korvex://trading-bot/create?type=spot_dca&id=7', 'BotCreate', { type: 'spot_dca' }],
  ['korvex://cognara?tab=chat&question=Sell%20all', 'Cognara', { tab: 'chat' }],
])('%s chooses where to go and fills in nothing', (link, screen, params) => {
  expect(screenOf(link)).toEqual([screen, params]);
});

test('whoever builds a link is told which name its screen lacks, and no value', () => {
  // The cases above have warned through the same spy, so their calls are forgotten first.
  warn.mockClear();
  // Of the four names only `memo` is to be reported: `network` belongs to the screen, and
  // `referral` and `utm_source` cause no warning although they aren't part of its path.
  screenOf('korvex://withdraw/USDT?network=TRC20&memo=s3cret&referral=R&utm_source=mail');
  screenOf('korvex://no/such/screen?memo=s3cret');
  // Exactly one call, with one argument that names the parameter and the path pattern. The second
  // link adds none, as it has no screen that could lack a name.
  expect(warn.mock.calls).toEqual([[expect.stringMatching(/"memo".*"withdraw\/:ticker"/)]]);
  expect(warn.mock.calls.join()).not.toContain('s3cret');
});

// Matching is strict about the form of a path. `/trading-competition` has a screen but
// `/trading-competition/` has none, although `/cognara/` does, so a trailing slash is a matter for
// each feature. Only one language prefix is taken off, which leaves `/de/markets` of
// `/en/de/markets`. `/crypto-cards` isn't taken for `/crypto-card` with something after it.
test.each([
  '/no-such-page',
  '/en-US/markets',
  '/en/de/markets',
  '/trading-data/other',
  '/trading-competition/',
  '/auto-invest/',
  '/quicksend/',
  '/mining-pool/acc',
  '/mining-pool/watcher-link/L1/acc/other',
  '/cognara/other',
  '/kx-vessim/',
  '/otc-desk/',
  '/crypto-cards',
])('the app has no screen for the web page %s', (path) => {
  // Undefined, not `NotFound`: this is how `linkStart` can tell that there is nothing to open and
  // call `linkMissingTell`.
  expect(screenOf(`https://korvex.com${path}`)).toBeUndefined();
});

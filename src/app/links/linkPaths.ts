import { accountLinks } from '#/features/account/accountLinks';
import { activitiesLinks } from '#/features/activities/activitiesLinks';
import { affiliateLinks } from '#/features/affiliate/affiliateLinks';
import { amlLinks } from '#/features/aml/amlLinks';
import { analyticsLinks } from '#/features/analytics/analyticsLinks';
import { authLinks } from '#/features/auth/authLinks';
import { autoInvestLinks } from '#/features/autoInvest/autoInvestLinks';
import { balanceLinks } from '#/features/balance/balanceLinks';
import { billingAddressLinks } from '#/features/billingAddress/billingAddressLinks';
import { boostLinks } from '#/features/boost/boostLinks';
import { borrowLinks } from '#/features/borrow/borrowLinks';
import { botCompetitionLinks } from '#/features/botCompetition/botCompetitionLinks';
import { botsLinks } from '#/features/bots/botsLinks';
import { bundlesLinks } from '#/features/bundles/bundlesLinks';
import { checksLinks } from '#/features/checks/checksLinks';
import { codesLinks } from '#/features/codes/codesLinks';
import { cognaraLinks } from '#/features/cognara/cognaraLinks';
import { convertLink, convertLinks } from '#/features/convert/convertLinks';
import { cryptoCardLinks } from '#/features/cryptoCard/cryptoCardLinks';
import { depositLinks } from '#/features/deposit/depositLinks';
import { devLinks } from '#/features/dev/devLinks';
import { earnLinks } from '#/features/earn/earnLinks';
import { feesLinks } from '#/features/fees/feesLinks';
import { generalLinks } from '#/features/general/generalLinks';
import { giftCardLinks } from '#/features/giftCard/giftCardLinks';
import { highlightsLinks } from '#/features/highlights/highlightsLinks';
import { historyLinks } from '#/features/history/historyLinks';
import { institutionalLoanLinks } from '#/features/institutionalLoan/institutionalLoanLinks';
import { kxPayLinks } from '#/features/kxPay/kxPayLinks';
import { kycLinks } from '#/features/kyc/kycLinks';
import { launchpadLinks } from '#/features/launchpad/launchpadLinks';
import { liteLinks } from '#/features/lite/liteLinks';
import { miningPoolLinks } from '#/features/miningPool/miningPoolLinks';
import { notificationsLinks } from '#/features/notifications/notificationsLinks';
import { oauthLinks } from '#/features/oauth/oauthLinks';
import { p2pLinks } from '#/features/p2p/p2pLinks';
import { predictionsLinks } from '#/features/predictions/predictionsLinks';
import { quickTransferLinks } from '#/features/quickTransfer/quickTransferLinks';
import { referralLinks } from '#/features/referral/referralLinks';
import { rfqLinks } from '#/features/rfq/rfqLinks';
import { scannerLinks } from '#/features/scanner/scannerLinks';
import { supportLinks } from '#/features/support/supportLinks';
import { tradeLinks } from '#/features/trade/tradeLinks';
import { tradingCompetitionLinks } from '#/features/tradingCompetition/tradingCompetitionLinks';
import { twoFaLinks } from '#/features/twoFa/twoFaLinks';
import { vessimLinks } from '#/features/vessim/vessimLinks';
import { vipProgramLinks } from '#/features/vipProgram/vipProgramLinks';
import { welcomeLinks } from '#/features/welcome/welcomeLinks';
import { whitelistLinks } from '#/features/whitelist/whitelistLinks';
import { withdrawLinks } from '#/features/withdraw/withdrawLinks';
import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

/** The tabs of both presentations; the navigator knows those of the one in force. */
const tabsLinks: LinkPaths = {
  Tabs: {
    screens: {
      Home: 'home',
      Markets: { path: 'market', query: ['subType', 'type'] },
      Convert: { ...convertLink, path: 'convert' },
      Trade: { path: 'trade', query: ['market', 'mode', 'side', 'tab'] },
      Balance: { path: 'balance', query: ['type'] },
      LiteMain: {
        path: 'lite/main',
        query: ['currency', 'openAutoInvest', 'promoToken', 'scrollToCard'],
      },
      LiteBalance: 'lite/balance',
      LiteEarn: { path: 'lite/earn', query: ['subType'] },
    },
  },
};

/** The screen of every route path, feature by feature. */
export const LINK_PATHS: LinkPaths = {
  ...tabsLinks,
  ...accountLinks,
  ...activitiesLinks,
  ...affiliateLinks,
  ...amlLinks,
  ...analyticsLinks,
  ...authLinks,
  ...autoInvestLinks,
  ...balanceLinks,
  ...billingAddressLinks,
  ...boostLinks,
  ...borrowLinks,
  ...botCompetitionLinks,
  ...botsLinks,
  ...bundlesLinks,
  ...checksLinks,
  ...codesLinks,
  ...cognaraLinks,
  ...convertLinks,
  ...cryptoCardLinks,
  ...depositLinks,
  ...devLinks,
  ...earnLinks,
  ...generalLinks,
  ...giftCardLinks,
  ...highlightsLinks,
  ...historyLinks,
  ...institutionalLoanLinks,
  ...kxPayLinks,
  ...kycLinks,
  ...launchpadLinks,
  ...liteLinks,
  ...miningPoolLinks,
  ...notificationsLinks,
  ...oauthLinks,
  ...p2pLinks,
  ...feesLinks,
  ...predictionsLinks,
  ...quickTransferLinks,
  ...referralLinks,
  ...rfqLinks,
  ...scannerLinks,
  ...supportLinks,
  ...tradeLinks,
  ...tradingCompetitionLinks,
  ...twoFaLinks,
  ...vessimLinks,
  ...vipProgramLinks,
  ...welcomeLinks,
  ...whitelistLinks,
  ...withdrawLinks,
};

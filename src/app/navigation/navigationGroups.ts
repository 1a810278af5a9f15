import { accountGroup } from '#/features/account/accountGroup';
import { antiPhishingGroup } from '#/features/account/antiPhishingGroup';
import { apiGroup } from '#/features/account/apiGroup';
import { accountSecurityGroup } from '#/features/account/security/accountSecurityGroup';
import { subAccountGroup } from '#/features/account/subAccountGroup';
import { ussdGroup } from '#/features/account/ussdGroup';
import { activitiesGroup } from '#/features/activities/activitiesGroup';
import { affiliateGroup } from '#/features/affiliate/affiliateGroup';
import { amlGroup } from '#/features/aml/amlGroup';
import { analyticsGroup } from '#/features/analytics/analyticsGroup';
import { authGroup } from '#/features/auth/authGroup';
import { autoInvestGroup } from '#/features/autoInvest/autoInvestGroup';
import { balanceGroup } from '#/features/balance/balanceGroup';
import { billingDetailsGroup } from '#/features/billingAddress/billingDetailsGroup';
import { boostGroup } from '#/features/boost/boostGroup';
import { borrowGroup } from '#/features/borrow/borrowGroup';
import { botCompetitionGroup } from '#/features/botCompetition/botCompetitionGroup';
import { botsGroup } from '#/features/bots/botsGroup';
import { bundlesGroup } from '#/features/bundles/bundlesGroup';
import { buyCryptoGroup } from '#/features/buyCrypto/buyCryptoGroup';
import { checksGroup } from '#/features/checks/checksGroup';
import { codesGroup } from '#/features/codes/codesGroup';
import { cognaraGroup } from '#/features/cognara/cognaraGroup';
import { convertGroup } from '#/features/convert/convertGroup';
import { cryptoCardGroup } from '#/features/cryptoCard/cryptoCardGroup';
import { depositGroup } from '#/features/deposit/depositGroup';
import { paymentGroup } from '#/features/deposit/paymentGroup';
import { devGroup } from '#/features/dev/devGroup';
import { earnGroup } from '#/features/earn/earnGroup';
import { feesGroup } from '#/features/fees/feesGroup';
import { generalGroup } from '#/features/general/generalGroup';
import { giftCardGroup } from '#/features/giftCard/giftCardGroup';
import { globalSearchGroup } from '#/features/globalSearch/globalSearchGroup';
import { gridGroup } from '#/features/grid/gridGroup';
import { highlightsGroup } from '#/features/highlights/highlightsGroup';
import { historyGroup } from '#/features/history/historyGroup';
import { homeGroup } from '#/features/home/homeGroup';
import { institutionalLoanGroup } from '#/features/institutionalLoan/institutionalLoanGroup';
import { kxCardGroup } from '#/features/kxCard/kxCardGroup';
import { kxPayGroup } from '#/features/kxPay/kxPayGroup';
import { kycGroup } from '#/features/kyc/kycGroup';
import { launchpadGroup } from '#/features/launchpad/launchpadGroup';
import { liteGroup } from '#/features/lite/liteGroup';
import { maintenanceGroup } from '#/features/maintenance/maintenanceGroup';
import { marketsGroup } from '#/features/markets/marketsGroup';
import { miningPoolGroup } from '#/features/miningPool/miningPoolGroup';
import { notificationCenterGroup } from '#/features/notificationCenter/notificationCenterGroup';
import { notificationsGroup } from '#/features/notifications/notificationsGroup';
import { oauthGroup } from '#/features/oauth/oauthGroup';
import { p2pGroup } from '#/features/p2p/p2pGroup';
import { predictionsGroup } from '#/features/predictions/predictionsGroup';
import { quickTransferGroup } from '#/features/quickTransfer/quickTransferGroup';
import { referralGroup } from '#/features/referral/referralGroup';
import { rfqGroup } from '#/features/rfq/rfqGroup';
import { savedCardsGroup } from '#/features/savedCards/savedCardsGroup';
import { scannerGroup } from '#/features/scanner/scannerGroup';
import { securityGroup } from '#/features/security/securityGroup';
import { supportGroup } from '#/features/support/supportGroup';
import { tarnwickGroup } from '#/features/tarnwick/tarnwickGroup';
import { tradeAlertGroup } from '#/features/trade/tradeAlertGroup';
import { tradeGroup } from '#/features/trade/tradeGroup';
import { tradingCompetitionGroup } from '#/features/tradingCompetition/tradingCompetitionGroup';
import { twoFaGroup } from '#/features/twoFa/twoFaGroup';
import { vessimGroup } from '#/features/vessim/vessimGroup';
import { vipProgramGroup } from '#/features/vipProgram/vipProgramGroup';
import { web3Group } from '#/features/web3/web3Group';
import { welcomeGroup } from '#/features/welcome/welcomeGroup';
import { whitelistGroup } from '#/features/whitelist/whitelistGroup';
import { withdrawGroup } from '#/features/withdraw/withdrawGroup';
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

/** The screens of the root stack, feature by feature. */
export const NAVIGATION_GROUPS: readonly NavigationGroup[] = [
  generalGroup,
  maintenanceGroup,
  devGroup,
  authGroup,
  welcomeGroup,
  scannerGroup,
  notificationsGroup,
  notificationCenterGroup,
  accountGroup,
  accountSecurityGroup,
  antiPhishingGroup,
  apiGroup,
  subAccountGroup,
  ussdGroup,
  billingDetailsGroup,
  twoFaGroup,
  securityGroup,
  whitelistGroup,
  oauthGroup,
  kycGroup,
  marketsGroup,
  tradeGroup,
  tradeAlertGroup,
  gridGroup,
  balanceGroup,
  analyticsGroup,
  depositGroup,
  withdrawGroup,
  paymentGroup,
  feesGroup,
  kxPayGroup,
  p2pGroup,
  buyCryptoGroup,
  savedCardsGroup,
  boostGroup,
  amlGroup,
  convertGroup,
  rfqGroup,
  homeGroup,
  globalSearchGroup,
  liteGroup,
  historyGroup,
  activitiesGroup,
  botsGroup,
  botCompetitionGroup,
  cognaraGroup,
  earnGroup,
  borrowGroup,
  institutionalLoanGroup,
  autoInvestGroup,
  bundlesGroup,
  cryptoCardGroup,
  kxCardGroup,
  checksGroup,
  codesGroup,
  giftCardGroup,
  supportGroup,
  quickTransferGroup,
  affiliateGroup,
  referralGroup,
  vipProgramGroup,
  launchpadGroup,
  tradingCompetitionGroup,
  tarnwickGroup,
  predictionsGroup,
  vessimGroup,
  web3Group,
  highlightsGroup,
  miningPoolGroup,
];

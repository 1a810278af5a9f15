import { linkingUssdHandler } from '#/features/account/utils/links/accountLinkHandlers';
import { linkingActivitiesHandler } from '#/features/activities/utils/links/activitiesLinkHandlers';
import { linkingAffiliateHandler } from '#/features/affiliate/utils/links/affiliateLinkHandlers';
import { linkingAmlHandler } from '#/features/aml/utils/links/amlLinkHandlers';
import {
  linkingAnalyticsHandler,
  linkingExternalAnalyticsHandler,
} from '#/features/analytics/utils/links/analyticsLinkHandlers';
import {
  linkingAuthEmailVerificationHandler,
  linkingAuthLoginHandler,
  linkingAuthRegisterHandler,
  linkingAuthResetPasswordHandler,
} from '#/features/auth/utils/links/authLinkHandlers';
import {
  linkingAutoInvestHandler,
  linkingExternalAutoInvestHandler,
} from '#/features/autoInvest/utils/links/autoInvestLinkHandlers';
import {
  linkingBalanceHandler,
  linkingExternalBalanceDetailsHandler,
  linkingExternalBalancesHandler,
} from '#/features/balance/utils/links/balanceLinkHandlers';
import { linkingBillingAddressHandler } from '#/features/billingAddress/utils/links/billingAddressLinkHandlers';
import { linkingTokenBoostHandler } from '#/features/boost/utils/links/boostLinkHandlers';
import {
  linkingCryptoBorrowHandler,
  linkingExternalBorrowActiveHandler,
} from '#/features/borrow/utils/links/borrowLinkHandlers';
import { linkingBotCompetitionHandler } from '#/features/botCompetition/utils/links/botCompetitionLinkHandlers';
import {
  linkingExternalBotDetailsHandler,
  linkingTradingBotHandler,
  linkingTradingBotTradeHandler,
} from '#/features/bots/utils/links/botsLinkHandlers';
import { linkingBundlesHandler } from '#/features/bundles/utils/links/bundlesLinkHandlers';
import { linkingKxCheckHandler } from '#/features/checks/utils/links/checksLinkHandlers';
import {
  linkingCodesHandler,
  linkingExternalCodesHandler,
} from '#/features/codes/utils/links/codesLinkHandlers';
import { linkingCognaraHandler } from '#/features/cognara/utils/links/cognaraLinkHandlers';
import {
  linkingConvertHandler,
  linkingCryptoBuyHandler,
} from '#/features/convert/utils/links/convertLinkHandlers';
import {
  linkingCardReferralHandler,
  linkingCryptoCardHandler,
} from '#/features/cryptoCard/utils/links/cryptoCardLinkHandlers';
import {
  depositLinkingHandler,
  linkingAddressesHistoryHandler,
  linkingExternalDepositTravelRuleHandler,
} from '#/features/deposit/utils/links/depositLinkHandlers';
import { linkingE2eSessionHandler } from '#/features/dev/utils/links/devLinkHandlers';
import {
  linkingEarnCreateHandler,
  linkingEarnLandingHandler,
  linkingEarnListHandler,
  linkingExternalEarnOpenHandler,
} from '#/features/earn/utils/links/earnLinkHandlers';
import { linkingFeesHandler } from '#/features/fees/feesLinkHandlers';
import {
  linkingDrovakHandler,
  linkingMarketingHandler,
  linkingOtcHandler,
  linkingTarnwickHandler,
} from '#/features/general/utils/links/generalLinkHandlers';
import {
  linkingExternalGiftCardAboutHandler,
  linkingGiftCardAboutHandler,
  linkingGiftCardCreateHandler,
  linkingGiftCardOwnedHandler,
  linkingGiftCardsOverviewHandler,
} from '#/features/giftCard/utils/links/giftCardLinkHandlers';
import { linkingHighlightsHandler } from '#/features/highlights/utils/links/highlightsLinkHandlers';
import {
  linkingExternalHistoryBotDetailsHandler,
  linkingExternalHistoryEarnDetailsHandler,
  linkingHistoryBotHandler,
  linkingHistoryCognaraHandler,
  linkingHistoryFlexibleDetailHandler,
  linkingHistoryFlexibleHandler,
  linkingHistoryHandler,
  linkingHistoryInvestmentsHandler,
} from '#/features/history/utils/links/historyLinkHandlers';
import { linkingHomeHandler } from '#/features/home/utils/links/homeLinkHandlers';
import { linkingKxPayHandler } from '#/features/kxPay/kxPayLinks';
import {
  linkingExternalDiiaHandler,
  linkingVerificationHandler,
} from '#/features/kyc/utils/links/kycLinkHandlers';
import {
  linkingExternalLaunchpadDetailsHandler,
  linkingLaunchpadHandler,
  linkingLaunchpadProjectsHandler,
} from '#/features/launchpad/utils/links/launchpadLinkHandlers';
import { linkingExternalLiteHandler } from '#/features/lite/utils/links/liteLinkHandlers';
import {
  linkingExternalMiningPoolOverviewHandler,
  linkingExternalMiningPoolPerformanceHandler,
  linkingMiningPoolHandler,
} from '#/features/miningPool/utils/links/miningPoolLinkHandlers';
import {
  linkingAuthApiKeyHandler,
  linkingAuthScopesHandler,
} from '#/features/oauth/utils/links/oauthLinkHandlers';
import {
  linkingExternalP2pHandler,
  linkingP2pHandler,
} from '#/features/p2p/utils/links/p2pLinkHandlers';
import { linkingPredictionsHandler } from '#/features/predictions/utils/links/predictionsLinkHandlers';
import {
  linkingExternalQuickSendChatHandler,
  linkingQuickSendHandler,
} from '#/features/quickTransfer/utils/links/quickTransferLinkHandlers';
import { linkingReferralHandler } from '#/features/referral/utils/links/referralLinkHandlers';
import {
  linkingExternalRfqHandler,
  linkingRfqHandler,
} from '#/features/rfq/utils/links/rfqLinkHandlers';
import {
  linkingExternalChartHandler,
  linkingExternalChartMarketHandler,
  linkingExternalMarketsHandler,
  linkingExternalTradeComingSoonHandler,
  linkingMarketChartHandler,
  linkingMarketsHandler,
  linkingTradeHandler,
  linkingTradingDataHandler,
} from '#/features/trade/utils/links/tradeLinkHandlers';
import {
  linkingExternalTradingCompetitionDetailsHandler,
  linkingTradingCompetitionDetailsHandler,
  linkingTradingCompetitionLandingHandler,
  linkingTradingCompetitionOverviewHandler,
} from '#/features/tradingCompetition/utils/links/tradingCompetitionLinkHandlers';
import { linking2faHandler } from '#/features/twoFa/utils/links/twoFaLinkHandlers';
import { linkingKxVessimHandler } from '#/features/vessim/utils/links/vessimLinkHandlers';
import { linkingVipProgramHandler } from '#/features/vipProgram/utils/links/vipProgramLinkHandlers';
import {
  linkingExpressWithdrawHandler,
  linkingExternalExpressWithdrawHandler,
  linkingExternalWithdrawTravelRuleHandler,
  linkingWithdrawHandler,
} from '#/features/withdraw/utils/links/withdrawLinkHandlers';
import type {
  LinkingExternalHandler,
  LinkingWebHandler,
} from '#/shared/navigation/links/linkingHandlers';

/**
 * For pages of the web site. Some handlers take every path that begins with theirs, so a more
 * particular one stands before them.
 */
export const linkingWebHandlers: readonly LinkingWebHandler[] = [
  linkingE2eSessionHandler,
  linkingHighlightsHandler,
  linkingHomeHandler,
  linkingMarketingHandler,
  linkingDrovakHandler,
  linkingTarnwickHandler,
  linkingTradeHandler,
  linkingMarketsHandler,
  linkingMarketChartHandler,
  linkingTradingDataHandler,
  linkingConvertHandler,
  linkingCryptoBuyHandler,
  depositLinkingHandler,
  linkingWithdrawHandler,
  linkingExpressWithdrawHandler,
  linkingAddressesHistoryHandler,
  linkingAuthRegisterHandler,
  linkingAuthLoginHandler,
  linkingAuthEmailVerificationHandler,
  linkingAuthResetPasswordHandler,
  linkingAuthScopesHandler,
  linkingAuthApiKeyHandler,
  linkingReferralHandler,
  linkingVipProgramHandler,
  linkingVerificationHandler,
  linking2faHandler,
  linkingBillingAddressHandler,
  linkingUssdHandler,
  linkingBalanceHandler,
  linkingTradingCompetitionLandingHandler,
  linkingTradingCompetitionOverviewHandler,
  linkingTradingCompetitionDetailsHandler,
  linkingBotCompetitionHandler,
  linkingLaunchpadProjectsHandler,
  linkingLaunchpadHandler,
  linkingActivitiesHandler,
  linkingEarnLandingHandler,
  linkingEarnCreateHandler,
  linkingEarnListHandler,
  linkingCryptoBorrowHandler,
  linkingGiftCardsOverviewHandler,
  linkingGiftCardAboutHandler,
  linkingGiftCardCreateHandler,
  linkingGiftCardOwnedHandler,
  linkingCodesHandler,
  linkingP2pHandler,
  linkingKxPayHandler,
  linkingPredictionsHandler,
  linkingMiningPoolHandler,
  linkingAnalyticsHandler,
  linkingFeesHandler,
  linkingAffiliateHandler,
  linkingAutoInvestHandler,
  linkingCardReferralHandler,
  linkingCryptoCardHandler,
  linkingQuickSendHandler,
  linkingHistoryFlexibleDetailHandler,
  linkingHistoryFlexibleHandler,
  linkingHistoryInvestmentsHandler,
  linkingHistoryBotHandler,
  linkingHistoryCognaraHandler,
  linkingHistoryHandler,
  linkingKxCheckHandler,
  linkingTradingBotTradeHandler,
  linkingTradingBotHandler,
  linkingCognaraHandler,
  linkingAmlHandler,
  linkingKxVessimHandler,
  linkingTokenBoostHandler,
  linkingBundlesHandler,
  linkingRfqHandler,
  linkingOtcHandler,
];

/** For route paths, those that the web handlers gave included. */
export const linkingExternalHandlers: readonly LinkingExternalHandler[] = [
  linkingExternalLiteHandler,
  linkingExternalTradeComingSoonHandler,
  linkingExternalChartHandler,
  linkingExternalChartMarketHandler,
  linkingExternalMarketsHandler,
  linkingExternalDepositTravelRuleHandler,
  linkingExternalWithdrawTravelRuleHandler,
  linkingExternalExpressWithdrawHandler,
  linkingExternalDiiaHandler,
  linkingExternalBalancesHandler,
  linkingExternalBalanceDetailsHandler,
  linkingExternalTradingCompetitionDetailsHandler,
  linkingExternalLaunchpadDetailsHandler,
  linkingExternalEarnOpenHandler,
  linkingExternalBorrowActiveHandler,
  linkingExternalGiftCardAboutHandler,
  linkingExternalCodesHandler,
  linkingExternalP2pHandler,
  linkingExternalMiningPoolPerformanceHandler,
  linkingExternalMiningPoolOverviewHandler,
  linkingExternalAnalyticsHandler,
  linkingExternalAutoInvestHandler,
  linkingExternalQuickSendChatHandler,
  linkingExternalHistoryEarnDetailsHandler,
  linkingExternalBotDetailsHandler,
  linkingExternalHistoryBotDetailsHandler,
  linkingExternalRfqHandler,
];

/*
 * Builds the full settings record of one region for a given origin. The global record is made
 * first, values derived from the region's id are laid over it, and the region's entry in the table
 * of differences goes on last and wins. The merge is one level deep: a nested record is replaced
 * whole unless it is spread by hand. Nested records in the table are shared by the results of
 * separate calls, so a result must not be changed in place.
 */
import {
  type EnvRegion,
  EnvRegionId,
  EnvRegionLiteMode,
  EnvRegionPlatformTransfer,
} from './EnvRegion';

/** The region that the others differ from. */
function regionGlobal(origin: string): EnvRegion {
  return {
    id: EnvRegionId.Global,
    appName: 'Korvex',
    appStoreCountry: 'us',
    cdnUrl: `${origin}/cdn`,
    helpCenterUrl: `${origin}/help`,
    blogUrl: `${origin}/blog`,
    blockExplorerUrl: `${origin}/provider/blocks`,
    sites: {
      ferrolot: `${origin}/provider/sites/ferrolot`,
      ostralis: `${origin}/provider/sites/ostralis`,
      ostralisExplorer: `${origin}/provider/explorer`,
      quillon: `${origin}/provider/sites/quillon`,
    },
    webDefaultLocale: 'en',
    codePush: { key: { android: 'global-android' } },
    notifications: { marketingTopic: 'marketing-global' },
    googleServicePlistPath: 'google-service-global',
    baseStableCoin: 'USDT',
    baseBonusCoin: 'USDT_BONUS',
    fiat: 'EUR',
    convertPopularCurrencies: ['BTC', 'ETH', 'USDT', 'KXT', 'SOL'],
    nicknameSeparator: '#',
    vipProgramSalesName: 'VIP programme (app)',
    dataProtectionEmail: 'privacy@korvex.test',

    liteMode: EnvRegionLiteMode.Both,
    platformTransfer: EnvRegionPlatformTransfer.Both,
    auth: {
      affiliateAgreementIsExtended: false,
      isCommercialMessagesEnabled: true,
      isCountrySelectEnabled: true,
      authUserAgreementRegion: EnvRegionId.Global,
    },
    appearance: { accountIconColor: 'accentBlue', showDefaultHeroBanner: false },
    trade: { isSlippageSupported: true },
    affiliate: { faq: ['whatIs', 'howToJoin', 'commission', 'payout'] },
    earn: { plans: { fixed: true, flex: true }, terms: false },
    borrow: { dailyFeeRate: '0.000274', isAnnualFeeVisible: true },
    localTerms: { earn: false, futures: false, margin: false },
    bots: { consent: false },
    autoInvest: { isHistoricalPerformanceVisible: true },
    isTransactionDescriptionRequired: false,
    isGoogleOAuthEnabled: true,
    isAppleOAuthEnabled: true,
    isFormulaCaptchaEnabled: false,
    isCashBalanceEvaluationEnabled: false,
    isFiatMarketTabVisible: true,
    isFuturesDisclaimerEnabled: false,
    isFundingDiscountBannerVisible: true,
    isFeesPromotionsEnabled: true,
    isCryptoCardAnnouncementEnabled: false,
    isVipMessengerEnabled: true,
    isWhatsAppSupportEnabled: true,
    isVipProgramFeeScheduleVisible: true,
    isTarnwickPromoEnabled: true,
  };
}

/** Where a region's own rules and habits differ from the global ones. */
const DIFFERENCES: Record<EnvRegionId, Partial<EnvRegion>> = {
  global: {},
  au: {
    webDefaultLocale: 'en-au',
    fiat: 'AUD',
    localTerms: { earn: true, futures: true, margin: true },
    isTarnwickPromoEnabled: false,
  },
  eu: {
    earn: { plans: { fixed: true, flex: true }, terms: true },
    bots: { consent: true },
    isFuturesDisclaimerEnabled: true,
    isTransactionDescriptionRequired: true,
  },
  ge: {
    fiat: 'GEL',
    platformTransfer: EnvRegionPlatformTransfer.Disconnect,
    isCryptoCardAnnouncementEnabled: true,
  },
  tr: {
    webDefaultLocale: 'tr',
    fiat: 'TRY',
    convertPopularCurrencies: ['BTC', 'ETH', 'USDT', 'KXT', 'TRY'],
    platformTransfer: EnvRegionPlatformTransfer.Disconnect,
    isCashBalanceEvaluationEnabled: true,
    isFeesPromotionsEnabled: false,
  },
  uk: { fiat: 'GBP', isFeesPromotionsEnabled: false, isTarnwickPromoEnabled: false },
};

/**
 * The global id takes the same path as the others: its entry in the table is empty, and the values
 * derived from its id come out equal to those of the base. The table is typed by region id, so a
 * new id doesn't compile until it has an entry, even an empty one.
 */
export function envRegionMake(id: EnvRegionId, origin: string): EnvRegion {
  const base = regionGlobal(origin);
  // The order of the spreads decides. For "au", the table turns fiat into "AUD", the id gives the
  // key "au-android", and baseStableCoin stays "USDT" from the base. The "eu" entry repeats both
  // earn plans because its record replaces the base's whole. An auth record in the table would
  // likewise drop the agreement region set here.
  return {
    ...base,
    id,
    appStoreCountry: id === EnvRegionId.Global || id === EnvRegionId.EU ? 'us' : id,
    codePush: { key: { android: `${id}-android` } },
    notifications: { marketingTopic: `marketing-${id}` },
    auth: {
      ...base.auth,
      affiliateAgreementIsExtended: id === EnvRegionId.Turkey,
      authUserAgreementRegion: id,
    },
    ...DIFFERENCES[id],
  };
}

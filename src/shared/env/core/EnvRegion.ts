import type { EnumValue } from '#/shared/other/core/EnumValue';
export const EnvRegionId = {
  Australia: 'au',
  EU: 'eu',
  Georgia: 'ge',
  Global: 'global',
  Turkey: 'tr',
  UnitedKingdom: 'uk',
} as const;
export type EnvRegionId = EnumValue<typeof EnvRegionId>;

/** Which presentation modes a region offers. */
export const EnvRegionLiteMode = {
  Both: 'both',
  LiteOnly: 'liteOnly',
  ProOnly: 'proOnly',
} as const;
export type EnvRegionLiteMode = EnumValue<typeof EnvRegionLiteMode>;

/** What the platform account link of a region allows. */
export const EnvRegionPlatformTransfer = { Both: 'both', Disconnect: 'disconnect' } as const;
export type EnvRegionPlatformTransfer = EnumValue<typeof EnvRegionPlatformTransfer>;

/** Everything that differs between the regulated regions of the exchange. */
export type EnvRegion = {
  id: EnvRegionId;
  appName: string;
  appStoreCountry: string;

  /** Addresses, without a slash at the end. */
  cdnUrl: string;
  helpCenterUrl: string;
  blogUrl: string;
  /** Where the blocks that the mining pool found can be looked up. */
  blockExplorerUrl: string;
  /** The group's other services. */
  sites: Record<'ferrolot' | 'ostralis' | 'ostralisExplorer' | 'quillon', string>;
  /** The web locale that needs no prefix in web paths. */
  webDefaultLocale: string;

  /** The series of script updates that the region's app follows, if any. */
  codePush: { key: { android: string } | null };
  notifications: { marketingTopic: string | null };
  googleServicePlistPath?: string;

  baseStableCoin: string;
  baseBonusCoin: string;
  /** Ticker of the default fiat currency. */
  fiat: string;
  convertPopularCurrencies: readonly string[];
  nicknameSeparator: string;
  vipProgramSalesName: string;
  /** Where questions about personal data go. */
  dataProtectionEmail: string;

  liteMode: EnvRegionLiteMode;
  platformTransfer: EnvRegionPlatformTransfer;

  auth: {
    affiliateAgreementIsExtended: boolean;
    /** Sign-up asks for the marketing consent. */
    isCommercialMessagesEnabled: boolean;
    /** Sign-up sends the chosen country. */
    isCountrySelectEnabled: boolean;
    /** The region whose user agreement applies. */
    authUserAgreementRegion: EnvRegionId;
  };
  appearance: {
    /** A colour name of the theme. */
    accountIconColor: string;
    showDefaultHeroBanner: boolean;
  };
  /** `isSlippageSupported`: spot market orders accept a slippage limit. */
  trade: { isSlippageSupported: boolean };
  affiliate: { faq: readonly string[] };
  earn: { plans: { fixed: boolean; flex: boolean }; terms: boolean };
  /** `dailyFeeRate`: a fraction for each day, as a decimal text. */
  borrow: { dailyFeeRate: string; isAnnualFeeVisible: boolean };
  /** Products whose local terms must be accepted first. */
  localTerms: { earn: boolean; futures: boolean; margin: boolean };
  bots: { consent: boolean };
  autoInvest: { isHistoricalPerformanceVisible: boolean };
  isTransactionDescriptionRequired: boolean;

  isGoogleOAuthEnabled: boolean;
  isAppleOAuthEnabled: boolean;
  isFormulaCaptchaEnabled: boolean;
  isCashBalanceEvaluationEnabled: boolean;
  isFiatMarketTabVisible: boolean;
  isFuturesDisclaimerEnabled: boolean;
  isFundingDiscountBannerVisible: boolean;
  isFeesPromotionsEnabled: boolean;
  isCryptoCardAnnouncementEnabled: boolean;
  isVipMessengerEnabled: boolean;
  isWhatsAppSupportEnabled: boolean;
  isVipProgramFeeScheduleVisible: boolean;
  isTarnwickPromoEnabled: boolean;
};

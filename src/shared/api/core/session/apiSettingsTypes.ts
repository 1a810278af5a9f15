import type { EnumValue } from '#/shared/other/core/EnumValue';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import type { AccountUserDataType } from './apiSessionTypes';

export const API_SETTINGS_PATH = '/v2/settings';

/** The captcha that the exchange asks for. */
export const CaptchaProvider = { Geetest: 'geetest', ReCaptcha: 'reCaptcha' } as const;
export type CaptchaProvider = EnumValue<typeof CaptchaProvider>;

export type ApiUser = {
  externalId: string;
  /** Null for a main account. */
  mainAccountExternalId: string | null;
  type: AccountUserDataType;
  email: string;
  nickname?: string | null;
  /** Name of a sub-account; null on a main account. */
  alias: string | null;
  avatarColor?: string | null;
  category?: 'B2B' | 'B2C' | 'system';
  country?: string | null;
  /** The language of the exchange's e-mails. */
  language?: string;
  isTwoFactorEnabled: boolean;
  isPasskeyEnabled: boolean;
  /** The account has no password of its own yet. */
  isPasswordCreateEnabled?: boolean;
  /** False for a sub-account that can only be entered from its main account. */
  hasLoginAbility?: boolean;
  hasSubAccounts?: boolean;
  /** Automatic logout; 1 means that it has been set up. */
  autoexit?: number;
  /** After how many idle minutes the exchange signs the user out. */
  logoutTime?: number | null;
  /** The outside wallet that is linked to the account. */
  web3Address?: string | null;
  kycFlow?: 'external' | 'legacy' | 'regular';
  exchangeTermsAccepted?: boolean;
  cryptoBuyTermsAccepted?: boolean;
  privileges?: { hasFiatDeposit?: boolean };
  restrictedAssets?: { deposit?: string[]; withdraw?: string[]; codes?: { withdraw?: string[] } };
  restrictedProviders?: { deposit?: string[] };
  benefits?: ApiUserBenefits;
};

/** What the user gets for holding (locking) and owning the exchange's token. */
type ApiUserBenefits = {
  holdingLevel?: number;
  owningLevel?: number;
  holding?: {
    referralRate?: number;
    makerFeeDiscount?: number;
    freeWithdrawals?: number;
    freeAmlChecks?: number;
    depositAddresses?: number;
    fundingDiscount?: number;
    cryptoLendingBenefit?: string;
  };
  owning?: { makerFeeDiscount?: number; takerFeeDiscount?: number };
};

export type ApiSettings = {
  /** Null when nobody is logged in. */
  user: ApiUser | null;
  permissions: FeatureMap;
  captcha: { enabled: boolean; provider: CaptchaProvider };
  /** The country that the request came from. */
  countryCode?: string | null;
  /** Seconds since the epoch; set while withdrawals are restricted. */
  withdrawalRestrictionEndTimeInSeconds?: number | null;
};

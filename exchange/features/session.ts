import type { ApiSettings, ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import type { FeatureKey, FeatureMap } from '#/shared/other/features/FeatureMap';
import type { Account } from '../engine/accounts';
import type { Exchange } from '../engine/Exchange';
import type { Routes } from '../server/routes';
import type { Topics } from '../server/topics';
import { SocketError, SocketErrorCode } from '../server/tradeSocket';
import { Restrictions } from './funds/restrictions';
import { Purchases } from './payments/cryptoBuy';
import { Providers } from './payments/providers';
import { Verifications } from './verification/Verifications';

const PRODUCTS: FeatureKey[] = [
  'affiliate',
  'aiTradingBot',
  'aml',
  'api',
  'autoInvest',
  'borrow',
  'checks',
  'cryptoBuy',
  'cryptoCard',
  'deposit',
  'earn',
  'futures',
  'giftCard',
  'institutionalLoan',
  'kyb',
  'kyc',
  'kxCode',
  'kxcard',
  'kxt',
  'kxVessim',
  'launchpad',
  'margin',
  'membership',
  'OauthAppleLogin',
  'OauthGoogleLogin',
  'otc',
  'p2p',
  'predictions',
  'qrLogin',
  'quickSend',
  'referral',
  'rfq',
  'subAccount',
  'tradFi',
  'tradingBot',
  'tradingCompetition',
  'withdraw',
];

function userRecord(account: Account, { accounts, passkeys, product, totps }: Exchange): ApiUser {
  const main = accounts.mainOf(account);
  return {
    externalId: account.externalId,
    mainAccountExternalId: account.mainAccountExternalId,
    type: account.mainAccountExternalId === null ? 'main' : 'sub',
    email: account.email,
    nickname: account.nickname,
    alias: account.alias,
    avatarColor: account.avatarColor,
    category: 'B2C',
    country: account.country,
    language: account.language,
    isTwoFactorEnabled: totps.has(main),
    isPasskeyEnabled: passkeys.of(main).length > 0,
    isPasswordCreateEnabled: main === account && account.passwordHash === null,
    autoexit: main.logoutTime === null ? 0 : 1,
    logoutTime: main.logoutTime,
    hasSubAccounts: accounts.subAccounts(account).length > 0,
    hasLoginAbility: main === account || account.passwordHash !== null,
    kycFlow: product(Verifications).of(account).flow,
    exchangeTermsAccepted: true,
    cryptoBuyTermsAccepted: product(Purchases).termsAccepted.has(account),
    privileges: { hasFiatDeposit: true },
    restrictedAssets: product(Restrictions).assets(account),
    restrictedProviders: { deposit: product(Providers).restricted.get(account) ?? [] },
    benefits: { holdingLevel: 0, owningLevel: 0 },
  };
}

/** The settings as they travel: a guest's user is an empty list. */
type SettingsAnswer = Omit<ApiSettings, 'user'> & { user: ApiUser | [] };

function settingsRecord(viewer: Account | null, exchange: Exchange): SettingsAnswer {
  const offered = Object.fromEntries(PRODUCTS.map((name) => [name, 'enabled']));
  const chosen: FeatureMap = viewer?.isQrLoginOn === false ? { qrLogin: 'disabled' } : {};
  const unverified = viewer && exchange.product(Verifications).permissions(viewer);
  return {
    user: viewer ? userRecord(viewer, exchange) : [],
    permissions: { ...offered, ...unverified, ...chosen, ...exchange.permissions },
    captcha: exchange.captcha.settings,
    countryCode: 'LT',
    withdrawalRestrictionEndTimeInSeconds:
      viewer && exchange.product(Restrictions).pauseEnd(viewer),
  };
}

export function sessionRoutes({ get }: Routes, exchange: Exchange, { read }: Topics) {
  const { clock, sessions, userPasses } = exchange;

  get('/v2/settings', ({ viewer }) => ({ data: settingsRecord(viewer, exchange) }));

  get('/v2/health-check', () => ({ data: { status: 'ok' } }));

  get('/v2/ws-token', ({ session }) => ({ token: sessions.socketTokenMake(session) }));

  /** The pass that the card-payment service and the VIP chat ask for. */
  get('/auth/cookie/jwt', ({ account }) => ({ data: { token: userPasses.make(account) } }));

  read('server.auth', ({ params, authorize }) => {
    const session = sessions.socketTokenUse(params[0]);
    if (!session) throw new SocketError(SocketErrorCode.AuthRequired, 'Token is not valid');
    authorize(session);
    return { status: 'success' };
  });

  read('server.time', () => Math.floor(clock.seconds()));

  read('server.ping', () => 'pong');
}

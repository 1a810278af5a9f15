import { createHmac, randomBytes } from 'node:crypto';
import type { ApiSettings, ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import type { FeatureKey } from '#/shared/other/features/FeatureMap';
import type { Account } from '../engine/accounts';
import type { Exchange } from '../engine/Exchange';
import { fail } from '../engine/fail';
import type { Routes } from '../server/routes';
import { sessionCookieClear, sessionCookieWrite } from '../server/sessionCookie';
import type { Topics } from '../server/topics';
import { SocketError, SocketErrorCode } from '../server/tradeSocket';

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

function userRecord(account: Account, { accounts }: Exchange): ApiUser {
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
    isTwoFactorEnabled: false,
    isPasskeyEnabled: false,
    autoexit: 0,
    hasSubAccounts: accounts.subAccounts(account).length > 0,
    hasLoginAbility: account.passwordHash !== null,
    kycFlow: 'regular',
    exchangeTermsAccepted: true,
    cryptoBuyTermsAccepted: true,
    privileges: { hasFiatDeposit: true },
    restrictedAssets: { deposit: [], withdraw: [] },
    restrictedProviders: { deposit: [] },
    benefits: { holdingLevel: 0, owningLevel: 0 },
  };
}

/** The settings as they travel: a guest's user is an empty list. */
type SettingsAnswer = Omit<ApiSettings, 'user'> & { user: ApiUser | [] };

function settingsRecord(viewer: Account | null, exchange: Exchange): SettingsAnswer {
  const offered = Object.fromEntries(PRODUCTS.map((name) => [name, 'enabled']));
  return {
    user: viewer ? userRecord(viewer, exchange) : [],
    permissions: { ...offered, ...exchange.permissions },
    captcha: exchange.captcha.settings,
    countryCode: 'LT',
    withdrawalRestrictionEndTimeInSeconds: null,
  };
}

const passSecret = randomBytes(32);

function passMake(account: Account, seconds: number): string {
  const encode = (record: unknown) => Buffer.from(JSON.stringify(record)).toString('base64url');
  const issuedAt = Math.floor(seconds);
  const claims = { sub: account.externalId, iat: issuedAt, exp: issuedAt + 900 };
  const content = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode(claims)}`;
  return `${content}.${createHmac('sha256', passSecret).update(content).digest('base64url')}`;
}

export function sessionRoutes({ get, post }: Routes, exchange: Exchange, { read }: Topics) {
  const { accounts, captcha, clock, sessions } = exchange;

  get('/v2/settings', ({ viewer }) => ({ data: settingsRecord(viewer, exchange) }));

  get('/v2/health-check', () => ({ data: { status: 'ok' } }));

  get('/v2/ws-token', ({ session }) => ({ token: sessions.socketTokenMake(session) }));

  /** The pass that the card-payment service and the VIP chat ask for. */
  get('/auth/cookie/jwt', ({ account }) => ({
    data: { token: passMake(account, clock.seconds()) },
  }));

  read('server.auth', ({ params, authorize }) => {
    const session = sessions.socketTokenUse(params[0]);
    if (!session) {
      throw new SocketError(SocketErrorCode.AuthRequired, 'Token is not valid');
    }
    authorize(session);
    return { status: 'success' };
  });

  read('server.time', () => Math.floor(clock.seconds()));

  read('server.ping', () => 'pong');

  post('/v2/login', ({ body, reply }) => {
    captcha.check(body);
    const account =
      accounts.byCredentials(String(body.email ?? ''), String(body.password ?? '')) ??
      fail(422, 'Wrong e-mail or password', { errors: { email: ['Wrong e-mail or password'] } });
    sessionCookieWrite(reply, sessions.start(account));
    return { data: { userId: account.id } };
  });

  post('/logout', ({ viewer, session, reply }) => {
    if (viewer) {
      sessions.end(session);
    }
    sessionCookieClear(reply);
  });
}

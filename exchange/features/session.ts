/*
 * Tells the app who is calling and which features to show, and hands out the tokens for the socket
 * and for outside services. The settings join the user's record with layers of permissions, the
 * captcha settings and the country. A socket is signed in by two steps: an HTTP call makes a token
 * from the session, and the `server.auth` message trades it for that session. The controls change
 * the shared `Visitors` state, which the settings read afresh at each call.
 */
import type { ApiSettings, ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import type { FeatureKey, FeatureMap } from '#/shared/other/features/FeatureMap';
import type { Whose } from '../controlClient';
import type { Account } from '../engine/accounts';
import type { Exchange } from '../engine/Exchange';
import type { Session } from '../engine/sessions';
import type { Routes } from '../server/routes';
import type { Topics } from '../server/topics';
import { SocketError, SocketErrorCode } from '../server/tradeSocket';
import { Restrictions } from './funds/restrictions';
import { KxtProgramme } from './kxt/KxtProgramme';
import { Purchases } from './payments/cryptoBuy';
import { Providers } from './payments/providers';
import { Verifications } from './verification/Verifications';
import { Wallets } from './web3/Wallets';

/**
 * Each name here gets an entry in the permissions by default. A feature that isn't listed appears
 * only if one of the later layers in `settingsRecord` names it.
 */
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
  'fireblocks',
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
  'miningPool',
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

/** The simple presentation of the app does without them. */
const PRO_PRODUCTS = new Set<FeatureKey>([
  'aiTradingBot',
  'borrow',
  'futures',
  'margin',
  'tradFi',
  'tradingBot',
]);

/** What the exchange makes of those who come to it. */
class Visitors {
  /** Where every request seems to come from. */
  country = 'LT';
  /**
   * Holds the exceptions: an account has the privilege unless it is in this set.
   */
  readonly withoutFiatDeposit = new Set<Account>();
}

/**
 * Draws on two accounts. `account` is the one in use, while `owner` is the one that signed in, and
 * they differ after a switch to a sub-account. Language, two-factor, passkeys and automatic logout
 * belong to the owner; names, country and restrictions to the account in use.
 */
function userRecord(session: Session, { accounts, passkeys, product, totps }: Exchange): ApiUser {
  const { account, owner } = session;
  const isMain = account.mainAccountExternalId === null;
  // `mainAccountExternalId` names the owner only after a switch. A sub-account that signed in
  // itself is its own owner, so it gets null here although its type is `sub`. A main account can
  // always log in, a sub-account only with a password.
  return {
    externalId: account.externalId,
    mainAccountExternalId: owner === account ? null : owner.externalId,
    type: isMain ? 'main' : 'sub',
    email: account.email,
    nickname: account.nickname,
    alias: account.alias,
    avatarColor: account.avatarColor,
    category: 'B2C',
    country: account.country,
    language: owner.language,
    isTwoFactorEnabled: totps.has(owner),
    isPasskeyEnabled: passkeys.of(owner).length > 0,
    isPasswordCreateEnabled: owner === account && account.passwordHash === null,
    autoexit: owner.logoutTime === null ? 0 : 1,
    logoutTime: owner.logoutTime,
    hasSubAccounts: accounts.subAccounts(account).length > 0,
    hasLoginAbility: isMain || account.passwordHash !== null,
    web3Address: product(Wallets).linked.get(account) ?? null,
    kycFlow: product(Verifications).of(account).flow,
    exchangeTermsAccepted: true,
    cryptoBuyTermsAccepted: product(Purchases).termsAccepted.has(account),
    privileges: { hasFiatDeposit: !product(Visitors).withoutFiatDeposit.has(account) },
    restrictedAssets: product(Restrictions).assets(account),
    restrictedProviders: { deposit: product(Providers).restricted.get(account) ?? [] },
    benefits: product(KxtProgramme).benefits(account),
  };
}

/** The settings as they travel: a guest's user is an empty list. */
type SettingsAnswer = Omit<ApiSettings, 'user'> & { user: ApiUser | [] };

function settingsRecord(session: Session | null, exchange: Exchange): SettingsAnswer {
  const viewer = session?.account ?? null;
  // For example, `futures` becomes `hiddenLite` and `earn` becomes `enabled`.
  const offered = Object.fromEntries(
    PRODUCTS.map((name) => [name, PRO_PRODUCTS.has(name) ? 'hiddenLite' : 'enabled']),
  );
  // Only an explicit false switches it off; a guest has no choice on record and keeps the default.
  const chosen: FeatureMap = viewer?.isQrLoginOn === false ? { qrLogin: 'disabled' } : {};
  // The two tests look at different accounts. A main account that switched to a sub-account keeps
  // `subAccount` but loses `quickSend`; a sub-account that signed in itself loses both. Spreading
  // a null or undefined adds nothing.
  const ofSub: FeatureMap = {
    ...(session?.owner.mainAccountExternalId && { subAccount: 'hidden' }),
    ...(viewer?.mainAccountExternalId && { quickSend: 'disabled' }),
  };
  const unverified = viewer && exchange.product(Verifications).permissions(viewer);
  // In the permissions a later spread overrides an earlier one, so the order is the precedence:
  // defaults, verification, the user's own choice, limits of sub-accounts, and last the
  // exchange-wide settings. With `rfq` set to `hidden` there, the default `enabled` is lost for
  // everyone.
  return {
    user: session ? userRecord(session, exchange) : [],
    permissions: { ...offered, ...unverified, ...chosen, ...ofSub, ...exchange.permissions },
    captcha: exchange.captcha.settings,
    countryCode: exchange.product(Visitors).country,
    withdrawalRestrictionEndTimeInSeconds:
      viewer && exchange.product(Restrictions).pauseLeft(viewer),
  };
}

export function sessionRoutes({ get }: Routes, exchange: Exchange, { read }: Topics) {
  const { clock, sessions, userPasses } = exchange;

  // `viewer` is tested first, so a guest's call passes on no session and gets the guest's
  // settings.
  get('/v2/settings', (call) => ({ data: settingsRecord(call.viewer && call.session, exchange) }));

  get('/v2/health-check', () => ({ data: { status: 'ok' } }));

  // The token stands at the top level of this answer, not under `data` as in the routes around it.
  get('/v2/ws-token', ({ session }) => ({ token: sessions.socketTokenMake(session) }));

  /** The pass that the card-payment service and the VIP chat ask for. */
  get('/auth/cookie/jwt', ({ account }) => {
    // The expiry is asked of the very token that goes out, so the two belong together.
    const token = userPasses.make(account);
    return { data: { token, expires_at: userPasses.expiryOf(token) } };
  });

  read('server.auth', ({ params, authorize }) => {
    // The socket is authorised only once the token has led to a session; otherwise the error
    // leaves it as it was.
    const session = sessions.socketTokenUse(params[0]);
    if (!session) throw new SocketError(SocketErrorCode.AuthRequired, 'Token is not valid');
    authorize(session);
    return { status: 'success' };
  });

  // Whole seconds, rounded down: 1.9 is sent as 1.
  read('server.time', () => Math.floor(clock.seconds()));

  read('server.ping', () => 'pong');
}

export function sessionControls({ product }: Exchange) {
  const visitors = product(Visitors);
  return {
    'visitor-country': ({ country }: { country: string }) => {
      // One value serves all visitors, guests included. The `country` in a user's record comes
      // from the account and doesn't change with it.
      visitors.country = country;
    },
    'fiat-deposit-privilege': ({ isGiven }: { isGiven: boolean }, { account }: Whose) => {
      // The set lists those without the privilege, so giving it means taking the account out.
      if (isGiven) visitors.withoutFiatDeposit.delete(account);
      else visitors.withoutFiatDeposit.add(account);
    },
  };
}

/**
 * This affects types only: the controls themselves come from the function above.
 */
declare module '../controlClient' {
  interface Controls extends ReturnType<typeof sessionControls> {}
}

/*
 * Decides which products the home screen offers, and in which order. A saved choice arrives as
 * plain strings, loses its repeats, its unknown names and whatever the feature map hides, and
 * keeps the order of the rest. When too little is left, the default list for the kind of account
 * is appended and the same filter runs over both. Nothing is stored here.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';
import type { FeatureKey, FeatureMap } from '#/shared/other/features/FeatureMap';
import { featureGetCognara } from '#/shared/other/features/featureCombined';
import { featureIsVisible } from '#/shared/other/features/featureStatus';

/**
 * Saved choices are matched against these values, so one that is renamed here drops out of them
 * without an error.
 */
export const HomeProduct = {
  Activities: 'activities',
  Affiliate: 'affiliate',
  Aml: 'aml',
  Analytics: 'analytics',
  AutoInvest: 'autoInvest',
  Boost: 'boost',
  Borrow: 'borrow',
  Bots: 'bots',
  Bundles: 'bundles',
  BuyCrypto: 'buyCrypto',
  BuyToken: 'buyToken',
  Checks: 'checks',
  Codes: 'codes',
  Convert: 'convert',
  CryptoCard: 'cryptoCard',
  Futures: 'futures',
  GiftCards: 'giftCards',
  Grid: 'grid',
  InstitutionalLoan: 'institutionalLoan',
  Launchpad: 'launchpad',
  Lending: 'lending',
  Margin: 'margin',
  Markets: 'markets',
  MiningPool: 'miningPool',
  Otc: 'otc',
  Overview: 'overview',
  P2P: 'p2p',
  Predictions: 'predictions',
  QuickSend: 'quickSend',
  Referral: 'referral',
  Spot: 'spot',
  Tournament: 'tournament',
  TradFi: 'tradFi',
  Vip: 'vip',
  KxCard: 'kxCard',
  KxNetwork: 'kxNetwork',
  KxVessim: 'kxVessim',
  Ferrolot: 'ferrolot',
  Cognara: 'cognara',
  Quillon: 'quillon',
} as const;
export type HomeProduct = EnumValue<typeof HomeProduct>;

export const HomeProductLocation = { Home: 'home_screen', Products: 'products_screen' } as const;
export type HomeProductLocation = EnumValue<typeof HomeProductLocation>;

export const HOME_PRODUCTS_MIN = 2;
const FILLED_COUNT = 4;

/** Products that are not named here are offered to everybody. */
const GATES: Partial<Record<HomeProduct, FeatureKey>> = {
  affiliate: 'affiliate',
  aml: 'aml',
  autoInvest: 'autoInvest',
  boost: 'kxt',
  borrow: 'borrow',
  bots: 'tradingBot',
  bundles: 'autoInvest',
  buyCrypto: 'cryptoBuy',
  buyToken: 'kxt',
  checks: 'checks',
  codes: 'kxCode',
  cryptoCard: 'cryptoCard',
  futures: 'futures',
  giftCards: 'giftCard',
  institutionalLoan: 'institutionalLoan',
  launchpad: 'launchpad',
  lending: 'earn',
  margin: 'margin',
  miningPool: 'miningPool',
  otc: 'otc',
  overview: 'kxt',
  p2p: 'p2p',
  predictions: 'predictions',
  quickSend: 'quickSend',
  referral: 'referral',
  tournament: 'tradingCompetition',
  tradFi: 'tradFi',
  vip: 'membership',
  kxCard: 'kxcard',
  kxVessim: 'kxVessim',
};

export function homeProductIsVisible(product: HomeProduct, features: FeatureMap): boolean {
  // Cognara's status is worked out from the whole map, so it has no entry in `GATES`; without this
  // line it would count as ungated and show to everybody.
  if (product === HomeProduct.Cognara) return featureIsVisible(featureGetCognara(features));
  const gate = GATES[product];
  return gate === undefined || featureIsVisible(features[gate]);
}

/**
 * Longer than a filled list on purpose of the cut: with nothing saved and nothing hidden, a
 * sub-account gets spot, futures, margin and convert, and markets moves in only when one of those
 * is hidden.
 */
export function homeProductListInitial(isInSubAccount: boolean): HomeProduct[] {
  return isInSubAccount
    ? ['spot', 'futures', 'margin', 'convert', 'markets']
    : ['buyCrypto', 'convert', 'lending', 'cryptoCard', 'spot', 'markets'];
}

/** A saved choice may name a product that no longer exists. */
function isProduct(value: string): value is HomeProduct {
  return Object.values<string>(HomeProduct).includes(value);
}

/** The visible products of a choice; one that has too few is filled up from `initial`. */
export function homeProductListWithFallback(
  products: string[],
  features: FeatureMap,
  initial: HomeProduct[],
): HomeProduct[] {
  const visibleOf = (list: string[]) =>
    [...new Set(list)].filter(isProduct).filter((each) => homeProductIsVisible(each, features));
  const chosen = visibleOf(products);
  // Not cut to `FILLED_COUNT`: five visible products stay five.
  if (chosen.length >= HOME_PRODUCTS_MIN) return chosen;
  // The choice goes first, so its survivor leads: margin and convert, with margin hidden, give a
  // list that starts with convert.
  return visibleOf([...products, ...initial]).slice(0, FILLED_COUNT);
}

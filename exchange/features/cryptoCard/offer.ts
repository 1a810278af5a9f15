/*
 * Holds the card service's fixed catalogue as plain constants, plus one function that turns a
 * design into the record sent to a client. Designs are the hub: SKIN_FIRST, the `skin` of a promo
 * and `skinRecord` all refer to SKINS by its string keys, so a renamed key has to change in those
 * places together. Tables by provider are Records over the provider type, so the compiler demands
 * an entry for each one. Money and percentages are decimal strings. Arrays and maps are shared by
 * everyone who imports them, so changing one in place would change it for all accounts.
 */
import type { CryptoCardCashbackCategory } from '#/features/cryptoCard/core/api/cryptoCardCashback';
import type { CryptoCardFees } from '#/features/cryptoCard/core/api/cryptoCardService';
import type { CryptoCardSkin } from '#/features/cryptoCard/core/api/cryptoCards';
import type {
  CryptoCardAccountProvider,
  CryptoCardPromoBehavior,
  CryptoCardTransactionCategory,
  CryptoCardType,
} from '#/shared/api/core/enums/cryptoCardEnums';

/** What the card service offers: providers, prices, designs, cashback and promos. */

export const PROVIDERS: CryptoCardAccountProvider[] = ['wallester', 'brenholt'];

/**
 * Both providers charge these same figures, because FEES spreads this object into each entry and
 * adds just the currency. Nothing is converted: a physical card costs 10 EUR with one and 10 USD
 * with the other.
 */
const PRICES = {
  accountOpening: '0',
  monthly: '0',
  virtual: '0',
  physical: '10',
  disposable: '1',
  changePinInquiry: '0.5',
  reactivation: '5',
  atmPercent: '2',
};

export const FEES: Record<CryptoCardAccountProvider, Required<CryptoCardFees>> = {
  wallester: { ...PRICES, currency: 'EUR' },
  brenholt: { ...PRICES, currency: 'USD' },
};

/**
 * A price in FEES doesn't mean that a type is offered: brenholt has figures for physical and
 * disposable cards there, but its list here holds virtual alone.
 */
export const CARD_TYPES: Record<CryptoCardAccountProvider, CryptoCardType[]> = {
  wallester: ['virtual', 'physical', 'disposable'],
  brenholt: ['virtual'],
};

export const TERMS = [
  {
    id: 'agreement',
    title: { en: 'Cardholder agreement', uk: 'Угода власника картки', zh: '持卡人协议' },
    file: 'tos.pdf',
  },
  {
    id: 'fees',
    title: { en: 'Fees and limits', uk: 'Комісії та ліміти', zh: '手续费与限额' },
    file: 'fees.pdf',
  },
];

/** What a new card may spend; its holder can only go lower. */
export const LIMITS = { daily: '2000', monthly: '10000' };

/** The coins that can pay, besides the account's own currency. */
export const PAYING_COINS = [
  'USDT',
  'USDC',
  'BTC',
  'ETH',
  'KXT',
  'SOL',
  'XRP',
  'ADA',
  'DOGE',
  'TON',
];

/**
 * Split at single spaces, so a doubled space or a line break inside the string would put a wrong
 * entry in the list.
 */
export const DELIVERY_COUNTRIES =
  'AUT BEL BGR CYP CZE DEU DNK ESP EST FIN FRA GRC HRV HUN IRL ISL ITA LTU LUX LVA MLT NLD NOR POL PRT ROU SVK SVN SWE'.split(
    ' ',
  );

export const AGGREGATORS = [
  { name: 'Standard post', deliveryCost: '2', daysMin: 7, daysMax: 10, isRecommended: false },
  { name: 'Express courier', deliveryCost: '12', daysMin: 2, daysMax: 3, isRecommended: true },
];

export type Skin = {
  name: string;
  theme: 'dark' | 'light';
  /** The ground from corner to corner, then two glows. */
  colors: [string, string, string, string];
  /** Who may choose it: everybody, those who claimed it by a link, or nobody. */
  access: 'open' | 'claimed' | 'none';
};

/**
 * The key doubles as the design's id and as the folder in its pictures' paths. A Map keeps the
 * order of insertion, so a walk over it meets the designs as they are written here.
 */
export const SKINS = new Map<string, Skin>([
  [
    'midnight',
    {
      name: 'Midnight',
      theme: 'dark',
      colors: ['#14162b', '#23265c', '#4f6bff', '#9b5cf6'],
      access: 'open',
    },
  ],
  [
    'graphite',
    {
      name: 'Graphite',
      theme: 'dark',
      colors: ['#101114', '#2a2c33', '#5b6070', '#8fa012'],
      access: 'open',
    },
  ],
  [
    'lagoon',
    {
      name: 'Lagoon',
      theme: 'dark',
      colors: ['#052b33', '#075e63', '#14b8a6', '#2f8fe0'],
      access: 'open',
    },
  ],
  [
    'ember',
    {
      name: 'Ember',
      theme: 'dark',
      colors: ['#3a0d24', '#8a1c3a', '#f2662d', '#e0407e'],
      access: 'open',
    },
  ],
  [
    'lime',
    {
      name: 'Lime',
      theme: 'light',
      colors: ['#e9f86a', '#c9e414', '#fbffd0', '#7fdc8a'],
      access: 'open',
    },
  ],
  [
    'pearl',
    {
      name: 'Pearl',
      theme: 'light',
      colors: ['#f7f5fb', '#dfe3f2', '#c4d4ff', '#ffd3e4'],
      access: 'open',
    },
  ],
  [
    'gold',
    {
      name: 'Gold',
      theme: 'light',
      colors: ['#f3dc9b', '#c99c3f', '#fff4cf', '#e8b04a'],
      access: 'claimed',
    },
  ],
  [
    'disposable',
    {
      name: 'Disposable',
      theme: 'dark',
      colors: ['#22252f', '#3a4052', '#7d8bb0', '#4fb6c9'],
      access: 'none',
    },
  ],
]);

/**
 * Each value must be a key of SKINS. The type is a mere string, so a misspelt one would compile
 * and fail later, at the lookup.
 */
export const SKIN_FIRST: Record<CryptoCardAccountProvider, string> = {
  wallester: 'midnight',
  brenholt: 'lagoon',
};

export function skinRecord(id: string, origin: string): CryptoCardSkin {
  // The `!` only quiets the compiler: for an id that isn't in SKINS this destructuring throws a
  // TypeError, so callers must pass a known one.
  const { name, theme } = SKINS.get(id)!;
  // The part after `/cdn` has to match a key of PICTURES. For 'lime' the front ends in
  // `/card/skins/lime/front.svg`.
  const side = (file: string) => `${origin}/cdn/card/skins/${id}/${file}.svg`;
  return { id, name, theme, imageUrlFront: side('front'), imageUrlBack: side('back') };
}

/**
 * `currencies` is also the list that the endpoint for changing the cashback currency accepts; it
 * refuses others with 422.
 */
export const CASHBACK = {
  globalPercent: '1',
  categoriesMax: 3,
  claimMinEur: '5',
  currencies: ['USDT', 'USDC', 'BTC', 'KXT'],
};

/**
 * Codes stay text because a number would lose the leading zero of '0742'. The category 'books' has
 * no row here; it earns through the promo 'books_cashback' instead.
 */
const CATEGORIES: [CryptoCardTransactionCategory, percent: string, mccCodes: string][] = [
  ['groceries', '2', '5411 5422 5441 5451 5462 5499'],
  ['food', '3', '5811 5812 5813 5814'],
  ['taxi', '5', '4121'],
  ['subscriptions', '10', '4899 5815 5968'],
  ['entertainment', '5', '7832 7922 7929 7991'],
  ['travel', '3', '4112 4722 7011'],
  ['airlines', '3', '4511 4582'],
  ['auto', '3', '5541 5542 7523 7538'],
  ['medicine', '3', '5912 8011 8021'],
  ['pets', '5', '0742 5995'],
  ['gaming', '5', '5816 7994'],
];

/**
 * Label and id are the same string: 'pets' becomes id 'pets', percent '5' and codes '0742' and
 * '5995'. Accounts keep their choice as these ids, so a renamed label no longer matches what was
 * chosen before.
 */
export const CASHBACK_CATEGORIES: CryptoCardCashbackCategory[] = CATEGORIES.map(
  ([label, percent, codes]) => ({
    id: label,
    label,
    percent,
    mccCodes: codes.split(' '),
  }),
);

export type Promo = {
  /** Also its label. */
  id: string;
  /**
   * 'default' marks a partner's discount, taken up with a code or link. The other values used here
   * mean cashback, which is joined instead.
   */
  behavior: CryptoCardPromoBehavior;
  /** Off at a partner, or back on the card. */
  percent: string;
  /** The design that its picture borrows the colours of. */
  skin: string;
  category?: CryptoCardTransactionCategory;
  merchant?: string;
  /** The partner's discount comes with a link instead of a code to type. */
  isLink?: boolean;
};

/**
 * An id is part of the picture's path and the key under which an account keeps its code or join
 * time, so ids must be unique and stay as they are.
 */
export const PROMOS: Promo[] = [
  { id: 'torvane_store_discount', behavior: 'default', percent: '15', skin: 'graphite' },
  { id: 'torvane_tickets_discount', behavior: 'default', percent: '10', skin: 'ember' },
  { id: 'torvane_photo_discount', behavior: 'default', percent: '50', skin: 'gold' },
  { id: 'maresol_tickets_discount', behavior: 'default', percent: '20', skin: 'lagoon' },
  { id: 'nord_vpn_discount', behavior: 'default', percent: '70', skin: 'midnight', isLink: true },
  { id: 'nord_pass_discount', behavior: 'default', percent: '50', skin: 'lagoon', isLink: true },
  { id: 'saily_discount', behavior: 'default', percent: '20', skin: 'disposable', isLink: true },
  {
    id: 'books_cashback',
    behavior: 'category_cashback',
    percent: '7',
    skin: 'lime',
    category: 'books',
  },
  {
    id: 'bean_street_cashback',
    behavior: 'merchant',
    percent: '12',
    skin: 'gold',
    merchant: 'Bean Street Coffee',
  },
];

/**
 * The id is built into the activity's endpoint paths, so changing it moves them too.
 */
export const PIZZA_DAY = {
  id: 'bitcoin_pizza_day',
  reward: { amount: '0.001', currency: 'BTC' },
  count: 15,
  volume: '300',
};

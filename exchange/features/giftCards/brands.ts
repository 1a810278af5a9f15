// The catalogue. Every brand in it is invented.
import type {
  GiftCardBrand,
  GiftCardCountry,
} from '#/features/giftCard/core/api/giftCardCatalogue';
import { fail } from '../../engine/fail';
import { textEscape } from '../../pictures/drawing';

/**
 * The order here becomes the order of a brand's countries, and the first of those gives the brand
 * its currency. A country added here also needs an entry in CURRENCIES.
 */
export const GIFT_CARD_COUNTRIES: GiftCardCountry[] = [
  { code: 'DE', name: 'Germany' },
  { code: 'LT', name: 'Lithuania' },
  { code: 'GB', name: 'United Kingdom' },
  { code: 'US', name: 'United States' },
];

/**
 * Only a brand's first country is looked up, so countries that share a row in ROWS must share a
 * currency, as DE and LT do with EUR.
 */
const CURRENCIES: Record<string, string> = { DE: 'EUR', LT: 'EUR', GB: 'GBP', US: 'USD' };

/** `sign` is a drawing on a grid of 24. */
export const GIFT_CARD_CATEGORIES = [
  {
    slug: 'shopping',
    name: { en: 'Shopping', uk: 'Покупки', zh: '购物' },
    sign: 'M5 8h14l1 13H4zM9 11V6a3 3 0 0 1 6 0v5',
  },
  {
    slug: 'games',
    name: { en: 'Games', uk: 'Ігри', zh: '游戏' },
    sign: 'M7 7h10a5 5 0 0 1 0 10H7A5 5 0 0 1 7 7zM5.5 12h4M7.5 10v4M15 13h.1M17.5 11h.1',
  },
  {
    slug: 'food',
    name: { en: 'Food', uk: 'Їжа', zh: '餐饮' },
    sign: 'M3 11h18a9 9 0 0 1-18 0zM8 7V4M12 7V3M16 7V4',
  },
  {
    slug: 'travel',
    name: { en: 'Travel', uk: 'Подорожі', zh: '旅行' },
    sign: 'M21 3 3 10l7 4 4 7zM21 3 10 14',
  },
  {
    slug: 'entertainment',
    name: { en: 'Entertainment', uk: 'Розваги', zh: '娱乐' },
    sign: 'M12 3a9 9 0 1 0 0 18 9 9 0 0 0 0-18zM10 8.5v7l6-3.5z',
  },
] as const;

/**
 * Taken from the literal list above, so a new category there makes the compiler ask for its rows
 * in ROWS.
 */
type Category = (typeof GIFT_CARD_CATEGORIES)[number];

/** Values are fixed ones, "10 25 50", or a range, "5-250". */
type Row = [name: string, wares: string, countries: string, values: string];

/**
 * The wares are set into the middle of sentences, in the description and in the terms, so they are
 * written as lower-case phrases without a full stop.
 */
const ROWS: Record<Category['slug'], Row[]> = {
  shopping: [
    ['Marlowick', 'clothes and shoes', 'DE LT', '10 25 50 75 100 150'],
    ['Hearth & Tansy', 'things for the home', 'GB', '10-500'],
    ['Voltabay', 'phones, laptops and cables', 'US', '25-1000'],
    ['Papirna', 'books and stationery', 'LT', '10 20 50'],
    ['Fjellgut', 'outdoor gear', 'DE', '20-400'],
    ['Oddbloom', 'flowers and plants', 'US', '15 30 60'],
  ],
  games: [
    ['Pixelmoor', 'games and add-ons', 'DE LT', '10 20 50'],
    ['Questhollow', 'game time and expansions', 'US', '15 30 60'],
    ['Joyforge Nine', 'console games', 'GB', '10 25 50'],
    ['Meeplewick', 'board games', 'DE', '10-200'],
    ['Lootlark', 'mobile game credit', 'US', '5-100'],
    ['Arcadonis', 'classic games', 'LT', '5 10 25'],
  ],
  food: [
    ['Brothbird', 'meals brought to your door', 'DE LT', '10-150'],
    ['Crumb & Kettle', 'coffee and cake', 'GB', '5 10 20'],
    ['Tacoroo Lane', 'tacos and bowls', 'US', '10 25 50'],
    ['Daržo Dėžė', 'vegetable boxes', 'LT', '15 30 45'],
    ['Ofenglanz', 'bread and pastries', 'DE', '5-80'],
    ['Pantrywell', 'groceries', 'GB', '10-250'],
  ],
  travel: [
    ['Skylarch Air', 'flights and luggage', 'DE LT', '50-1000'],
    ['Nookstay', 'rooms and cabins', 'US', '50 100 250'],
    ['Railwren', 'train tickets', 'GB', '10-300'],
    ['Amberway', 'coach and ferry trips', 'LT', '20 40 80'],
    ['Radlmeer', 'bike tours and rentals', 'DE', '25 50 100'],
    ['Dunecab', 'rides across town', 'US', '15-200'],
  ],
  entertainment: [
    ['Reelharbor', 'films and series', 'US', '15 30 60'],
    ['Tunewisp', 'music without adverts', 'DE LT', '10 30 60'],
    ['Stagefinch', 'theatre and concert tickets', 'GB', '20-300'],
    ['Lichtkiste', 'cinema tickets and snacks', 'DE', '10 20 40'],
    ['Fablecast', 'audiobooks', 'GB', '10 25 50'],
    ['Vakaro Aidas', 'festival passes', 'LT', '20-250'],
  ],
};

export type Brand = Omit<GiftCardBrand, 'image'> & { category: Category; hue: number };

/**
 * The place is a running number that sets only the hue; all else comes from the row and its
 * category.
 */
function brandMake([name, wares, codes, values]: Row, category: Category, place: number): Brand {
  // A substring test is enough, because the codes have two letters and a space between them: "DE
  // LT" holds DE and LT and neither GB nor US. The result follows the order of
  // GIFT_CARD_COUNTRIES, not that of the row.
  const countries = GIFT_CARD_COUNTRIES.filter(({ code }) => codes.includes(code));
  // "5-250" gives low "5" and high "250". "10 25 50" has no hyphen, so high stays undefined, and
  // that is what selects the fixed amounts below.
  const [low, high] = values.split('-');
  // For the slug, accents are split off and removed before other signs turn into hyphens;
  // otherwise each accent would leave a hyphen inside the word. "Daržo Dėžė" becomes "darzo-deze"
  // and "Hearth & Tansy" becomes "hearth-tansy". The hue of place 2 is 275 + 215 = 490, which
  // wraps to 130. The currency needs at least one known country, or building the catalogue throws
  // on import.
  return {
    slug: name.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase().replace(/\W+/g, '-'),
    name,
    category,
    // The golden angle keeps neighbours apart.
    hue: Math.round(place * 137.5 + 215) % 360,
    description: `Spend it on ${wares} at ${name}.`,
    terms: [
      `This card pays for ${wares} at ${name}, in the country that it was bought for. Enter its code at the checkout.`,
      'It is valid for 12 months and can be spent in parts. It can’t be returned or changed into money.',
      'Whoever knows the code can spend the card. A lost or shared code is not replaced.',
    ].join('\n\n'),
    currency: CURRENCIES[countries[0]!.code]!,
    prices: high ? { amounts: [], low, high } : { amounts: values.split(' ') },
    countries: countries.map((country) => ({ country })),
  };
}

/**
 * Each brand gets a number of its own: the third row of food, category 2, has 2 * 5 + 2 = 12.
 * Sorting comes after, so a hue depends on the position in ROWS and not on the alphabet.
 */
export const BRANDS: Brand[] = GIFT_CARD_CATEGORIES.flatMap((category, index) =>
  ROWS[category.slug].map((row, place) =>
    brandMake(row, category, place * GIFT_CARD_CATEGORIES.length + index),
  ),
).sort((a, b) => a.name.localeCompare(b.name));

/**
 * The comparison is strict, so a slug that is not a string matches nothing and ends in the 404
 * too.
 */
export function brandGet(slug: unknown): Brand {
  return BRANDS.find((brand) => brand.slug === slug) ?? fail(404, 'There is no such gift card');
}

/**
 * Draws the category's sign twice on the brand's gradient: large, faint and tilted towards the
 * right, then small at the top left. The gradient's second hue may pass 360, which hsl wraps
 * round.
 */
export function brandPicture({ category, hue, name }: Brand): string {
  // The stroke is scaled along with the path, so the large sign asks for a thinner one: 1.2 at
  // scale 9 is 10.8 units wide, while 1.6 at scale 2 is 3.2.
  const sign = (transform: string, more: string) =>
    `<path transform="${transform}" d="${category.sign}" ${more}/>`;
  // Positions are in units of 343 by 216, shown at twice that size. The name must be escaped,
  // since the ampersand in "Hearth & Tansy" would break the XML.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 343 216" width="686" height="432">
    <linearGradient id="ground" x2="1" y2="1"><stop stop-color="hsl(${hue},62%,42%)"/>
      <stop offset="1" stop-color="hsl(${hue + 28},66%,24%)"/></linearGradient>
    <rect width="343" height="216" fill="url(#ground)"/>
    <g fill="none" stroke="#fff" stroke-linecap="round" stroke-linejoin="round">
      ${sign('translate(170 -30) rotate(12) scale(9)', 'stroke-opacity="0.12" stroke-width="1.2"')}
      ${sign('translate(24 24) scale(2)', 'stroke-width="1.6"')}
    </g>
    <text x="28" y="184" fill="#fff" font-family="Inter, system-ui, sans-serif" font-size="32" font-weight="700">${textEscape(name)}</text>
  </svg>`;
}

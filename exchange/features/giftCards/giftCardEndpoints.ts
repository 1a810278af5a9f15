/*
 * Serves the gift card catalogue and the purchase of cards over HTTP. Catalogue routes read the
 * fixed list of brands, while purchase routes, demo data and the test control work on the
 * exchange's GiftCards product. A purchase takes three calls in order: an estimate gives an id,
 * create turns that id into a request, and confirm pays the request after a two-factor check. The
 * record functions turn brands and purchases into the shape that the app receives.
 */
import type { GiftCardBrand } from '#/features/giftCard/core/api/giftCardCatalogue';
import type {
  GiftCardEstimate,
  GiftCardPurchase,
} from '#/features/giftCard/core/api/giftCardPurchases';
import type { Whose } from '../../controlClient';
import { DAY, secondsOf } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import type { Seeding } from '../../engine/seeding';
import { pageMake } from '../../server/page';
import type { Call, Routes } from '../../server/routes';
import { twoFaConfirm } from '../../server/twoFaConfirm';
import { siteOf } from '../../server/visitor';
import {
  BRANDS,
  type Brand,
  brandGet,
  brandPicture,
  GIFT_CARD_CATEGORIES,
  GIFT_CARD_COUNTRIES,
} from './brands';
import {
  DISCOUNT_PERCENT,
  ESTIMATE_LIFETIME,
  GIFT_CARD_ASSETS,
  type GiftCard,
  GiftCards,
} from './GiftCards';

const PATH = '/v2/gift-card';

/**
 * The category and the hue serve only filtering and drawing, so they are taken out of what is
 * sent. The image address is absolute, built on the site that the request came to, and its path
 * must match the picture route below.
 */
function brandRecord(
  { category: _, hue: __, ...brand }: Brand,
  { request }: Pick<Call, 'request'>,
): GiftCardBrand {
  return { ...brand, image: `${siteOf(request).origin}/static/img/gift-cards/${brand.slug}.svg` };
}

/**
 * Prices go out as strings in plain notation, never with an exponent. The code is left out here,
 * and only the history route adds it, for a purchase asked for by its id.
 */
function purchaseRecord(
  { createdAt, estimate, id, status }: GiftCard,
  call: Pick<Call, 'request'>,
): GiftCardPurchase {
  const { asset, brand, country, faceValue, price } = estimate;
  return {
    requestId: id,
    status,
    brand: brandRecord(brand, call),
    country,
    faceValue: faceValue.toFixed(),
    amount: price.toFixed(),
    asset,
    createdAt: secondsOf(createdAt),
  };
}

export function giftCardCatalogueRoutes({ get }: Routes) {
  get(`${PATH}/categories`, ({ language }) => ({
    data: GIFT_CARD_CATEGORIES.map(({ name, slug }) => ({ slug, name: name[language] })),
  }));

  get(`${PATH}/countries`, () => ({ data: GIFT_CARD_COUNTRIES }));

  get(`${PATH}/assets`, () => ({ data: GIFT_CARD_ASSETS }));

  get(`${PATH}/banners`, (call) => ({
    data: BRANDS.map((brand) => ({ slug: brand.slug, image: brandRecord(brand, call).image })),
  }));

  // Each filter is optional, and a missing or empty one lets every brand through. With both given,
  // a brand must pass both; what remains stays sorted by name.
  get(`${PATH}/brands`, (call) => {
    const { category, country } = call.query;
    const found = BRANDS.filter((brand) => !category || brand.category.slug === category).filter(
      ({ countries }) => !country || countries.some((each) => each.country.code === country),
    );
    return { data: found.map((brand) => brandRecord(brand, call)) };
  });

  get(`${PATH}/brands/:slug`, (call) => ({ data: brandRecord(brandGet(call.params.slug), call) }));

  // The ending is cut off to get the slug, so "pixelmoor.svg" finds "pixelmoor". An unknown slug
  // ends in a 404 before anything is drawn.
  get('/static/img/gift-cards/:file', ({ params, reply }) => {
    const picture = brandPicture(brandGet(params.file.replace(/\.svg$/, '')));
    // Browsers may keep a picture for 86400 seconds, which is a day, so a changed drawing can take
    // that long to show.
    return reply
      .type('image/svg+xml')
      .header('cache-control', 'public, max-age=86400')
      .send(picture);
  });
}

export function giftCardPurchaseRoutes({ get, post }: Routes, exchange: Exchange) {
  const cards = exchange.product(GiftCards);

  post(`${PATH}/estimate`, ({ account, body }): { data: GiftCardEstimate } => {
    const { asset, createdAt, id, price } = cards.estimate(account, body);
    // For display only: the price in the chosen asset times its rate, with halves rounded up, so
    // 1.005 becomes 1.01. The amount that is sent beside it is not rounded here.
    const worth = price
      .times(exchange.markets.rate(asset))
      .toDecimalPlaces(2, Decimal.ROUND_HALF_UP);
    return {
      data: {
        estimationId: id,
        amount: price.toFixed(),
        asset,
        amountUsdt: worth.toFixed(),
        userDiscount: String(DISCOUNT_PERCENT),
        expiresAt: secondsOf(createdAt + ESTIMATE_LIFETIME),
      },
    };
  });

  post(`${PATH}/create`, ({ account, body }) => ({
    data: { requestId: cards.request(account, body).id },
  }));

  post(`${PATH}/confirm`, async (call) => {
    const card = cards.records.get(call.account, call.body.requestId);
    // Before the code too, so that a refusal doesn't use it up.
    cards.payableCheck(card);
    // A failed check ends the call here, so confirm is not reached and nothing is paid.
    await twoFaConfirm(call, exchange, 'factor');
    return { data: { requestId: cards.confirm(card).id } };
  });

  // The list holds what was paid, without codes; a purchase that is asked for by its id has its code.
  get(`${PATH}/history`, (call) => {
    const { account, query } = call;
    if (query.requestId) {
      // An id that this account doesn't have gives an empty page rather than an error. A card
      // without a code yet has null, which becomes undefined so that the field drops out of the
      // JSON.
      const card = cards.records.find(account, query.requestId);
      return pageMake(
        call,
        card ? [{ ...purchaseRecord(card, call), code: card.code ?? undefined }] : [],
      );
    }
    // Everything past these two states counts as paid, so a card that failed and was refunded
    // stays in the list.
    const paid = cards.records
      .of(account)
      .filter(({ status }) => status !== 'new' && status !== 'cancelled');
    return pageMake(
      call,
      paid.map((card) => purchaseRecord(card, call)),
    );
  });
}

/**
 * Buys cards for the demo account through the same estimate, request and confirm as a user, but
 * without the two-factor step, which belongs to the route.
 */
export function giftCardsSeed({ demo, product }: Exchange, seed: Seeding) {
  const cards = product(GiftCards);
  const buy = (age: number, body: Record<'slug' | 'country' | 'amount' | 'asset', string>) =>
    seed.ago(age, () =>
      cards.confirm(
        cards.request(demo.main, { ...body, estimationId: cards.estimate(demo.main, body).id }),
      ),
    );
  // Each order must fit its row in the catalogue: Pixelmoor sells 20 in LT, and 120 lies within
  // Skylarch Air's 50 to 1000 in DE. The oldest purchase comes first.
  buy(64 * DAY, { slug: 'pixelmoor', country: 'LT', amount: '20', asset: 'USDT' });
  buy(23 * DAY, { slug: 'skylarch-air', country: 'DE', amount: '120', asset: 'USDC' });
  buy(6 * DAY, { slug: 'brothbird', country: 'LT', amount: '35', asset: 'USDT' });
}

/**
 * The mark is set per account on the product itself, and void keeps the result of add from being
 * returned to the caller.
 */
export function giftCardsControls({ product }: Exchange) {
  return {
    /** The account's next card is paid, but not issued. */
    'gift-card-fail': (_: object, { account }: Whose) =>
      void product(GiftCards).failing.add(account),
  };
}

/**
 * Interface merging adds this feature's controls to the shared type, so that callers get their
 * names and arguments checked.
 */
declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof giftCardsControls> {}
}

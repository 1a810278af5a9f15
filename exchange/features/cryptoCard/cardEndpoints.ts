/*
 * Registers the HTTP endpoints for single cards: ordering, activation, secrets, limits, payment
 * channels, delivery and designs. A handler looks the card up through `Cards` with the caller's
 * account and the path parameters, which is what keeps users away from each other's cards. It then
 * lets `Cards` make the change, or edits the card itself in small cases, and answers with a
 * record. Cards are shared objects changed in place, so a record must be built after the change it
 * is to show.
 */
import type {
  CryptoCardLimits,
  CryptoCardSecuritySetting,
} from '#/features/cryptoCard/core/api/cryptoCardControls';
import type { CryptoCardDelivery } from '#/features/cryptoCard/core/api/cryptoCardOrders';
import type { CryptoCardRecord } from '#/features/cryptoCard/core/api/cryptoCards';
import { CryptoCardChannel } from '#/shared/api/core/enums/cryptoCardEnums';
import { secondsOf } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import type { Call, Routes } from '../../server/routes';
import { BillingAddresses } from '../billingAddress';
import { CardAccounts } from './CardAccounts';
import { Cards, maskedNumberOf, pinRead } from './Cards';
import type { Card } from './cardTypes';
import { LIMITS, SKINS, skinRecord } from './offer';
import { CARD_PATH, type CardCall, originOf, serviceEndpoints } from './serviceEndpoints';
import { spentBy } from './spending';
import { CardIssuer } from './standIns';

/**
 * The card remembers what is off and the client is told what is on, hence the negation. With
 * `contactless` in the set, that channel goes out as 0 and the others as 1.
 */
function securityRecords({ channelsOff }: Card): CryptoCardSecuritySetting[] {
  return Object.values(CryptoCardChannel).map((name) => ({
    name,
    value: Number(!channelsOff.has(name)),
  }));
}

/**
 * The expected time is kept in milliseconds and goes out in seconds; the other fields are passed
 * on as they are.
 */
function deliveryRecord({ delivery }: Card): CryptoCardDelivery {
  return delivery
    ? { ...delivery, expectedAt: secondsOf(delivery.expectedAt) }
    : fail(404, 'This card has no delivery');
}

/**
 * A design that doesn't exist and one with another kind of access get the same 404, so the answer
 * doesn't tell them apart.
 */
function customSkinRead(id: unknown): string {
  return SKINS.get(String(id))?.access === 'claimed'
    ? String(id)
    : fail(404, 'This design isn’t on offer');
}

export function cardsRoutes(routes: Routes, exchange: Exchange) {
  const { get, patch, post, put } = serviceEndpoints(routes, exchange);
  const accounts = exchange.product(CardAccounts);
  const cards = exchange.product(Cards);

  function cardRecord(card: Card, call: Call): CryptoCardRecord {
    const { cardAccount, id, skinId, status, type } = card;
    const billing = exchange.product(BillingAddresses).byAccount.get(cardAccount.owner);
    // A holder without a billing address appears under the nickname, with no last name.
    const { firstName = cardAccount.owner.nickname, lastName = '' } = billing ?? {};
    return {
      id,
      type,
      status,
      maskedCardNumber: maskedNumberOf(card),
      holder: { firstName, lastName, middleName: '' },
      skin: skinRecord(skinId, originOf(call)),
    };
  }

  get('/accounts/:accountId/cards', (call) =>
    accounts.get(call.account, call.params.accountId).cards.map((card) => cardRecord(card, call)),
  );

  // `usable` is evaluated before `order` starts, so an account it refuses is never charged for a
  // card.
  post('/accounts/:accountId/cards', (call) =>
    cardRecord(cards.order(accounts.usable(call.account, call.params.accountId), call.body), call),
  );

  post('/disposable/replace', (call) =>
    cardRecord(cards.disposableReplace(call.account, call.body.chargeCurrency), call),
  );

  function activate(call: CardCall): CryptoCardRecord {
    // Called for its refusal alone; the account it returns isn't needed. It has to stay ahead of
    // `cards.activate`, which changes the card.
    accounts.usable(call.account, call.params.accountId);
    const card = cards.get(call.account, call.params);
    cards.activate(card);
    return cardRecord(card, call);
  }

  patch(CARD_PATH, (call) =>
    call.body.status === 'activate' ? activate(call) : fail(422, 'There is no such status'),
  );
  post(`${CARD_PATH}/activate`, activate);

  /** An active card, for an answer that no cache may keep. */
  function secretCard({ account, params, reply }: CardCall): Card {
    // Details, the issuer's form and the PIN are all read through this helper, so none of them can
    // go out without the header. A new endpoint that shows a secret should take its card from here
    // too.
    reply.header('cache-control', 'no-store');
    return cards.active(account, params);
  }

  get(`${CARD_PATH}/details`, (call) => {
    const card = secretCard(call);
    // The activity check in `secretCard` comes first: a closed card is refused as such, whoever
    // its provider is. Cards of the other provider are shown through `details-form` instead.
    return card.cardAccount.provider === 'wallester'
      ? card.details
      : fail(409, 'Only the issuer shows this card');
  });

  get(`${CARD_PATH}/details-form`, (call) =>
    exchange.product(CardIssuer).form(secretCard(call), originOf(call)),
  );

  get(`${CARD_PATH}/pin`, (call) => ({ pin: secretCard(call).pin }));
  put(`${CARD_PATH}/pin`, ({ account, body, params }) =>
    cards.pinChange(cards.active(account, params), body.pin),
  );
  // `void` keeps the PIN from being echoed in the answer.
  post('/pin/validate', ({ body }) => void pinRead(body.pin));

  get(`${CARD_PATH}/limits`, ({ account, params }): CryptoCardLimits => {
    const card = cards.get(account, params);
    const spent = spentBy(card, exchange.clock.now());
    // `max` is the limit set for this card and `ceiling` the highest one the service offers.
    // `toFixed()` writes the decimals out in full, never with an exponent.
    const entry = (period: 'daily' | 'monthly') => ({
      max: card.limits[period].toFixed(),
      spent: spent[period].toFixed(),
      ceiling: LIMITS[period],
    });
    return {
      currency: card.cardAccount.currency,
      daily: entry('daily'),
      monthly: entry('monthly'),
    };
  });

  // `get` is used here and for the security switches, not `active`, so the card's status isn't
  // asked for at this point.
  patch(`${CARD_PATH}/limits`, ({ account, body, params }) =>
    cards.limitsSet(cards.get(account, params), body),
  );

  get(`${CARD_PATH}/security`, ({ account, params }) =>
    securityRecords(cards.get(account, params)),
  );

  patch(`${CARD_PATH}/security`, ({ account, body, params }) => {
    const card = cards.get(account, params);
    const channel = Object.values(CryptoCardChannel).find((name) => name === body.name);
    if (!channel || (body.value !== 0 && body.value !== 1)) fail(422, 'There is no such setting');
    // The set holds what is off, so 1 removes the channel and 0 adds it. Sending the same value
    // twice changes nothing more.
    card.channelsOff[body.value === 1 ? 'delete' : 'add'](channel);
    return securityRecords(card);
  });

  get('/cards/:cardId/delivery', ({ account, params }) =>
    deliveryRecord(cards.get(account, params)),
  );

  patch('/cards/:cardId/delivery', ({ account, body, params }) => {
    const card = cards.get(account, params);
    if (body.status !== 'received') fail(422, 'You can only confirm that the card has come');
    cards.receive(card);
    return deliveryRecord(card);
  });

  get('/skins', (call) => cards.skinIds(call.account).map((id) => skinRecord(id, originOf(call))));

  get('/skins/:skinId', (call) => skinRecord(customSkinRead(call.params.skinId), originOf(call)));

  post('/skins/claim', (call) => {
    const id = customSkinRead(call.body.skinId);
    // Claims belong to the holder, not to one card account, so they hold across currencies.
    // Claiming a design again is harmless, as the set keeps it once.
    accounts.holder(call.account).claimedSkins.add(id);
    return skinRecord(id, originOf(call));
  });

  put('/cards/:cardId/skin', ({ account, body, params }) =>
    cards.skinSet(cards.get(account, params), body.skinId),
  );
}

/*
 * Checks the card page's resolver with a table of cases. Each row patches one settled set of
 * facts, passes the result to `liteCryptoCardResolveState` and compares the state that comes back.
 * As a row names only what differs from the settled facts, a change to those facts shifts the
 * meaning of every row.
 */
import { type LiteCryptoCardFacts, liteCryptoCardResolveState } from './liteCryptoCardState';

/**
 * Two cards of which the first is disposable: one more than the disposable one, so unpatched these
 * facts give `dashboard`.
 */
const settled: LiteCryptoCardFacts = {
  serviceInMaintenance: false,
  cryptoCardDisabled: false,
  hasAccount: true,
  hasLiveAccount: true,
  isOpened: true,
  status: 'finished',
  isCardsFetched: true,
  cardCount: 2,
  firstCardType: 'disposable',
  cardIsInactive: false,
};
/**
 * `status: undefined` has to be spelled out, as a spread copies the key and so wipes the settled
 * `finished`.
 */
const unknown = { hasAccount: false, hasLiveAccount: false, isOpened: false, status: undefined };
const remembered = { hasLiveAccount: false };
/**
 * The cast lets a string outside the enum through the type check.
 */
const newer = 'of_a_newer_service' as never;
const closed = { cardIsInactive: true, status: 'closed' } as const;

test.each<[string, Partial<LiteCryptoCardFacts>, string]>([
  ['a card besides the disposable one', {}, 'dashboard'],
  ['only the disposable one', { cardCount: 1 }, 'landing'],
  ['no card', { cardCount: 0 }, 'landing'],
  ['an account not applied for', { isOpened: false, status: 'pending' }, 'landing'],
  ['maintenance of a hidden service', { ...unknown, serviceInMaintenance: true }, 'maintenance'],
  ['a switched-off feature', { ...unknown, cryptoCardDisabled: true }, 'landing'],
  ['nothing known yet', unknown, 'loading'],
  ['an account of the last visit', remembered, 'loading'],
  ['its application', { ...remembered, status: 'pending' }, 'pending'],
  ['cards that are yet to come', { isCardsFetched: false, cardCount: 0 }, 'loading'],
  ['a closed account without cards', { ...closed, cardCount: 0 }, 'inactive'],
  ['a status that it doesn’t know', { status: newer, cardCount: 1 }, 'dashboard'],
  ['the same without cards', { status: newer, cardCount: 0 }, 'unknown'],
  ['a closed account with the disposable card', { ...closed, cardCount: 1 }, 'landing'],
])('the card page for %s', (_name, facts, state) => {
  expect(liteCryptoCardResolveState({ ...settled, ...facts })).toBe(state);
});

/*
 * Holds back orders that could open a position in a tradFi market until the account has accepted
 * the current disclaimer. The routes store and show the answers, and a listener on order placing
 * checks them. Answers and the version share one object, so raising the version makes older
 * answers stale without removing them.
 */
import type { Account } from '../../engine/accounts';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import type { Routes } from '../../server/routes';
import { Documents } from '../documents';

const PATH = '/v2/consents/tradfiMarketsRisk';

/** Who has accepted which version of the risk disclaimer; without it no TradFi position opens. */
class TradFiConsents {
  version = 1;
  readonly answers = new Map<Account, { accepted: boolean; version: number }>();

  constructor({ trading }: Exchange) {
    // Orders that reduce or are forced pass without consent, so a position can still be closed
    // after the disclaimer has changed. An order whose left is 0 doesn't count as covered by the
    // position and needs the consent.
    trading.placing.listen((order) => {
      const { account, isForced, left, market, reduceOnly } = order;
      if (market.kind !== 'tradFi' || reduceOnly || isForced) return;
      // An order that the position covers opens none.
      if (left > 0 && left <= trading.collateral.closableLeft(order)) return;
      const answer = this.answers.get(account);
      if (!answer?.accepted || answer.version < this.version) {
        fail(403, 'Accept the risk disclaimer of these markets first');
      }
    });
  }
}

export function tradFiConsentRoutes({ get, post }: Routes, { product }: Exchange) {
  const consents = product(TradFiConsents);

  product(Documents).byPath.set(/\/tradfi-risk-disclaimer$/, consents);

  get(`${PATH}/last`, ({ account }) => consents.answers.get(account) ?? {});

  post(PATH, ({ account, body: { accepted, version } }) => {
    if (typeof accepted !== 'boolean') failField('accepted', 'Required');
    // An answer to an older text is refused, so what is stored belongs to the version in force.
    if (version !== consents.version)
      fail(422, 'The disclaimer has changed. Please read it again.');
    // A refusal is stored too and replaces an earlier acceptance.
    consents.answers.set(account, { accepted, version: consents.version });
  });
}

export function tradFiConsentControls({ product }: Exchange) {
  return {
    /** Publishes a new version of the disclaimer. */
    'tradfi-disclaimer-raise': () => ({ version: ++product(TradFiConsents).version }),
  };
}

declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof tradFiConsentControls> {}
}

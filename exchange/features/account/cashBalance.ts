/*
 * Serves a document on the evaluation of cash balances, and keeps the latest answer that each main
 * account has given to it. Routes and test controls share one `CashBalanceConsents`, which they
 * reach through `exchange.product`: the document's current version and a map of answers. An answer
 * is stored with the version it was given to, so raising the version leaves it in place, and a
 * reader can tell that it belongs to an older text.
 */
import type { AccountCashBalanceConsent } from '#/features/account/core/cashBalanceConsent';
import type { Account } from '../../engine/accounts';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { htmlPage } from '../../server/htmlPage';
import type { Routes } from '../../server/routes';
import { Documents } from '../documents';

const CONSENT_PATH = '/v2/consents/cashBalanceEvaluation';
/**
 * Takes one path segment for the language, made of word characters and hyphens, as in
 * `/turkey/en/cash-balance-evaluation`.
 */
const DOCUMENT_PATH = /^\/turkey\/[\w-]+\/cash-balance-evaluation$/;

/**
 * Titles and texts go into the page in this order and exactly as written, so a character that has
 * a meaning in HTML would have to be written as an entity.
 */
const SECTIONS = {
  'What this is about':
    'Cash that you keep with us and don’t use lies in a bank account that is separate from our own money. With your consent, that bank may place it in overnight deposits. This document is a sample for development and binds nobody.',
  'Which money it concerns':
    'Only Turkish lira that is available at the end of a business day. Money in open orders, withdrawals on their way and all crypto assets are left out.',
  'Your money stays available':
    'You can trade or withdraw at any time. Your consent changes neither your limits nor the time that a withdrawal takes.',
  'Returns and taxes':
    'The bank sets the rate each day, and no return is promised. Taxes that the law demands are taken off before anything is paid out.',
  'If you decline':
    'Your cash stays in the separate account and earns nothing. Everything else works as before.',
  'Changing your mind':
    'You can change your decision in your account’s settings. It counts from the next business day. When this document changes, we ask you again.',
};

/** The document on the evaluation of cash balances, and what each account last said to it. */
class CashBalanceConsents {
  /**
   * Counts up from 1. It is also the highest version that an answer may name.
   */
  version = 1;
  readonly byAccount = new Map<Account, AccountCashBalanceConsent>();
}

export function cashBalanceRoutes({ get, post }: Routes, { product }: Exchange) {
  const consents = product(CashBalanceConsents);

  // Hands over the object and not the number, so a version that is raised later can be read from
  // it.
  product(Documents).byPath.set(DOCUMENT_PATH, consents);

  get('/turkey/:language/cash-balance-evaluation', ({ reply }) => {
    const sections = Object.entries(SECTIONS).map(
      ([title, text]) => `<h2>${title}</h2><p>${text}</p>`,
    );
    const body = `<p>Version ${consents.version}</p>\n${sections.join('\n')}`;
    // The app's buttons float over the page's end.
    const style = '  body { padding-bottom: 96px; }';
    reply.type('text/html; charset=utf-8');
    return htmlPage('Cash balance evaluation', body, style);
  });

  // An account that hasn't answered gets an empty object instead of an error.
  get(`${CONSENT_PATH}/last`, ({ account }) => ({ data: consents.byAccount.get(account) ?? {} }));

  post(CONSENT_PATH, ({ account, body: { accepted, version } }) => {
    if (account.mainAccountExternalId) fail(403, 'Only the main account decides this');
    // Only a real boolean counts: a missing value or the string 'false' must not be taken for a
    // decision.
    if (typeof accepted !== 'boolean') return failField('accepted', 'Accept or decline');
    const isInteger = typeof version === 'number' && Number.isInteger(version);
    // Earlier versions stay valid, as the document may be revised while somebody reads it. With
    // version 2 published, 1 and 2 pass, while 0, 3, 1.5 and the string '2' are refused.
    if (!isInteger || version < 1 || version > consents.version) {
      return failField('version', 'The document has no such version');
    }
    // A later answer replaces the earlier one, and a refusal is kept just like a consent.
    consents.byAccount.set(account, { accepted, version });
  });
}

export function cashBalanceControls({ product }: Exchange) {
  return {
    /** Publishes the next version of the document. */
    'cash-balance-revise': () => ({ version: ++product(CashBalanceConsents).version }),
  };
}

/**
 * Merges these calls into the shared `Controls` interface, so their names and results are known to
 * the type checker wherever controls are called.
 */
declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof cashBalanceControls> {}
}

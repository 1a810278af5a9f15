/*
 * Keeps one billing address for each account and lets its owner read, add, replace and delete it.
 * Adding and editing are kept apart: the first needs that there is none yet, the second that there
 * is one. Both pass the body through `addressRead`, which either returns a whole address or fails
 * on the first bad field.
 */
import type { BillingAddress } from '#/features/billingAddress/core/api/billingAddress';
import type { Account } from '../engine/accounts';
import { countries } from '../engine/countries';
import type { Exchange } from '../engine/Exchange';
import { fail, failField } from '../engine/fail';
import type { Call, Routes } from '../server/routes';

const PATH = '/v2/settings/billing-address';
const LENGTH_MAX = 100;

/** Where each account's card payments are billed to. */
export class BillingAddresses {
  readonly byAccount = new Map<Account, BillingAddress>();
}

export function billingAddressSeed({ demo, product }: Exchange) {
  product(BillingAddresses).byAccount.set(demo.main, {
    firstName: 'Alex',
    lastName: 'Moreno',
    country: 'LT',
    city: 'Vilnius',
    line1: 'Pylimo 21',
    line2: 'Flat 4',
    zip: '01141',
  });
}

function addressRead(body: Call['body']): BillingAddress {
  const optional = (field: string) => {
    // A missing field and `null` both read as empty text, and the length is measured after
    // trimming.
    const text = String(body[field] ?? '').trim();
    if (text.length > LENGTH_MAX) failField(field, 'This is too long');
    // Finds a letter of any script but Latin. Digits, spaces and punctuation aren't letters and
    // pass: “Łódź 5/2” is fine, “Вильнюс” is not.
    if (/(?!\p{Script=Latin})\p{L}/u.test(text)) failField(field, 'Use only Latin letters');
    return text;
  };
  // Text of nothing but spaces is empty once trimmed, so it fails here too.
  const required = (field: string) => optional(field) || failField(field, 'Fill in this field');
  return {
    firstName: required('firstName'),
    lastName: required('lastName'),
    country:
      countries.find(({ code }) => code === body.country)?.code ??
      failField('country', 'Choose a country'),
    city: required('city'),
    line1: required('line1'),
    line2: optional('line2'),
    zip: required('zip'),
  };
}

export function billingAddressRoutes(routes: Routes, { product }: Exchange) {
  const addresses = product(BillingAddresses).byAccount;

  routes.get(PATH, ({ account }) => ({ data: { address: addresses.get(account) ?? null } }));

  routes.post(PATH, ({ account, body }) => {
    if (addresses.has(account)) fail(409, 'You have a billing address already');
    // The body is read before anything is stored, so a bad field leaves the account without an
    // address.
    addresses.set(account, addressRead(body));
  });

  routes.post(`${PATH}/edit`, ({ account, body }) => {
    if (!addresses.has(account)) fail(404, 'You have no billing address');
    // Replaces the whole address: a `line2` that isn't sent becomes empty and doesn't keep its old
    // text. A bad field leaves the old address in place.
    addresses.set(account, addressRead(body));
  });

  routes.delete(PATH, ({ account }) => {
    // `delete` returns false when there was nothing to remove.
    if (!addresses.delete(account)) fail(404, 'You have no billing address');
  });
}

import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import type { Call, Routes } from '../../server/routes';
import { siteOf } from '../../server/visitor';
import { CardAccounts } from './CardAccounts';

export const SERVICE_PATH = '/crypto-card/v2';
export const ACCOUNT_PATH = '/accounts/:accountId';
export const CARD_PATH = '/accounts/:accountId/cards/:cardId';

export type AccountCall = Omit<Call, 'params'> & { params: { accountId: string } };
export type CardCall = AccountCall & { params: { cardId: string } };

/**
 * Adds endpoints below the card service's path. What a handler returns is the answer's `data`.
 * During maintenance everything can be read, and nothing changed.
 */
export function serviceEndpoints(routes: Routes, { product }: Exchange): Routes {
  const below =
    (method: keyof Routes): Routes['get'] =>
    (path, handler) =>
      routes[method]<string>(SERVICE_PATH + path, (call) => {
        if (method !== 'get' && product(CardAccounts).isInMaintenance)
          fail(423, 'Cards are under maintenance. Try again later.');
        return { data: handler(call as Parameters<typeof handler>[0]) ?? null };
      });
  return {
    get: below('get'),
    post: below('post'),
    put: below('put'),
    patch: below('patch'),
    delete: below('delete'),
  };
}

/** Where the request came to: pictures and pages lie there too. */
export function originOf({ request }: Pick<Call, 'request'>): string {
  return siteOf(request).origin;
}

/** The fields of a posted HTML form. */
export function formOf({ request }: Pick<Call, 'request'>): Record<string, string | undefined> {
  return Object.fromEntries(new URLSearchParams(String(request.body ?? '')));
}

/*
 * Lets a partner ask a user for an API key by means of a link that lives 15 minutes. `linkMake`
 * opens a request, the first route shows the user what is asked for, and the second makes the key
 * in `ApiKeys` and marks the request as granted. From then on the request belongs to the account
 * that granted it and yields no second key.
 */
import { randomUUID } from 'node:crypto';
import { ApiKeyType } from '#/features/account/core/api/apiKeys/apiKeyEnums';
import type { OAuthApiKeyPartnerRequest } from '#/features/oauth/core/api/oauthApiKey';
import { OAuthApiKeyPartnerError as Code } from '#/features/oauth/core/oauthApiKeyPartnerError';
import type { Account } from '../../engine/accounts';
import { MINUTE } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import type { Client } from '../../engine/oauth';
import { Tickets } from '../../engine/tickets';
import type { Routes } from '../../server/routes';
import { securityChangeTell } from '../../server/securityNotices';
import { twoFaConfirm } from '../../server/twoFaConfirm';
import { siteOf } from '../../server/visitor';
import { ApiKeys, groupsChoose, keyRecord, titleRead } from './apiKeys';
import { endpointGroupsMake } from './catalogue';

const PARTNER_LINK_LIFETIME = 15 * MINUTE;

/**
 * Unlike the groups of a trading key, these include withdrawals.
 */
const REQUESTED_GROUPS = ['main', 'trade', 'withdraw'] as const;

/**
 * `grantedBy` is null while the request is open, and its account is set once, when the key is
 * made.
 */
type PartnerRequest = { id: string; client: Client; grantedBy: Account | null };

/** What partners have asked for. Each link yields one key. */
export class PartnerRequests {
  private readonly links: Tickets<PartnerRequest>;

  constructor({ clock }: Exchange) {
    this.links = new Tickets(clock, PARTNER_LINK_LIFETIME);
  }

  /** The path to which the partner sends its user. */
  linkMake(client: Client): string {
    const link = this.links.make({ id: randomUUID(), client, grantedBy: null });
    return `/auth/api-key?partner_link=${link}`;
  }

  get(account: Account, link: unknown): PartnerRequest {
    const request = this.links.find(link);
    // An open request fits any account, as null falls back to the one asking. A granted one fits
    // only its own, which can still see that the key exists; others get the same 404 as for an
    // expired link.
    if (request && (request.grantedBy ?? account) === account) return request;
    return fail(404, 'This request has expired', { code: Code.RequestExpired });
  }
}

export function partnerKeysRoutes({ get, post }: Routes, exchange: Exchange) {
  const requests = exchange.product(PartnerRequests);

  get('/v2/auth/partner-key', (call): { data: OAuthApiKeyPartnerRequest } => {
    const { client, grantedBy, id } = requests.get(call.account, call.query.partnerLink);
    // A relative redirect address is completed with the site's origin; an absolute one keeps its
    // own.
    const { href } = new URL(client.redirectUrl, siteOf(call.request).origin);
    return {
      data: {
        requestId: id,
        partnerName: client.name,
        groups: endpointGroupsMake(REQUESTED_GROUPS),
        isCreated: grantedBy !== null,
        redirectUrl: href,
        declineUrl: `${href}?error=access_denied`,
      },
    };
  });

  post('/v2/auth/partner-key', async (call) => {
    const { account, body, session } = call;
    // Finds the request and makes sure that it is still open. It runs before the checks and again
    // after the second factor.
    const openGet = () => {
      const request = requests.get(account, body.partnerLink);
      // The id ties the consent to the request that the user was shown, not just to the link.
      if (request.id !== body.requestId) fail(404, 'Request not found');
      if (request.grantedBy) fail(409, 'The key exists already', { code: Code.AlreadyCreated });
      return request;
    };
    openGet();
    if (body.termsAccepted !== true) failField('termsAccepted', 'Accept the terms first');
    const title = titleRead(body.title);
    const groups =
      groupsChoose(endpointGroupsMake(REQUESTED_GROUPS), body.urls) ??
      fail(422, 'The partner didn’t ask for that', { code: Code.PermissionOutsideRequestedSet });
    // An empty list of permissions passes `groupsChoose` with everything off, so it has to be
    // caught here.
    if (!groups.some(({ urls }) => urls.some(({ enable }) => enable))) {
      fail(422, 'Leave at least one permission on', { code: Code.NoPermissionsSelected });
    }
    await twoFaConfirm(call, exchange, 'factor');
    // Another request may have got through meanwhile.
    const request = openGet();
    // Nothing is awaited between the second check and this mark. Of two requests that wait for
    // their second factor together, the later one therefore finds the mark and gets a 409.
    request.grantedBy = account;
    // The name is copied from the partner's client, while the title is the user's own.
    const draft = { type: ApiKeyType.Partner, groups, partnerName: request.client.name, title };
    const key = exchange.product(ApiKeys).create(account, draft);
    securityChangeTell(exchange, 'apiKeyMade', session.owner, session);
    return { data: keyRecord(key) };
  });
}

export function partnerKeysControls({ oauth, product }: Exchange) {
  return {
    /** A new link on which "trading-partner" asks for a key. */
    'partner-link': () => ({
      path: product(PartnerRequests).linkMake(oauth.client('trading-partner')!),
    }),
  };
}

/**
 * Adds the controls above to the type of the control client, so that `partner-link` can be called
 * there with its types.
 */
declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof partnerKeysControls> {}
}

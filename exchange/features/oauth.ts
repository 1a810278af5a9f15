/*
 * Lets a signed-in user allow other applications to act for them, list those grants and take them
 * back. The consent page first reads the client and the wanted scopes, then posts the user's
 * decision, and gets an address to go to that carries either a short-lived code or an error. A
 * development page plays the application's side and turns the code back into the client. The codes
 * live in a ticket store created with the routes, so both ends must share it.
 */
import type { AppAuthorizationToken } from '#/features/account/security/core/api/appAuthorizations';
import type { OAuthClient } from '#/features/oauth/core/api/oauthClientQuery';
import type { Exchange } from '../engine/Exchange';
import { fail } from '../engine/fail';
import type { Language } from '../engine/languages';
import type { Grant } from '../engine/oauth';
import { Tickets } from '../engine/tickets';
import { textEscape } from '../pictures/drawing';
import { devPageSend } from '../server/devPageSend';
import type { Routes } from '../server/routes';
import { securityChangeTell } from '../server/securityNotices';
import { siteOf } from '../server/visitor';
import { PartnerRequests } from './apiKeys/partnerKeys';

const CODE_LIFETIME = 60_000;

/**
 * The grant's id goes out as usedId, the same name under which the revoke route takes it back. The
 * time is cut from milliseconds to whole seconds, so 1999 becomes 1.
 */
function tokenRecord(
  { id, client, scopes, createdAt }: Grant,
  language: Language,
): AppAuthorizationToken {
  return {
    clientId: client.id,
    usedId: id,
    clientName: client.name,
    scopes: scopes.map(({ text }) => ({ name: text[language] })),
    createdAt: Math.floor(createdAt / 1000),
  };
}

/** Letting other applications act for the user. */
export function oauthRoutes({ get, post }: Routes, exchange: Exchange) {
  const { clock, oauth, product, userPasses } = exchange;
  /** What a client exchanges for its access. */
  const codes = new Tickets<string>(clock, CODE_LIFETIME);
  const clientFind = (id: unknown) => oauth.client(id) ?? fail(404, 'Unknown application');
  // One lookup serves both the question and the answer, so a scope that is refused when the page
  // is shown is refused when it is allowed too.
  const scopesFind = (names: string[]) =>
    oauth.scopes(names) ?? fail(422, 'The application asks for something unknown');

  // The scopes arrive as one text parted by white space, and a missing or empty text is read as
  // "profile".
  get('/v2/auth/client', ({ account, language, query }): { data: OAuthClient } => {
    const client = account && clientFind(query.clientId);
    return {
      data: {
        client_name: client.name,
        client_description: client.description[language],
        is_api_key: client.isApiKey,
        scopes: scopesFind((query.scope || 'profile').split(/\s+/)).map(({ name, text }) => ({
          scope_name: name,
          scope_description: text[language],
        })),
      },
    };
  });

  post('/v2/auth/authorize', ({ account, body, request, session }) => {
    // A session alone does not suffice: the user token must belong to this account, and it is
    // checked before anything is granted.
    if (!userPasses.isOf(body.userToken, account)) fail(403, 'Please sign in again');
    const client = clientFind(body.clientId);
    // The registered address may be relative, in which case it is resolved against the site that
    // received the request. An absolute one is kept.
    const address = new URL(client.redirectUrl, siteOf(request).origin);
    // Whoever wrote the link must not choose where the answer goes.
    if (body.redirect_uri && new URL(String(body.redirect_uri), address).href !== address.href) {
      fail(422, 'The application is not registered for this address');
    }
    // Only a literal true counts as consent; anything else is answered as a refusal.
    if (body.allowed === true) {
      const wanted = Array.isArray(body.scopes) ? body.scopes : [];
      // Unknown scopes end the request here, before a grant, a notice or a code is made.
      oauth.grant(account, client, scopesFind(wanted.map(({ scope_name }) => String(scope_name))));
      securityChangeTell(exchange, 'appAllowed', session.owner, session);
      // The code stands for the client's id only; the grant itself is already stored.
      address.searchParams.set('code', codes.make(client.id));
    } else {
      address.searchParams.set('error', 'access_denied');
    }
    // The state goes back unchanged after both consent and refusal, so that the application can
    // match the answer to its request.
    if (body.state) address.searchParams.set('state', String(body.state));
    // The address is returned as data and not as a redirect, so the calling page has to go there
    // itself.
    return { data: { redirectUrl: address.href } };
  });

  get('/v2/auth/user/tokens', ({ account, language }) => ({
    data: { tokens: oauth.of(account).map((grant) => tokenRecord(grant, language)) },
  }));

  post('/v2/auth/revoke', ({ account, body }) =>
    oauth.revoke(account, { clientId: body.clientId, id: body.usedId }),
  );

  /** Stands in for the web site of an application. */
  get('/dev/oauth-client', ({ query, reply }) => {
    const said = query.error ? `Access was refused: ${query.error}` : 'Access was granted.';
    // A refusal brings no code, so there may be no client here; the optional access below then
    // leaves the link out.
    const client = oauth.client(codes.take(query.code));
    const next = client?.isApiKey
      ? `<a href="${product(PartnerRequests).linkMake(client)}">Go on to the API key</a>`
      : '';
    // The message can contain text from the query and is escaped, whereas the link is markup built
    // above and must be inserted as it is.
    return devPageSend(reply, 'Back at the application', `<p>${textEscape(said)}</p>${next}`);
  });
}

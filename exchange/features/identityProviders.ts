import type { FastifyRequest } from 'fastify';
import type {
  LoginResult,
  ProviderConsentAnswer,
  ProviderLoginAnswer,
} from '#/features/auth/core/api/authContract';
import type { Exchange } from '../engine/Exchange';
import { fail, failField } from '../engine/fail';
import { type Identity, providerRead } from '../engine/identityProviders';
import { textEscape } from '../pictures/drawing';
import { devPageSend } from '../server/devPageSend';
import { accountOpen, registrationRead } from '../server/registration';
import type { Call, Routes } from '../server/routes';
import { securityChangeTell } from '../server/securityNotices';
import { signInBegin } from '../server/signIn';
import { twoFaConfirm } from '../server/twoFaConfirm';

const NAMES = { google: 'Google', apple: 'Apple' };

function providerStep({ user_id, device_verify, two_fa, passkeys }: LoginResult) {
  return {
    userId: user_id,
    deviceVerify: device_verify,
    totp: two_fa,
    passkeys: passkeys ?? null,
    consent: false,
    connection: false,
  };
}

/** What a provider wants to be told before it asks anybody; the rest is its own affair. */
function askRead({ host, protocol }: FastifyRequest, query: Call['query']) {
  const { client_id: clientId, nonce, redirect_uri: returnTo, response_type: type, state } = query;
  if (!clientId) fail(400, 'invalid_client');
  if (returnTo !== `${protocol}://${host}/provider.html`) fail(400, 'redirect_uri_mismatch');
  if (!type?.split(' ').includes('id_token')) fail(400, 'unsupported_response_type');
  if (!nonce || !state) fail(400, 'invalid_request');
  return { clientId, nonce, returnTo, state };
}

/** The provider's own page, in a window that the app has opened. */
function providerPage(provider: Identity['provider'], demoEmail: string, ask: object): string {
  const people = ['nora@mail.test', demoEmail];
  const buttons = people.map(
    (email) => `<button data-email="${textEscape(email)}">${textEscape(email)}</button>`,
  );
  return `${buttons.join('')}
<form><input type="email" name="email" placeholder="Another e-mail" required><button>Continue</button></form>
<button class="second" id="cancel">Cancel</button>
<script>
  const { clientId, nonce, returnTo, state } = ${JSON.stringify(ask).replaceAll('<', '\\u003c')};
  const finish = (answer) => location.replace(returnTo + '#' + new URLSearchParams({ ...answer, state }));
  const choose = async (email) => {
    const answer = await fetch('/provider/${provider}/token', {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify({ email, name: email.split('@')[0], clientId, nonce }),
    });
    const { token } = await answer.json();
    finish({ id_token: token });
  };
  for (const button of document.querySelectorAll('[data-email]')) {
    button.onclick = () => choose(button.dataset.email);
  }
  document.forms[0].onsubmit = (event) => {
    event.preventDefault();
    choose(event.target.email.value);
  };
  document.querySelector('#cancel').onclick = () => finish({ error: 'access_denied' });
</script>`;
}

/** Signing in with the account of another company. */
export function identityProvidersRoutes(routes: Routes, exchange: Exchange) {
  const { get, post } = routes;
  const { accounts, demo, emailCodes, identityProviders } = exchange;
  const linkPurpose = ({ provider, email }: Identity) => `link/${provider}/${email}`;

  post('/v2/connection/auth/login', async (call): Promise<{ data: ProviderLoginAnswer }> => {
    const identity = identityProviders.identityRead(call.body);
    const { provider, email } = identity;
    const linked = accounts.byProvider(provider, email);
    if (linked) return { data: providerStep(await signInBegin(call, exchange, linked)) };
    const isKnown = accounts.byEmail(email) !== undefined;
    if (isKnown) {
      const name = NAMES[provider];
      emailCodes.send(linkPurpose(identity), {
        to: email,
        subject: { en: `Sign in with ${name}`, uk: `Вхід через ${name}`, zh: `使用 ${name} 登录` },
        text: {
          en: `Enter the code to sign in to your account with ${name} from now on.`,
          uk: `Введіть код, щоб відтепер входити в акаунт через ${name}.`,
          zh: `输入验证码后，您即可使用 ${name} 登录账户。`,
        },
      });
    }
    return { data: { consent: !isKnown, connection: isKnown } };
  });

  post('/v2/connection/auth/link', async (call) => {
    const identity = identityProviders.identityRead(call.body);
    const { provider, email } = identity;
    const account = accounts.byEmail(email);
    if (!account || !emailCodes.use(linkPurpose(identity), call.body.code)) {
      return failField('code', 'The code is wrong or too old');
    }
    account.providers[provider] = email;
    securityChangeTell(exchange, 'providerLinked', account);
    return { data: await signInBegin(call, exchange, account, true) };
  });

  post('/v2/connection/auth/consent', (call): { data: ProviderConsentAnswer } => {
    const { provider, email } = identityProviders.identityRead(call.body);
    const registration = registrationRead(call.body, exchange);
    if (accounts.byEmail(email) || accounts.byProvider(provider, email)) {
      failField('token', 'This email is registered already');
    }
    const account = accountOpen(call, exchange, { ...registration, email });
    account.providers[provider] = email;
    return { data: providerStep({ user_id: account.externalId }) };
  });

  get('/v2/settings/auth-connections', ({ session }) => {
    const { providers } = session.owner;
    const list = Object.entries(providers).map(([name, email]) => [name, { connectionId: email }]);
    return { data: Object.fromEntries(list) };
  });

  post('/v2/settings/auth-connections', async (call) => {
    const { provider, email } = identityProviders.identityRead(call.body);
    const user = call.session.owner;
    const owner = accounts.byProvider(provider, email);
    if (owner && owner !== user) {
      failField('token', `This ${NAMES[provider]} account signs in to another account`);
    }
    await twoFaConfirm(call, exchange, 'factorIfAny');
    user.providers[provider] = email;
    securityChangeTell(exchange, 'providerLinked', user, call.session);
  });

  routes.delete('/v2/settings/auth-connections/:provider', async (call) => {
    const provider = providerRead(call.params.provider);
    const user = call.session.owner;
    if (!user.passwordHash && Object.keys(user.providers).length < 2) {
      failField('provider', 'Create a password first: nothing else signs you in');
    }
    await twoFaConfirm(call, exchange, 'factorIfAny');
    delete user.providers[provider];
  });

  get('/provider/:provider', ({ params, query, reply, request }) => {
    const provider = providerRead(params.provider);
    const page = providerPage(provider, demo.main.email, askRead(request, query));
    return devPageSend(reply, `Sign in with ${NAMES[provider]}`, page);
  });

  post('/provider/:provider/token', ({ body, params }) => {
    const provider = providerRead(params.provider);
    const email = String(body.email).trim().toLowerCase();
    if (!/^[^\s@]+@[^\s@]+$/.test(email)) failField('email', 'Enter an email');
    const identity = { provider, email, name: String(body.name) };
    return {
      token: identityProviders.tokenMake(identity, { aud: body.clientId, nonce: body.nonce }),
    };
  });
}

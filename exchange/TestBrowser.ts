/*
 * Plays a client of the exchange over HTTP. The verbs all go through `ask`, which sends the stored
 * cookies, takes over those of the answer and returns the status and the parsed body as one
 * object. A session therefore lives in the instance: two instances act as two separate devices,
 * and a sign-in counts for later requests only once it was awaited. `signIn`, `codes` and `seal`
 * are built from these same calls.
 */
import { createHash } from 'node:crypto';
import sodium from 'libsodium-wrappers';

const HASH_PREFIX = 'kxmb';

type Headers = Record<string, string>;

/** For tests: talks to an exchange and keeps its cookies. */
export class TestBrowser {
  /**
   * By name only: path, expiry and other attributes are dropped, so every stored cookie goes with
   * every request.
   */
  private readonly cookies = new Map<string, string>();

  constructor(
    private readonly url: string,
    private readonly headers: Headers = {},
  ) {}

  /**
   * Headers of the call win over those of the instance, and both win over the defaults. The
   * answer's status is returned and not thrown, so that tests can check refusals.
   */
  async ask(method: string, path: string, body?: unknown, headers: Headers = {}) {
    const isForm = body instanceof FormData;
    // A form gets no content type here, because fetch must write it itself together with the
    // boundary between the parts.
    const answer = await fetch(this.url + path, {
      method,
      headers: {
        ...(!isForm && { 'content-type': 'application/json' }),
        cookie: [...this.cookies].map(([name, value]) => `${name}=${value}`).join('; '),
        ...this.headers,
        ...headers,
      },
      body: isForm || body === undefined ? body : JSON.stringify(body),
    });
    for (const cookie of answer.headers.getSetCookie()) {
      // "sid=abc; Path=/" stores abc under sid, while "sid=; Path=/" removes it, which is how a
      // sign-out reaches this browser.
      const [, name = '', value = ''] = /^([^=]+)=([^;]*)/.exec(cookie) ?? [];
      this.cookies[value ? 'set' : 'delete'](name, value);
    }
    const text = await answer.text();
    return { status: answer.status, ...(text ? this.open(JSON.parse(text)) : {}) };
  }

  /**
   * A hook for subclasses, called on each parsed body before it is merged with the status.
   */
  protected open<Answer>(answer: Answer): Answer | { data: Answer } {
    return answer;
  }

  /** A file that the exchange answers. */
  async file(path: string): Promise<ArrayBuffer> {
    // Sends the cookies alone, without the instance's own headers, and doesn't store cookies of
    // the answer.
    const cookie = [...this.cookies].map(([name, value]) => `${name}=${value}`).join('; ');
    return (await fetch(this.url + path, { headers: { cookie } })).arrayBuffer();
  }

  /**
   * Fields and not methods, so they stay bound to the instance when passed on as plain functions.
   */
  get = (path: string) => this.ask('GET', path);
  post = (path: string, body?: unknown) => this.ask('POST', path, body);
  put = (path: string, body?: unknown) => this.ask('PUT', path, body);
  patch = (path: string, body?: unknown) => this.ask('PATCH', path, body);
  delete = (path: string, body?: unknown) => this.ask('DELETE', path, body);

  /** What a protected request carries: the authenticator's code and, for a purpose, the e-mail's. */
  async codes(purpose?: { type: string; typeId: string }) {
    // Needs an open session, as the address comes from the user's settings. The verification is
    // requested before the mail is read, since that request is what brings the code; without a
    // purpose `code` stays undefined.
    const { email } = await this.user();
    if (purpose) await this.post('/v2/verification', purpose);
    const totp = await this.post('/__control/totp', { email });
    const mail = purpose && (await this.post('/__control/mail', { email }));
    return { totp: totp.code as string | undefined, code: mail?.code as string | undefined };
  }

  /**
   * Encrypts to the exchange's public key, so only the holder of the private key can read the
   * text. The library must have finished loading before it is used.
   */
  async seal(text: string): Promise<string> {
    await sodium.ready;
    const { data } = await this.get('/api/v1/encryption/get-public-key');
    const box = sodium.crypto_box_seal(text, Buffer.from(data.key, 'base64'));
    return Buffer.from(box).toString('base64');
  }

  /** Signs in as the app does. */
  async signIn(email: string, password: string, more: object = {}, seconds = Date.now() / 1000) {
    const timestamp = String(Math.trunc(seconds));
    // Covers the plain address and the very timestamp that is sent in the header; a body sealed
    // for another address no longer fits it.
    const hash = createHash('md5')
      .update(HASH_PREFIX + email + timestamp)
      .digest('hex');
    // `more` comes last and can replace a sealed field, which lets tests send a broken or foreign
    // one.
    const body = { email: await this.seal(email), password: await this.seal(password), ...more };
    return this.ask('POST', '/api/v1/encryption/login', body, {
      'mobile-timestamp': timestamp,
      'mobile-hash': hash,
    });
  }

  /**
   * Signed out, the tests see an empty array here instead of a user.
   */
  async user() {
    return (await this.get('/v2/settings')).data.user;
  }
}

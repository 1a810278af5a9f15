import type { FastifyInstance } from 'fastify';
import type { Exchange } from '../engine/Exchange';

type Schema = {
  type?: string;
  $ref?: string;
  anyOf?: Schema[];
  items?: Schema;
  properties?: Record<string, Schema>;
  additionalProperties?: Schema;
  required?: string[];
};

type Answer = { content: { 'application/json': { schema: Schema } } };

/** What `scripts/exchangeDescribe.ts` writes. */
export type Description = {
  paths: Record<string, Record<string, { responses: { 200: Answer } }>>;
  components: { schemas: Record<string, Schema> };
};

const isObject = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** The same for both ways to write what stands for any value. */
const pathKey = (path: string) => path.replace(/:\w+|\{.*?\}/g, '*');

class Stranger {
  private readonly answers = new Map<string, Schema>();

  constructor(private readonly description: Description) {
    for (const [path, operations] of Object.entries(description.paths)) {
      for (const [method, { responses }] of Object.entries(operations)) {
        const { schema } = responses[200].content['application/json'];
        this.answers.set(`${method.toUpperCase()} ${pathKey(path)}`, schema);
      }
    }
  }

  /** What a schema refers to. Of several forms, such as bots' settings or null, it is the value's own. */
  private schemaOpen({ $ref = '', ...schema }: Schema, value?: unknown): Schema {
    const found = this.description.components.schemas[$ref.split('/').at(-1)!] ?? schema;
    if (!found.anyOf) return found;
    const forms = found.anyOf
      .filter(({ type, ...rest }) => Object.keys(rest).length > 0)
      .map((each) => this.schemaOpen(each, value));
    return forms.find((form) => isObject(value) && this.fits(value, form)) ?? forms[0] ?? {};
  }

  /** Whether a value has all that a schema needs, also further in: bots differ in their settings alone. */
  private fits(value: unknown, closed: Schema = {}): boolean {
    if (!isObject(value)) return true;
    const { properties, required = [] } = this.schemaOpen(closed, value);
    return required.every((name) => name in value && this.fits(value[name], properties?.[name]));
  }

  /** What has no schema is nobody's business but the exchange's, and stays. */
  private strip(value: unknown, closed: Schema = {}): unknown {
    const { items, properties, additionalProperties, required } = this.schemaOpen(closed, value);
    if (Array.isArray(value)) return value.map((each) => this.strip(each, items));
    if (!isObject(value) || !(properties ?? additionalProperties)) return value;
    const kept = Object.entries(value).flatMap(([name, each]) => {
      const own = properties?.[name];
      // Without the names of its networks a currency has none.
      const isNeeded =
        own && (required?.includes(name) || this.schemaOpen(own).additionalProperties);
      const schema = own ? isNeeded && own : additionalProperties;
      return schema ? [[name, this.strip(each, schema)]] : [];
    });
    return Object.fromEntries(kept);
  }

  answer(method: string, path: string, given: unknown): unknown {
    const schema = this.answers.get(`${method} ${pathKey(path)}`);
    if (!schema) return given;
    const isWrapped = isObject(given) && 'data' in given;
    const own = isWrapped ? given.data : given;
    // What an action answers says what comes next: a field that isn't there is an answer, too.
    const payload = method === 'GET' ? this.strip(own, schema.properties?.data) : own;
    return isWrapped && !schema.properties?.pagination ? payload : { data: payload };
  }
}

const FIGURE = '"-?(?:0|[1-9]\\d*)(?:\\.\\d+)?"';
const FIGURES = new RegExp(`"(\\w+)":${FIGURE}|\\[${FIGURE}(?:,${FIGURE})*\\]`, 'g');
/** What is written in digits, but no amount. */
const NO_AMOUNT = /id$|code|digits|last4|phone|version|zip/i;

/** Amounts as numbers, which many send in place of texts. */
function amountsUnquote(json: string): string {
  return json.replace(FIGURES, (found, name?: string) => {
    if (name === undefined) return found.replaceAll('"', '');
    return NO_AMOUNT.test(name) ? found : found.replace(/:"(.*)"/, ':$1');
  });
}

/** What a socket sends. */
export function socketText(message: unknown, { isStranger }: Pick<Exchange, 'isStranger'>): string {
  const text = JSON.stringify(message);
  return isStranger ? amountsUnquote(text) : text;
}

/**
 * Has the exchange answer as one would that nobody here has written: each payload in the other
 * wrapping, of each record only what the app's own description calls needed, and amounts as numbers.
 */
export function answersEstrange(server: FastifyInstance, description: Description): void {
  const stranger = new Stranger(description);
  server.addHook('onSend', async ({ method, routeOptions }, reply, sent) => {
    const isAnswer = reply.statusCode === 200 && typeof sent === 'string';
    if (!isAnswer || !routeOptions.url || !`${reply.getHeader('content-type')}`.includes('json')) {
      return sent;
    }
    const answer = stranger.answer(method, routeOptions.url, JSON.parse(sent));
    return amountsUnquote(JSON.stringify(answer));
  });
}

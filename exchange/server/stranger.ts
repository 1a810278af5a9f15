import type { FastifyInstance } from 'fastify';

type Schema = {
  type?: string;
  $ref?: string;
  anyOf?: Schema[];
  items?: Schema;
  prefixItems?: Schema[];
  properties?: Record<string, Schema>;
  additionalProperties?: Schema;
  required?: string[];
};

type Answer = { content: { 'application/json': { schema: Schema } } };

/** What `scripts/exchangeDescribe.ts` writes. */
export type Description = {
  paths: Record<string, Record<string, { responses: { 200: Answer } }>>;
  components: { schemas: Record<string, Schema> };
  'x-sockets': {
    events: { events: Record<string, Schema> };
    trade: { methods: Record<string, { result?: Schema }>; updates: Record<string, Schema> };
  };
};

type Frame = {
  /** Of an event. */
  name?: string;
  payload?: unknown;
  /** Of an update. */
  method?: string;
  params?: unknown;
  /** Of what was asked for. */
  result?: unknown;
};

const isObject = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** The same for both ways to write what stands for any value. */
const pathKey = (path: string) => path.replace(/:\w+|\{.*?\}/g, '*');

export class Stranger {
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

  /** Where null says something of its own, it doesn't say that nothing is known. */
  private tellsByNull({ $ref = '', anyOf, type }: Schema): boolean {
    const found = this.description.components.schemas[$ref.split('/').at(-1)!];
    return found
      ? this.tellsByNull(found)
      : type === 'null' || !!anyOf?.some((it) => this.tellsByNull(it));
  }

  /** What has no schema is nobody's business but the exchange's, and stays. */
  private strip(value: unknown, closed: Schema = {}): unknown {
    const { additionalProperties, items, prefixItems, properties, required } = this.schemaOpen(
      closed,
      value,
    );
    if (Array.isArray(value)) {
      return value.map((each, index) => this.strip(each, prefixItems?.[index] ?? items));
    }
    if (!isObject(value) || !(properties ?? additionalProperties)) return value;
    const kept = Object.entries(value).flatMap(([name, each]) => {
      const own = properties?.[name];
      // Without the names of its networks a currency has none.
      const isNeeded =
        own && (required?.includes(name) || this.schemaOpen(own).additionalProperties);
      if (own && !isNeeded) return this.tellsByNull(own) ? [] : [[name, null]];
      const schema = own ?? additionalProperties;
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
    const read = method === 'GET' ? this.strip(own, schema.properties?.data) : own;
    const payload = Array.isArray(read) && read.length === 0 ? null : read;
    return isWrapped && !schema.properties?.pagination ? payload : { data: payload };
  }

  /** What a socket sends, by the method that was asked for. */
  frame(frame: Frame, asked = ''): Frame {
    const { events, trade } = this.description['x-sockets'];
    const { method = '', name = '', params, payload, result } = frame;
    // An order book tells by what it leaves out, too: that side is as it was.
    if (/^depth/.test(method + asked)) return frame;
    return {
      ...frame,
      ...(!!params && { params: this.strip(params, trade.updates[method]) }),
      ...(!!payload && { payload: this.strip(payload, events.events[name]) }),
      ...(!!result && { result: this.strip(result, trade.methods[asked]?.result) }),
    };
  }
}

const FIGURE = '"-?(?:0|[1-9]\\d*)(?:\\.\\d+)?"';
const FIGURES = new RegExp(`"(\\w+)":${FIGURE}|\\[${FIGURE}(?:,${FIGURE})*\\]`, 'g');
/** What is written in digits, but no amount. */
const NO_AMOUNT = /id$|code|digits|requisite|last4|phone|version|zip/i;

/** Amounts as numbers, which many send in place of texts. */
function amountsUnquote(json: string): string {
  return json.replace(FIGURES, (found, name?: string) => {
    if (name === undefined) return found.replaceAll('"', '');
    return NO_AMOUNT.test(name) ? found : found.replace(/:"(.*)"/, ':$1');
  });
}

/** What goes over a socket; `asked` is the method whose result it is. */
export function socketText(frame: object, stranger?: Stranger, asked?: string): string {
  return stranger
    ? amountsUnquote(JSON.stringify(stranger.frame(frame, asked)))
    : JSON.stringify(frame);
}

/**
 * Has the exchange answer as one would that nobody here has written: each payload in the other wrapping,
 * null for whatever the app's own description doesn't call needed and for empty lists, and amounts as
 * numbers.
 */
export function answersEstrange(server: FastifyInstance, stranger: Stranger): void {
  server.addHook('onSend', async ({ method, routeOptions }, reply, sent) => {
    const isAnswer = reply.statusCode === 200 && typeof sent === 'string';
    if (!isAnswer || !routeOptions.url || !`${reply.getHeader('content-type')}`.includes('json')) {
      return sent;
    }
    const answer = stranger.answer(method, routeOptions.url, JSON.parse(sent));
    return amountsUnquote(JSON.stringify(answer));
  });
}

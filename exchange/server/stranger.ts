import type { FastifyInstance } from 'fastify';
import { fail } from '../engine/fail';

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

/** What an exchange calls its ids. */
const ID = /^(id|uuid)s?$|[a-z](I[dD]|_id|U[uU][iI][dD])s?$|^(check|checkToken|plan)$/;
/** Partners' apps go by what their links say, an order by what the app calls it, a tier by its name. */
const NAMES = /^(clientId|clientOrderId|client_order_id|tierId)$/;
/** The id of a grid stands in what its orders are called. */
const GRID = /^gr_/;
/** Here, too, ids are names that the app knows, or what phones have made. */
const NAMING = /^\/v2\/(tiers|activities\/highlights|settings\/passkeys\/\w+\/start)/;

/** The value with what `idOf` makes of its ids. */
function idsMap(value: unknown, idOf: (id: number | string) => unknown, name = ''): unknown {
  if (Array.isArray(value)) return value.map((each) => idsMap(each, idOf, name));
  if (isObject(value)) {
    const entries = Object.entries(value).map(([key, each]) => [key, idsMap(each, idOf, key)]);
    return Object.fromEntries(entries);
  }
  const isId = ID.test(name) && !NAMES.test(name) && !!value && !GRID.test(String(value));
  return isId && typeof value !== 'boolean' ? idOf(value as number | string) : value;
}

/** Ids that are texts here, as the numbers that an exchange may have in their place. */
class IdNumbers {
  private readonly numbers = new Map<string, number>();
  private readonly texts = new Map<number, string>();
  /** What was sent as a number is taken as nothing else. */
  private readonly sent = new Set<string>();

  private numberOf(id: number | string): number {
    const text = String(id);
    const known = /^[1-9]\d*$/.test(text) ? Number(text) : this.numbers.get(text);
    if (known !== undefined) return known;
    const number = 50_000_001 + this.numbers.size;
    this.numbers.set(text, number);
    this.texts.set(number, text);
    return number;
  }

  send(value: unknown): unknown {
    return idsMap(value, (id) => {
      const number = this.numberOf(id);
      this.sent.add(String(number));
      return number;
    });
  }

  /** The same as links have them. */
  link(value: unknown): unknown {
    return idsMap(value, (id) => String(this.numberOf(id)));
  }

  /** What stands in an address. */
  find(value: unknown): unknown {
    return this.texts.get(Number(value)) ?? value;
  }

  /** In a body, where an id may have any name. */
  take(value: unknown, name = ''): unknown {
    if (Array.isArray(value)) return value.map((each) => this.take(each, name));
    if (isObject(value)) {
      return Object.fromEntries(
        Object.entries(value).map(([key, each]) => [key, this.take(each, key)]),
      );
    }
    const isText = typeof value === 'string';
    if (isText && (this.texts.has(Number(value)) || (ID.test(name) && this.sent.has(value)))) {
      fail(422, `The id ${value} was sent as a number`);
    }
    return this.find(value);
  }
}

export class Stranger {
  readonly ids = new IdNumbers();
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
      // Everybody's records have ids, and without the names of its networks a currency has none.
      const isNeeded =
        own &&
        (required?.includes(name) || name === 'id' || this.schemaOpen(own).additionalProperties);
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
    const stripped = method === 'GET' ? this.strip(own, schema.properties?.data) : own;
    const read = NAMING.test(path) ? stripped : this.ids.send(stripped);
    const payload = Array.isArray(read) && read.length === 0 ? null : read;
    return isWrapped && !schema.properties?.pagination ? payload : { data: payload };
  }

  /** What a socket sends, by the method that was asked for. */
  frame(frame: Frame, asked = ''): Frame {
    const { events, trade } = this.description['x-sockets'];
    const { method = '', name = '', params, payload, result } = frame;
    // An order book tells by what it leaves out, too: that side is as it was.
    if (/^depth/.test(method + asked)) return frame;
    const { ids } = this;
    return {
      ...frame,
      ...(!!params && { params: ids.send(this.strip(params, trade.updates[method])) }),
      ...(!!payload && { payload: ids.send(this.strip(payload, events.events[name])) }),
      ...(!!result && { result: ids.send(this.strip(result, trade.methods[asked]?.result)) }),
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
  const text = JSON.stringify(frame);
  // Amounts and records only become plain values on their way.
  return stranger ? amountsUnquote(JSON.stringify(stranger.frame(JSON.parse(text), asked))) : text;
}

/**
 * Has the exchange answer as one would that nobody here has written: each payload in the other wrapping,
 * null for whatever the app's own description doesn't call needed and for empty lists, and amounts and ids
 * as numbers.
 */
export function answersEstrange(server: FastifyInstance, stranger: Stranger): void {
  const { ids } = stranger;
  server.addHook('preHandler', async (request) => {
    for (const values of [request.params, request.query] as Record<string, unknown>[]) {
      for (const name of Object.keys(values)) values[name] = ids.find(values[name]);
    }
    if (isObject(request.body)) request.body = ids.take(request.body);
  });
  server.addHook('onSend', async ({ method, routeOptions }, reply, sent) => {
    const isAnswer = reply.statusCode === 200 && typeof sent === 'string';
    if (!isAnswer || !routeOptions.url || !`${reply.getHeader('content-type')}`.includes('json')) {
      return sent;
    }
    const answer = stranger.answer(method, routeOptions.url, JSON.parse(sent));
    return amountsUnquote(JSON.stringify(answer));
  });
}

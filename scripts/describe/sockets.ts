// What goes over the two sockets.
import type * as ast from 'typescript/ast';
import * as is from 'typescript/ast/is';
import { Trace } from './requestsTrace';
import { type Schema, schemaAt, schemaOf } from './schemas';
import { callsOf, checker, classes, made, objects, placeOf } from './source';

function textOf(node: ast.Node | undefined): string | undefined {
  return node && is.isStringLiteral(node) ? node.text : undefined;
}

/** The name of a stream or an event, which its subscription or the subscription's class says. */
function nameFind({ arguments: given, expression }: ast.NewExpression): string | undefined {
  // A literal first argument wins. Otherwise the source text of the class is searched, so a class
  // with `super('order.change')` gives `order.change`. This depends on single quotes and on that
  // exact spelling.
  const own = textOf(given?.[0]);
  if (own || !is.isIdentifier(expression)) return own;
  const text = classes.get(expression.text)?.getText() ?? '';
  return /(?:super\(|eventName = )'([\w.]+)'/.exec(text)?.[1];
}

type Messages = Record<string, Schema>;

/** What the app listens to, and what it asks the trade socket for by that. */
function subscriptions() {
  const events: Messages = {};
  const updates: Messages = {};
  const streams: Messages = {};
  for (const each of made) {
    const type = checker.getTypeAtLocation(each);
    // Subscriptions are known by their shape, not by a base class: they have `onMessage` and
    // `eventName`. The type of the first parameter of `onMessage` describes the message.
    const heard = type.getProperty('onMessage');
    const name = heard && type.getProperty('eventName') && nameFind(each);
    if (!name) continue;
    const [signature] = checker.getTypeOfSymbol(heard).getCallSignatures();
    const message = signature && checker.getParameterType(signature, 0);
    const description = placeOf(each);
    // Without `requestMake` there is nothing to ask for, so the name belongs to the events socket.
    if (!type.getProperty('requestMake')) {
      events[name] = { description, ...(message && schemaOf(message)) };
      continue;
    }
    const params = message && checker.getTypeOfPropertyOfType(message, 'params');
    // For a topic or stream named `depth`, updates arrive as `depth.update`, while
    // `depth.subscribe` and `depth.unsubscribe` are listed as methods. Other names are taken as
    // they are, and left out if they have no dot.
    const isStream = type.getProperty('topic') ?? type.getProperty('stream');
    const update = isStream ? `${name}.update` : name;
    if (!update.includes('.')) continue;
    // A description from the schema itself takes the place of the source position. When two
    // subscriptions share a name, the later one stays.
    updates[update] = { description, ...(params && schemaOf(params)) };
    for (const action of isStream ? ['subscribe', 'unsubscribe'] : []) {
      const markets = { type: 'array', items: { type: 'string' } };
      // A stream is asked for with a list of markets, a topic with an empty list.
      streams[`${name}.${action}`] = {
        description,
        params: type.getProperty('stream') ? markets : { type: 'array', maxItems: 0 },
      };
    }
  }
  return { events, updates, streams };
}

/** Each parameter, with the name that the app has for it. */
function paramOf(node: ast.Expression): Schema[] {
  // A spread stands for several parameters, so its expression needs a tuple type of fixed length:
  // `schemaOf` gives `prefixItems` to no other.
  if (!is.isSpreadElement(node)) {
    return [{ ...(is.isIdentifier(node) && { title: node.text }), ...schemaAt(node) }];
  }
  return schemaAt(node.expression).prefixItems as Schema[];
}

/** What the app asks the trade socket for by itself. */
function methods(): Messages {
  const found: Messages = {};
  // Answers are keyed by the object node that a call's argument leads to. The lookup below works
  // because `objects` holds the same nodes. Each call gets a fresh `Trace`, so that nothing learnt
  // from one call colours the next.
  const answers = new Map(
    callsOf('socketTradeExecute').map((call) => [
      new Trace().resolve({ node: call.arguments[0] }),
      schemaAt(call),
    ]),
  );
  for (const object of objects) {
    const [method, params] = ['method', 'params'].map((name) => {
      const field = object.properties.find(
        (each) => (each as { name?: { text?: string } }).name?.text === name,
      );
      return field && is.isPropertyAssignment(field) ? field.initializer : undefined;
    });
    const name = textOf(method);
    // The dot tells socket methods from other objects with a `method`, such as an HTTP request
    // with `POST`. A shorthand `params` is no property assignment, so such an object is passed
    // over.
    if (!name?.includes('.') || !params) continue;
    const answer = answers.get(object) ?? {};
    // The first object with a given method is the one described.
    found[name] ??= {
      description: placeOf(object),
      params: is.isArrayLiteralExpression(params)
        ? { type: 'array', prefixItems: params.elements.flatMap(paramOf) }
        : schemaAt(params),
      ...(Object.keys(answer).length > 0 && { result: answer }),
    };
  }
  return found;
}

/**
 * Sorting by name makes the result independent of the order in which files are visited.
 */
const sorted = (messages: Messages) => Object.fromEntries(Object.entries(messages).sort());

/**
 * `methods()` is spread after the streams, so a method that is written out replaces one of the
 * same name derived from a subscription.
 */
export function socketsDescribe(addresses: { trade: string; events: string }) {
  const { events, streams, updates } = subscriptions();
  return {
    trade: {
      address: addresses.trade,
      description:
        'Texts of JSON, or the same compressed. The app sends `{id, method, params}` and gets `{id, result}` or `{id, error: {code, message}}`, also to a subscription; updates come as `{method, params}`. What belongs to an account follows `server.auth` with the token of `/v2/ws-token`.',
      methods: sorted({ ...streams, ...methods() }),
      updates: sorted(updates),
    },
    events: {
      address: addresses.events,
      description:
        'Texts of JSON, `{name, payload}`, for whom the session’s cookie names. The app sends none. `{name: "alive"}` every 20 seconds tells it that the line works.',
      events: sorted(events),
    },
  };
}

// `npx tsx scripts/exchangeDescribe.ts` tells whoever runs an exchange what the app asks it for and what it
// makes of the answers: `.cache/exchange.json`, in the form of OpenAPI 3.1, with the sockets' methods and
// events after it. All of it is read from the app's own source.
import { mkdirSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import type { Type } from 'typescript/sync';
import { BUILD_VERSION } from '#/shared/env/core/buildInfo';
import { envServerMake } from '#/shared/env/core/envServerMake';
import { type Request, requestsTrace } from './describe/requestsTrace';
import { type Schema, schemaOf, schemaOpen, schemas } from './describe/schemas';
import { socketsDescribe } from './describe/sockets';
import { api, callsOf, checker, placeOf } from './describe/source';

/**
 * The sentences here explain how to read the schemas below: `answerSchema` leaves out `required`
 * on purpose, and that only makes sense together with the first of them. Change both together.
 */
const DESCRIPTION = [
  'Payloads come in `data`, or bare. What isn’t `required` may be missing or null, and is shown as unknown; an empty list may be null, too.',
  'Amounts, prices and rates are texts in plain notation, and moments are seconds since 1970, unless their own description says otherwise.',
  'Ids are texts or numbers, and go back as they came; in a path or a query there is no difference.',
  'Each request’s description names the place in `src` that sends it.',
  'Services with a server of their own stand below the path that they have where all share one.',
  'The sockets stand under `x-sockets`.',
  'Not told here: how the exchange refuses, which headers a request has, and what follows what. The local exchange in `exchange` shows all of that.',
].join(' ');

const SERVER = envServerMake('');
/**
 * The same object under a looser type, so that a request's `origin`, known only as text, can look
 * up its address.
 */
const SERVERS: Record<string, unknown> = SERVER;

/**
 * Request bodies and answers share this shape, and `operationsJoin` reads the schema back through
 * the same 'application/json' key.
 */
function jsonContent(schema: Schema) {
  return { content: { 'application/json': { schema } } };
}

/** What a call to the exchange resolves with. */
function payloadType(call: Request['call']): Type {
  const made = checker.getTypeAtLocation(call);
  // Some calls make the query that asks, or the mutation.
  const asking = ['queryFn', 'mutationFn'].map((each) =>
    checker.getTypeOfPropertyOfType(made, each),
  );
  // A function's type may be a union, with members that can't be called. Each member's call
  // signatures are gathered, those without any drop out, and the first one left counts, `queryFn`
  // before `mutationFn`.
  const [asks] = asking.flatMap((each) =>
    (each?.isUnionType() ? each.getTypes() : [each]).flatMap(
      (one) => one?.getCallSignatures() ?? [],
    ),
  );
  // Without such a function the call itself is what asks, and its own type is unwrapped:
  // `Promise<Order | null>` ends as `Order`.
  const type = asks ? checker.getReturnTypeOfSignature(asks) : made;
  const answer = (checker.getAwaitedType(type) ?? type).getNonNullableType();
  // One that may not have changed since comes with what tells it from the next.
  const isConditional = answer.getAliasSymbol()?.name === 'HttpConditionalResult';
  return (isConditional && checker.getTypeOfPropertyOfType(answer, 'data')) || answer;
}

/** A page says itself where its rows are. */
function answerSchema({ call }: Request): Schema {
  const payload = payloadType(call);
  const paging = checker.getTypeOfPropertyOfType(payload, 'pagination');
  // Rows are looked for only beside a `pagination`; a payload that merely has a field called
  // `data` is described whole.
  const rows = paging && checker.getTypeOfPropertyOfType(payload, 'data');
  const data = schemaOf(rows || payload);
  if (!rows) return { type: 'object', properties: { data } };
  // With the paging beside them the rows can't come bare, so `data` is required here. The emptied
  // `required` lets each field of the paging be missing.
  return {
    type: 'object',
    properties: { data, pagination: { ...schemaOf(paging), required: [] } },
    required: ['data'],
  };
}

function operationMake(request: Request): Operation {
  const { body, call, choices, search } = request;
  // The match is lazy, so `/orders/{id}/fills/{fill}` gives `id` and `fill`, not one long name.
  const names = [...request.path.matchAll(/\{(.*?)\}/g)].map(([, name]) => name!);
  return {
    description: placeOf(call),
    parameters: [
      ...names.map((name) => ({
        name,
        in: 'path',
        required: true,
        schema: { type: 'string', ...(choices[name] && { enum: choices[name] }) },
      })),
      ...Object.entries(schemaOpen(search ?? {}).properties ?? {}).map(([name, schema]) => ({
        name,
        in: 'query',
        schema,
      })),
    ],
    ...(body && { requestBody: jsonContent(body) }),
    responses: { 200: { description: 'Done', ...jsonContent(answerSchema(request)) } },
  };
}

type Operation = {
  description: string;
  parameters: { name: string; in: string; required?: boolean; schema: Schema }[];
  requestBody?: ReturnType<typeof jsonContent>;
  responses: object;
};

/**
 * Compares as text, so the same keys in another order count as different.
 */
const isSame = (a: unknown, b: unknown) => JSON.stringify(a) === JSON.stringify(b);

/** Two places that ask the same address ask for one thing, each in its own way. */
function operationsJoin(first: Operation, second: Operation): Operation {
  // Parameters are matched by name alone, and the first place's version stays.
  const others = second.parameters.filter(
    ({ name }) => !first.parameters.some((each) => each.name === name),
  );
  // An earlier join may have left an `anyOf`; it is spread out again, so a third place adds to one
  // flat list instead of nesting another.
  const bodies = [first, second].flatMap(({ requestBody }) => {
    const schema = requestBody?.content['application/json'].schema;
    return schema ? ((schema.anyOf as Schema[] | undefined) ?? [schema]) : [];
  });
  // Keeps each form where it first appears: of A, B, A the last is dropped, as its first match is
  // at 0, not 2.
  const forms = bodies.filter(
    (each, at) => bodies.findIndex((other) => isSame(each, other)) === at,
  );
  const body = forms.length > 1 ? { anyOf: forms } : forms[0];
  // The answer stays the first place's; the second adds its place, parameters and body.
  return {
    ...first,
    description: `${first.description}, ${second.description}`,
    parameters: [...first.parameters, ...others],
    ...(body && { requestBody: jsonContent(body) }),
  };
}

const paths: Record<string, Record<string, Operation>> = {};
for (const call of callsOf('httpExecute', 'httpExecuteConditional')) {
  for (const request of requestsTrace(call)) {
    const method = request.method.toLowerCase();
    // An origin without an entry in `SERVERS` leaves the path as it is.
    const address = `${SERVERS[request.origin] ?? ''}${request.path}`;
    const operation = operationMake(request);
    const known = paths[address]?.[method];
    // The spread keeps the address's other methods: a POST after a GET stands beside it, while a
    // second GET is joined to the first.
    paths[address] = {
      ...paths[address],
      [method]: known ? operationsJoin(known, operation) : operation,
    };
  }
}

const folder = path.join(__dirname, '../.cache');
mkdirSync(folder, { recursive: true });
const info = {
  title: 'What the app asks its exchange',
  version: BUILD_VERSION,
  description: DESCRIPTION,
};
/**
 * Sorted by address, so that the order in which calls are found doesn't show. `schemas` becomes
 * text only after `socketsDescribe` has returned, so whatever that adds is included.
 */
const text = JSON.stringify(
  {
    openapi: '3.1.0',
    info,
    paths: Object.fromEntries(Object.entries(paths).sort()),
    components: { schemas },
    'x-sockets': socketsDescribe({ trade: SERVER.socketTrade, events: SERVER.socketEvent }),
  },
  null,
  1,
);
writeFileSync(path.join(folder, 'exchange.json'), text);
console.log(`${Object.keys(paths).length} paths in .cache/exchange.json`);
// Comes last, since the types above are asked from `checker` until the text is made.
api.close();

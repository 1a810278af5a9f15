// `npx tsx scripts/exchangeDescribe.ts` tells whoever runs an exchange what the app asks it for and what it
// makes of the answers: `.cache/exchange.json`, in the form of OpenAPI 3.1, with the sockets' methods and
// events after it. All of it is read from the app's own source.
import { mkdirSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import * as is from 'typescript/ast/is';
import type { Type } from 'typescript/sync';
import { BUILD_VERSION } from '#/shared/env/core/buildInfo';
import { envServerMake } from '#/shared/env/core/envServerMake';
import { type Request, requestsTrace } from './describe/requestsTrace';
import { type Schema, schemaAt, schemaOf, schemas } from './describe/schemas';
import { api, callsOf, checker, made, objects, placeOf } from './describe/source';

const DESCRIPTION = [
  'Payloads come in `data`, or bare. What isn’t `required` may be missing, and is shown as unknown.',
  'Each request’s description names the place in `src` that sends it.',
  'Services with a server of their own stand below the path that they have where all share one.',
].join(' ');

const SERVERS: Record<string, unknown> = envServerMake('');

function jsonContent(schema: Schema) {
  return { content: { 'application/json': { schema } } };
}

/** What a call to the exchange resolves with. */
function payloadType(call: Request['call']): Type {
  const made = checker.getTypeAtLocation(call);
  // Some calls make the query that asks.
  const query = checker.getTypeOfPropertyOfType(made, 'queryFn');
  const [asks] = (query?.isUnionType() ? query.getTypes() : [query]).flatMap(
    (each) => each?.getCallSignatures() ?? [],
  );
  const type = asks ? checker.getReturnTypeOfSignature(asks) : made;
  const answer = (checker.getAwaitedType(type) ?? type).getNonNullableType();
  // One that may not have changed since comes with what tells it from the next.
  const isConditional = answer.getAliasSymbol()?.name === 'HttpConditionalResult';
  return (isConditional && checker.getTypeOfPropertyOfType(answer, 'data')) || answer;
}

/** A page says itself where its rows are. */
function answerSchema({ call }: Request): Schema {
  const payload = payloadType(call);
  const isPage = payload.getAliasSymbol()?.name === 'Page';
  const rows = isPage && checker.getTypeOfPropertyOfType(payload, 'data');
  const data = schemaOf(rows || payload);
  if (!rows) return { type: 'object', properties: { data } };
  const pagination = { type: 'object', properties: { offset: {}, limit: {} } };
  return { type: 'object', properties: { data, pagination }, required: ['data'] };
}

function operationMake(request: Request) {
  const { call, body, searchParams } = request;
  const search = searchParams && checker.getTypeAtLocation(searchParams).getApparentProperties();
  const names = [...request.path.matchAll(/\{(.*?)\}/g)].map(([, name]) => name);
  return {
    description: placeOf(call),
    parameters: [
      ...names.map((name) => ({ name, in: 'path', required: true, schema: { type: 'string' } })),
      ...(search ?? []).map((field) => ({
        name: field.name,
        in: 'query',
        schema: schemaOf(checker.getTypeOfSymbol(field)),
      })),
    ],
    ...(body && { requestBody: jsonContent(schemaAt(body)) }),
    responses: { 200: { description: 'Done', ...jsonContent(answerSchema(request)) } },
  };
}

const paths: Record<string, Record<string, Schema>> = {};
for (const call of callsOf('httpExecute', 'httpExecuteConditional')) {
  for (const request of requestsTrace(call)) {
    const method = request.method.toLowerCase();
    const address = `${SERVERS[request.origin] ?? ''}${request.path}`;
    paths[address] = { [method]: operationMake(request), ...paths[address] };
  }
}

/** What the app says on the trade socket. */
const socketMethods = objects.flatMap((object) => {
  const [method, params] = ['method', 'params'].map((name) =>
    object.properties.find((each) => (each as { name?: { text?: string } }).name?.text === name),
  );
  const value = params && method && is.isPropertyAssignment(method) && method.initializer;
  return value && is.isStringLiteral(value) && value.text.includes('.')
    ? [`${value.text} (${placeOf(object)})`]
    : [];
});

/** What it listens to, on both sockets. */
const socketEvents = made.flatMap((each) => {
  const [name] = each.arguments ?? [];
  const heard = checker.getTypeAtLocation(each).getProperty('onMessage');
  if (!heard || !name || !is.isStringLiteral(name)) return [];
  const [signature] = checker.getTypeOfSymbol(heard).getCallSignatures();
  const message = signature && schemaOf(checker.getParameterType(signature, 0));
  return [[name.text, { description: placeOf(each), ...message }] as const];
});

const folder = path.join(__dirname, '../.cache');
mkdirSync(folder, { recursive: true });
const info = {
  title: 'What the app asks its exchange',
  version: BUILD_VERSION,
  description: DESCRIPTION,
};
const text = JSON.stringify(
  {
    openapi: '3.1.0',
    info,
    paths: Object.fromEntries(Object.entries(paths).sort()),
    components: { schemas },
    'x-socket-methods': [...new Set(socketMethods)].sort(),
    'x-socket-events': Object.fromEntries(socketEvents.sort()),
  },
  null,
  1,
);
writeFileSync(path.join(folder, 'exchange.json'), text);
console.log(`${Object.keys(paths).length} paths in .cache/exchange.json`);
api.close();

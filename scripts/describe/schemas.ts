// The app's types as schemas of JSON.
import type * as ast from 'typescript/ast';
import * as is from 'typescript/ast/is';
import { type Symbol as Named, SymbolFlags, type Type, TypeFlags } from 'typescript/sync';
import { callsOf, checker, choosers, declarationOf, labelOf } from './source';

export type Schema = Record<string, unknown>;
type ObjectSchema = Schema & { properties?: Record<string, Schema>; required?: string[] };

/** Every named type that was met, by its name. */
export const schemas: Record<string, Schema> = {};
/**
 * Keys are built by `nameTake` from the id of a symbol or a type, values are names in `schemas`.
 * Two types with the same name thus keep entries of their own.
 */
const names = new Map<string, string>();

/** Fields without which the app leaves a record out, by the record's type. */
const needed = new Map<number, string[]>();
// This runs while the module loads and relies on `source` having visited the whole program by
// then. A call such as `choose<Row>(rows, ['id', 'price'])` files `id` and `price` under the
// symbol of `Row`. An argument whose elements have no string literal types adds nothing.
for (const call of callsOf(...choosers)) {
  const [row] = checker.getTypeArgumentsForResolvedSignature(checker.getResolvedSignature(call));
  const symbol = row?.getAliasSymbol() ?? row?.getSymbol();
  const fields = call.arguments.flatMap((argument) => {
    const list = checker.getTypeAtLocation(argument).getNumberIndexType();
    const values = list?.isUnionType() ? list.getTypes() : [list];
    return values.flatMap((each) => (each?.isStringLiteralType() ? [each.value] : []));
  });
  // Calls for the same record type add up; `objectSchema` drops the repeats.
  if (symbol) needed.set(symbol.id, [...(needed.get(symbol.id) ?? []), ...fields]);
}

const isOwn = (symbol: Named) => symbol.declarations[0]?.path.includes('/src/');

/** The name that a type has in the app, or on the web. Helpers such as `Pick` give it none. */
function nameFind(type: Type): Named | undefined {
  // An alias from outside the app gives way to the symbol of the type itself. Anonymous object
  // types have internal names such as `__type`, so they get no name here and `schemaOf` writes
  // them out in place.
  const alias = type.getAliasSymbol();
  const symbol = alias && isOwn(alias) ? alias : type.getSymbol();
  return symbol?.name.startsWith('__') ? undefined : symbol;
}

function nameTake(type: Type, symbol: Named, isListed: boolean): string {
  const identifying = isListed ? needed.get(symbol.id) : undefined;
  // Instances of a generic alias share one symbol though their fields can differ, so the type's
  // own id tells them apart.
  const own = type.getAliasTypeArguments().length > 0 ? `type ${type.id}` : `symbol ${symbol.id}`;
  // The same record requires other fields in a list than alone, so the two are kept as separate
  // schemas.
  const key = identifying ? `listed ${own}` : own;
  const known = names.get(key);
  if (known) return known;
  const wanted = identifying ? `Listed${symbol.name}` : symbol.name;
  let name = wanted;
  // A second type called `Order` becomes `Order2`, a third `Order3`.
  for (let count = 2; name in schemas; count += 1) name = `${wanted}${count}`;
  // The name is set down, with an empty schema in its place, before the fields are described. A
  // type that refers to itself then finds its name above and the recursion ends. The empty schema
  // also keeps a nested type of the same name from taking it.
  names.set(key, name);
  schemas[name] = {};
  const description = symbol.getDocumentationComment(checker);
  schemas[name] = { ...(description && { description }), ...objectSchema(type, identifying) };
  return name;
}

/** Of a record in a list the app needs what identifies it, of one alone what its type is certain of. */
function objectSchema(type: Type, identifying?: readonly string[]): Schema {
  const properties: Record<string, Schema> = {};
  const certain: string[] = [];
  for (const property of type.getApparentProperties()) {
    const own = checker.getTypeOfSymbol(property);
    const schema = schemaOf(own);
    const texts = [property.getDocumentationComment(checker), schema.description].filter(Boolean);
    properties[property.name] = {
      ...schema,
      ...(texts.length > 0 && { description: texts.join(' ') }),
    };
    // A field that may be undefined can be missing from JSON, just like an optional one.
    if (!(property.flags & SymbolFlags.Optional) && !mayBeAbsent(own)) certain.push(property.name);
  }
  // Records under arbitrary keys are treated as listed ones, so they too require what identifies
  // them.
  const others = type.getStringIndexType();
  // The identifying fields replace the certain ones: if `id`, `price` and `note` are all certain
  // but the choosers ask for `id`, then `required` is `['id']`.
  const required = [...new Set(identifying ?? certain)];
  return {
    type: 'object',
    ...(Object.keys(properties).length > 0 && { properties }),
    ...(required.length > 0 && { required }),
    ...(others && { additionalProperties: schemaOf(others, true) }),
  };
}

/**
 * Null doesn't count: a field of `string | null` stays required, because JSON can carry null.
 */
function mayBeAbsent(type: Type): boolean {
  const parts = type.isUnionType() ? type.getTypes() : [type];
  return parts.some(({ flags }) => flags & TypeFlags.Undefined);
}

function unionSchema(types: readonly Type[], isListed: boolean): Schema {
  const parts = types.filter(({ flags }) => !(flags & TypeFlags.Undefined));
  const values = parts.map((each) => (each.isLiteralType() ? each.value : undefined));
  // The checker holds `boolean` as the union of `true` and `false`, which the next step would turn
  // into an enum.
  if (values.every((each) => typeof each === 'boolean')) return { type: 'boolean' };
  // `'a' | 'b'` becomes an enum of both. With null added, one value is undefined, so the result is
  // an `anyOf` of two constants and the null type.
  if (values.every((each) => each !== undefined)) return { enum: values };
  // Different types can have equal schemas, so repeats are dropped by their text. What is left
  // alone needs no `anyOf`: `Order | undefined` gives the plain reference to `Order`.
  const texts = new Set(parts.map((each) => JSON.stringify(schemaOf(each, isListed))));
  const anyOf = [...texts].map((text) => JSON.parse(text) as Schema);
  return anyOf.length === 1 ? anyOf[0]! : { anyOf };
}

/** What numbers stand for, where the app has names for them. */
function valuesTell(type: Type): string | undefined {
  // An alias and a constant of the same name share a symbol, whose value declaration is the
  // constant. For `{ sell: 1, buy: 2 } as const` the text is `1 sell, 2 buy`. A union with null
  // may have no alias of its own, hence the second lookup.
  const symbol = type.getAliasSymbol() ?? type.getNonNullableType().getAliasSymbol();
  const names = symbol && declarationOf(symbol);
  if (!names || !is.isVariableDeclaration(names)) return undefined;
  const values = checker.getTypeAtLocation(names).getApparentProperties();
  const texts = values.flatMap((each) => {
    const value = checker.getTypeOfSymbol(each);
    return value.isNumberLiteralType() ? [`${value.value} ${each.name}`] : [];
  });
  return texts.join(', ') || undefined;
}

export function schemaOf(type: Type, isListed = false): Schema {
  const { flags } = type;
  if (type.isUnionType()) {
    const description = valuesTell(type);
    return { ...(description && { description }), ...unionSchema(type.getTypes(), isListed) };
  }
  // Literals come before the wider flags below, which match them too and would lose the value.
  if (type.isLiteralType()) return { const: type.value };
  if (flags & TypeFlags.Null) return { type: 'null' };
  if (flags & TypeFlags.BooleanLike) return { type: 'boolean' };
  if (flags & TypeFlags.StringLike) return { type: 'string' };
  if (flags & TypeFlags.NumberLike) return { type: 'number' };
  const isObject = flags & (TypeFlags.Object | TypeFlags.Intersection);
  // An empty schema accepts anything; functions and types such as `unknown` end here.
  if (!isObject || type.getCallSignatures().length > 0) return {};
  if (type.isTupleType()) {
    const { elementFlags, fixedLength, labeledElementDeclarations: labels } = type.getTarget();
    // The lengths differ when the tuple has a rest element. Its places can't be numbered then, and
    // it is described as an ordinary array below.
    if (fixedLength === elementFlags.length) {
      const prefixItems = checker.getTypeArguments(type).map((each, at) => {
        const title = labelOf(labels?.[at]);
        return { ...(title && { title }), ...schemaOf(each) };
      });
      return { type: 'array', prefixItems };
    }
  }
  if (checker.isArrayType(type) || type.isTupleType()) {
    return { type: 'array', items: schemaOf(type.getNumberIndexType()!, true) };
  }
  const symbol = nameFind(type);
  if (!symbol) return objectSchema(type);
  // Such as a file, or a whole answer.
  if (!isOwn(symbol) && !symbol.name.endsWith('JSON')) return {};
  return { $ref: `#/components/schemas/${nameTake(type, symbol, isListed)}` };
}

/**
 * A promise is described by what it resolves to.
 */
export function schemaAt(node: ast.Node): Schema {
  const type = checker.getTypeAtLocation(node);
  return schemaOf(checker.getAwaitedType(type) ?? type);
}

/** What a schema refers to. */
export function schemaOpen({ $ref, ...schema }: Schema): Schema {
  // For a reference this is the shared entry of `schemas` itself, so callers must copy it rather
  // than change it. Whatever stood beside `$ref` is dropped.
  return typeof $ref === 'string' ? schemas[$ref.split('/').at(-1)!]! : schema;
}

export function schemaHasFields(schema: Schema): boolean {
  const { additionalProperties, anyOf, properties } = schemaOpen(schema) as ObjectSchema;
  const others = additionalProperties as Schema | undefined;
  // `additionalProperties: {}`, as an index signature of unknown values gives, tells nothing and
  // doesn't count.
  return !!(properties ?? anyOf) || Object.keys(others ?? {}).length > 0;
}

/** The same without some of its fields. */
export function schemaWithout(schema: Schema, names: readonly string[] = []): Schema {
  // With nothing to leave out, a reference stays a reference; otherwise the fields are written
  // out, so the shared schema keeps its own.
  if (names.length === 0) return schema;
  const { properties = {}, required = [], ...others } = schemaOpen(schema) as ObjectSchema;
  const isLeft = (name: string) => !names.includes(name);
  return {
    ...others,
    properties: Object.fromEntries(Object.entries(properties).filter(([name]) => isLeft(name))),
    required: required.filter(isLeft),
  };
}

/** The fields of all of them. Those that only some have may be missing. */
export function schemasJoin(given: readonly Schema[]): Schema {
  const opened = given.map(schemaOpen) as ObjectSchema[];
  // Starts from what the first schema requires and keeps what the others require too. If the first
  // requires `a` and `b` and the second `a`, just `a` stays. A schema without `properties` has no
  // say.
  const required = (opened[0]?.required ?? []).filter((name) =>
    opened.every((each) => !each.properties || each.required?.includes(name)),
  );
  return {
    type: 'object',
    properties: Object.assign({}, ...opened.map(({ properties }) => properties)),
    ...(required.length > 0 && { required }),
  };
}

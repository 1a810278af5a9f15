// Finds out what a request asks for, from where it is sent back to those who say it.
import type * as ast from 'typescript/ast';
import * as is from 'typescript/ast/is';
import { type Schema, schemaAt, schemaHasFields, schemasJoin, schemaWithout } from './schemas';
import {
  calleeOf,
  callsOf,
  checker,
  declarationOf,
  type Maker,
  makerIs,
  placeOf,
  symbolOf,
} from './source';

/** What an expression stands for, or one field of it; without a node, nothing. */
type Value = { node?: ast.Node; field?: string; otherwise?: ast.Node };

/** What these are given names the parts of a path. */
const PATH_MAKER = /^(fillPath|pathSegmentEncode)$/;

/** Follows one request from where it is sent back to those who say what is asked for. */
export class Trace {
  /** What the parameters on the way stand for. */
  private readonly known: Map<number, Value>;
  private readonly rests: Map<number, readonly ast.Node[]>;
  /** Parameters that were met and of which nothing is known yet. */
  readonly open = new Set<ast.Node>();
  /** Names in a path that stand for one of a few texts, and those texts. */
  readonly choices: Record<string, string[]> = {};
  /** Of what may be one or the other, one was taken. */
  private either: ast.Node | undefined;
  /** What was taken out of an object before the rest of it is sent. */
  private readonly taken = new Map<ast.Node, string[]>();

  constructor(from?: Trace) {
    this.known = new Map(from?.known);
    this.rests = new Map(from?.rests);
  }

  /** The same request, as the caller `call` of `maker` has it. */
  from(maker: Maker, call: ast.CallExpression): Trace {
    const trace = new Trace(this);
    trace.parametersFill(maker, call);
    return trace;
  }

  private parametersFill(maker: Maker, call: ast.CallExpression): void {
    maker.parameters.forEach(({ name, initializer, dotDotDotToken }, index) => {
      if (!name) return;
      if (dotDotDotToken && is.isIdentifier(name)) {
        this.rests.set(symbolOf(name)!.id, call.arguments.slice(index));
        return;
      }
      const node = call.arguments[index] ?? initializer;
      if (is.isIdentifier(name)) this.known.set(symbolOf(name)!.id, { node });
      if (!node || !is.isObjectBindingPattern(name)) return;
      for (const element of name.elements) {
        const own = element.name && symbolOf(element.name);
        if (own) this.known.set(own.id, elementValue(element, node));
        if (element.dotDotDotToken) this.taken.set(node, namesIn(name));
      }
    });
  }

  /** The object, text or function behind an expression; the expression itself where it isn't known. */
  resolve({ node, field, otherwise }: Value, depth = 0): ast.Node | undefined {
    const next = (value: ast.Node) => this.resolve({ node: value }, depth + 1);
    if (!node || depth > 40 || (is.isIdentifier(node) && node.text === 'undefined'))
      return undefined;
    if (field !== undefined) {
      return this.fieldOf(next(node), field, depth) ?? (otherwise && next(otherwise));
    }
    if (
      is.isParenthesizedExpression(node) ||
      is.isAsExpression(node) ||
      is.isSatisfiesExpression(node) ||
      is.isAwaitExpression(node)
    ) {
      return next(node.expression);
    }
    if (is.isConditionalExpression(node)) {
      const { left, right } = node.condition as Partial<ast.BinaryExpression>;
      const value = left && right && is.isStringLiteral(right) && this.text(left);
      if (value && !value.startsWith('{') && value !== right.text) return next(node.whenFalse);
      const first = next(node.whenTrue);
      this.either = node;
      return first && !is.isCallExpression(first) ? first : next(node.whenFalse);
    }
    // What is there only sometimes.
    if (is.isBinaryExpression(node) && node.operatorToken.getText() === '&&') {
      return next(node.right);
    }
    if (is.isPropertyAccessExpression(node)) {
      return this.fieldOf(next(node.expression), node.name.text, depth) ?? node;
    }
    if (is.isElementAccessExpression(node)) {
      return this.fieldOf(next(node.expression), this.text(node.argumentExpression), depth) ?? node;
    }
    if (is.isCallExpression(node)) {
      const maker = PATH_MAKER.test(calleeOf(node)?.text ?? '') ? undefined : next(node.expression);
      const result = makerIs(maker) && bodyResult(maker);
      if (!result) return node;
      this.parametersFill(maker, node);
      return next(result);
    }
    return is.isIdentifier(node) ? this.resolveName(node, depth) : node;
  }

  private resolveName(node: ast.Identifier, depth: number): ast.Node | undefined {
    const symbol = symbolOf(node);
    const known = symbol && this.known.get(symbol.id);
    if (known) return this.resolve(known, depth + 1);
    const declaration = declarationOf(symbol);
    if (!declaration) return node;
    const list = declaration.parent;
    const source = list?.parent && is.isVariableDeclaration(list.parent) && list.parent.initializer;
    if (is.isBindingElement(declaration) && is.isObjectBindingPattern(list) && source) {
      if (declaration.dotDotDotToken) this.taken.set(source, namesIn(list));
      return this.resolve(elementValue(declaration, source), depth + 1);
    }
    if (is.isBindingElement(declaration) && is.isArrayBindingPattern(list)) {
      const rest = (list.parent as ast.VariableDeclaration).initializer;
      const from = rest && symbolOf(rest);
      const args = from && this.rests.get(from.id);
      const arg = args?.[list.elements.indexOf(declaration)];
      if (arg) return this.resolve({ node: arg }, depth + 1);
      const owner = declarationOf(from);
      if (owner && is.isParameterDeclaration(owner)) this.open.add(owner);
    } else if (is.isParameterDeclaration(declaration) || is.isBindingElement(declaration)) {
      this.open.add(declaration);
    }
    if (is.isVariableDeclaration(declaration) && declaration.initializer) {
      return is.isIdentifier(declaration.name)
        ? this.resolve({ node: declaration.initializer }, depth + 1)
        : node;
    }
    return makerIs(declaration) ? declaration : node;
  }

  private fieldOf(node: ast.Node | undefined, name: string, depth: number): ast.Node | undefined {
    if (!node || !is.isObjectLiteralExpression(node)) return undefined;
    for (const property of [...node.properties].reverse()) {
      if (is.isSpreadAssignment(property)) {
        const spread = this.resolve({ node: property.expression }, depth + 1);
        const found = this.fieldOf(spread, name, depth + 1);
        if (found) return found;
      } else if ((property.name as ast.Identifier).text === name) {
        const value = is.isPropertyAssignment(property) ? property.initializer : property.name!;
        return this.resolve({ node: value }, depth + 1);
      }
    }
    return undefined;
  }

  /** A part of a text, which may be one of several. */
  private part(node: ast.Node): string {
    this.either = undefined;
    const text = this.text(node);
    const isOpen = text.startsWith('{');
    // What a function has chosen is told by its own type.
    const type = checker.getTypeAtLocation(
      is.isCallExpression(node) ? node : (this.either ?? node),
    );
    const values = (type.isUnionType() ? type.getTypes() : []).flatMap((each) =>
      each.isStringLiteralType() ? [each.value] : [],
    );
    if (values.length === 0 || !(isOpen || this.either)) return text;
    const name = isOpen
      ? text.slice(1, -1)
      : nameOf(is.isCallExpression(node) ? node.arguments[0] : node);
    this.choices[name] = values;
    return `{${name}}`;
  }

  /** The fields that an object is sent with, also those that it takes from others. */
  schema(node: ast.Node): Schema {
    const found = this.resolve({ node }) ?? node;
    const taken = this.taken.get(found);
    if (!is.isObjectLiteralExpression(found)) return schemaWithout(schemaAt(found), taken);
    const spreads = found.properties.flatMap((each) =>
      is.isSpreadAssignment(each) ? [this.schema(each.expression)] : [],
    );
    return spreads.length > 0 ? schemasJoin([schemaAt(found), ...spreads]) : schemaAt(found);
  }

  /** A text, with a name in braces for what only the running app knows. */
  text(node: ast.Node | undefined): string {
    const found = node && this.resolve({ node });
    if (!found) return '{}';
    if (is.isStringLiteral(found) || is.isNoSubstitutionTemplateLiteral(found)) return found.text;
    if (is.isTemplateExpression(found)) {
      const spans = found.templateSpans.map(
        (span) => this.part(span.expression) + span.literal.text,
      );
      return found.head.text + spans.join('');
    }
    if (is.isBinaryExpression(found)) return this.text(found.left) + this.text(found.right);
    if (is.isCallExpression(found)) {
      const [first] = found.arguments;
      return calleeOf(found)?.text === 'fillPath'
        ? this.text(first).replace(/:(\w+)/g, '{$1}')
        : `{${nameOf(first)}}`;
    }
    return `{${nameOf(found)}}`;
  }
}

/** What a destructured name stands for, given the object that it is taken from. */
function elementValue(element: ast.BindingElement, node: ast.Node): Value {
  if (element.dotDotDotToken) return { node };
  const field = ((element.propertyName ?? element.name) as ast.Identifier).text;
  return { node, field, otherwise: element.initializer };
}

/** What a pattern takes out of an object by name. */
function namesIn({ elements }: ast.ObjectBindingPattern): string[] {
  return elements.flatMap(({ dotDotDotToken, name, propertyName }) =>
    dotDotDotToken ? [] : nameOf(propertyName ?? name),
  );
}

function nameOf(node: ast.Node | undefined): string {
  if (!node) return '';
  if (is.isPropertyAccessExpression(node)) return node.name.text;
  if (is.isConditionalExpression(node)) return nameOf(node.condition);
  return is.isIdentifier(node) ? node.text : 'value';
}

function bodyResult({ body }: Maker): ast.Node | undefined {
  if (!body || !is.isBlock(body)) return body;
  const last = body.statements.at(-1);
  return last && is.isReturnStatement(last) ? last.expression : undefined;
}

function makerAround(node: ast.Node): Maker | undefined {
  let around: ast.Node | undefined = node.parent;
  while (around && !makerIs(around)) around = around.parent;
  return around;
}

/** Those who call a function by its name. */
function callersOf(maker: Maker): ast.CallExpression[] {
  const named = is.isArrowFunction(maker) ? maker.parent : maker;
  const name = (named as Partial<ast.VariableDeclaration>).name;
  if (!name || !is.isIdentifier(name)) return [];
  const id = symbolOf(name)?.id;
  return callsOf(name.text).filter((call) => symbolOf(calleeOf(call)!)?.id === id);
}

/** `call` is the outermost call, whose type is that of the answer. */
export type Request = {
  method: string;
  /** Below the address of its server. */
  path: string;
  /** What a name in the path may stand for, where that is known. */
  choices: Record<string, string[]>;
  /** An `HttpOrigin`, where it isn't the exchange itself. */
  origin: string;
  call: ast.CallExpression;
  body?: Schema;
  search?: Schema;
};

const WHOLE_PATH = /^(\/([^{}/]+|\{[^}]*\}))+$/;

/** The requests behind a call that sends `asked`. */
export function requestsTrace(
  call: ast.CallExpression,
  asked: ast.Node = call.arguments[0]!,
  trace = new Trace(),
  makers: readonly Maker[] = [],
): Request[] {
  const request = trace.resolve({ node: asked });
  const fieldOf = (node: ast.Node | undefined, field: string) =>
    node && trace.resolve({ node, field });
  const url = fieldOf(request, 'url');
  const method = trace.text(fieldOf(request, 'method'));
  const [path = ''] = trace.text(fieldOf(url, 'path')).split('?');
  const isWhole = /^[A-Z]+$/.test(method) && WHOLE_PATH.test(path);
  const asBody = fieldOf(request, 'body');
  const body = asBody && trace.schema(asBody);
  const maker = [...trace.open].map(makerAround).find((each) => each && !makers.includes(each));
  const callers = maker ? callersOf(maker) : [];
  // What a helper sends for others is told by these.
  if (isWhole && (!body || schemaHasFields(body) || callers.length === 0)) {
    const search = fieldOf(url, 'searchParams');
    return [
      {
        method,
        path,
        choices: trace.choices,
        origin: trace.text(fieldOf(url, 'origin')),
        call,
        ...(body && { body }),
        ...(search && { search: trace.schema(search) }),
      },
    ];
  }
  if (!maker || callers.length === 0) {
    throw new Error(`What ${placeOf(call)} asks for can't be told: ${method} ${path}`);
  }
  return callers.flatMap((caller) =>
    requestsTrace(caller, asked, trace.from(maker, caller), [...makers, maker]),
  );
}

// The app's own source, as the type checker knows it.
import path from 'node:path';
import type * as ast from 'typescript/ast';
import * as is from 'typescript/ast/is';
import { API, type Symbol as Named, type NodeHandle, SymbolFlags } from 'typescript/sync';

const ROOT = path.join(__dirname, '../..');
/**
 * The slash at the end matters: it keeps a sibling such as `src-old` from matching, and `placeOf`
 * cuts it off with the rest.
 */
const SRC = path.join(ROOT, 'src/');

export type Maker = ast.FunctionDeclaration | ast.ArrowFunction | ast.FunctionExpression;

export const api = new API({ cwd: ROOT });
/**
 * The project is loaded and visited on import, so importers find the lists below already filled.
 */
const [project] = api
  .createSnapshot({ openProjects: [path.join(ROOT, 'tsconfig.json')] })
  .getProjects();
if (!project) throw new Error('tsconfig.json has no project');
export const { checker } = project;

/**
 * Filed by the last part of the callee's name, so unrelated functions of the same name share a
 * list. Who needs one exact function must compare symbols as well.
 */
const calls = new Map<string, ast.CallExpression[]>();
/** Everything that is made with `new`. */
export const made: ast.NewExpression[] = [];
/** Objects that are written out. */
export const objects: ast.ObjectLiteralExpression[] = [];

/** Classes by their names. */
export const classes = new Map<string, ast.ClassDeclaration>();

/** Functions that are told which fields of a record the app can't do without. */
export const choosers = new Set<string>();

/**
 * The result must stay undefined, because `forEachChild` stops at the first child for which its
 * callback returns something truthy.
 */
function visit(node: ast.Node): undefined {
  // The annotation is matched by its text, and just on function declarations with a name; an arrow
  // function isn't noticed.
  if (is.isParameterDeclaration(node) && node.type?.getText().startsWith('Needed<')) {
    const { parent } = node;
    if (is.isFunctionDeclaration(parent) && parent.name) choosers.add(parent.name.text);
  }
  if (is.isNewExpression(node)) made.push(node);
  if (is.isClassDeclaration(node) && node.name) classes.set(node.name.text, node);
  if (is.isObjectLiteralExpression(node)) objects.push(node);
  if (is.isCallExpression(node)) {
    const name = calleeOf(node)?.text;
    if (name) calls.set(name, [...(calls.get(name) ?? []), node]);
  }
  node.forEachChild(visit);
}
for (const file of project.program.getSourceFileNames()) {
  const source = file.startsWith(SRC) && !/\.test\.tsx?$/.test(file);
  if (source) visit(project.program.getSourceFile(file)!);
}

export function callsOf(...names: string[]): ast.CallExpression[] {
  return names.flatMap((name) => calls.get(name) ?? []);
}

/**
 * Both `send()` and `http.send()` give `send`; a callee without a name, as in `make()()`, gives
 * undefined.
 */
export function calleeOf({ expression }: ast.CallExpression): ast.Identifier | undefined {
  const name = is.isPropertyAccessExpression(expression) ? expression.name : expression;
  return is.isIdentifier(name) ? name : undefined;
}

/**
 * In `{ url }` the name is both a property and a variable, and the variable is the one wanted.
 * Imports are followed to what they name, so symbol ids agree across files.
 */
export function symbolOf(node: ast.Node): Named | undefined {
  const symbol =
    node.parent && is.isShorthandPropertyAssignment(node.parent)
      ? checker.getShorthandAssignmentValueSymbol(node.parent)
      : checker.getSymbolAtLocation(node);
  return symbol && symbol.flags & SymbolFlags.Alias ? checker.getAliasedSymbol(symbol) : symbol;
}

/**
 * A symbol holds just a handle to its declaration, which the project turns into a node. Pure types
 * have no value declaration and give undefined.
 */
export function declarationOf(symbol: Named | undefined): ast.Node | undefined {
  return symbol?.valueDeclaration?.resolve(project);
}

/** The name of a place in a tuple. */
export function labelOf(label: NodeHandle | undefined): string | undefined {
  return (label?.resolve(project) as ast.NamedTupleMember | undefined)?.name.getText();
}

export function makerIs(node: ast.Node | undefined): node is Maker {
  return (
    !!node &&
    (is.isFunctionDeclaration(node) || is.isArrowFunction(node) || is.isFunctionExpression(node))
  );
}

export function placeOf(node: ast.Node): string {
  const { fileName, text } = node.getSourceFile();
  return `${fileName.slice(SRC.length)}:${text.slice(0, node.getStart()).split('\n').length}`;
}

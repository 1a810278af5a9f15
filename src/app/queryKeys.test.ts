/*
 * Reads the app's sources as text and holds them to rules on query names and keys. The .ts files
 * that call queryKeyMake, tests and declarations aside, are loaded once into a shared list. The
 * tests then check it for parameters missing from keys, and look up in it the names in mutations'
 * changes lists and those quoted by the socket event patcher.
 */
import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { type ParserOptions, parseSync, traverse } from '@babel/core';

const folder = path.join(__dirname, '..');

const sources = readdirSync(folder, { recursive: true, encoding: 'utf8' })
  .filter((file) => /\.ts$/.test(file) && !/\.(test|d)\.ts$/.test(file))
  .map((file) => ({ file, code: readFileSync(path.join(folder, file), 'utf8') }))
  .filter(({ code }) => code.includes('queryKeyMake('));

/** The parameters of a file's queries that are used only after the key has been made. */
function parametersForgotten({ code, file }: { code: string; file: string }): string[] {
  const forgotten: string[] = [];
  const parserOpts: ParserOptions = { plugins: ['typescript'] };
  traverse(parseSync(code, { filename: file, configFile: false, babelrc: false, parserOpts })!, {
    CallExpression({ node, scope }) {
      const [named] = node.arguments;
      const owner = scope.getFunctionParent()?.path;
      if (named?.type !== 'Identifier' || !owner?.isFunctionDeclaration()) return;
      // Only a call that passes the enclosing function itself, as in queryKeyMake(fooQuery) inside
      // function fooQuery, counts as making that query's key.
      if (owner.node.id?.name !== named.name) return;
      for (const { kind, identifier, referencePaths } of Object.values(owner.scope.bindings)) {
        // A first use beyond the end of the call means that the key was made without the
        // parameter, so two different values would share one key. A parameter with no use at all
        // isn't reported.
        const isForgotten = referencePaths[0] && referencePaths[0].node.start! > node.end!;
        if (kind === 'param' && isForgotten) {
          forgotten.push(`${named.name} forgets ${identifier.name} (${file})`);
        }
      }
    },
  });
  return forgotten;
}

test('a query names in its key all that it is asked for', () => {
  expect(sources.flatMap(parametersForgotten)).toEqual([]);
});

test('what a mutation changes is found by the name of its function', () => {
  const keyed = new Set(sources.flatMap(({ code }) => code.match(/(?<=queryKeyMake\()\w+/g) ?? []));
  const changed = sources.flatMap(({ code }) =>
    [...code.matchAll(/changes: \[([^\]]*)\]/g)].flatMap(
      ([, names = '']) => names.match(/\b[a-z]\w+/g) ?? [],
    ),
  );
  // An empty list would pass the next check too, so a known name proves that the pattern still
  // matches something.
  expect(changed).toContain('apiSettingsQuery');
  expect(changed.filter((name) => !keyed.has(name))).toEqual([]);
});

test('events change queries by names that they still have', () => {
  const attach = path.join(folder, 'shared/api/core/socketEvent/queryPatcherAttach.ts');
  const names = readFileSync(attach, 'utf8').match(/(?<=')\w+Query(?=')/g) ?? [];
  const isThere = (name: string) => sources.some(({ code }) => code.includes(`function ${name}(`));
  expect(names).toContain('apiSettingsQuery');
  expect(names.filter((name) => !isThere(name))).toEqual([]);
});

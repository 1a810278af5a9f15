import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { type ParserOptions, parseSync, traverse } from '@babel/core';

const folder = path.join(__dirname, '..');

/** The parameters of a file's queries that are used only after the key has been made. */
function parametersForgotten(file: string): string[] {
  const code = readFileSync(path.join(folder, file), 'utf8');
  if (!code.includes('queryKeyMake(')) return [];
  const forgotten: string[] = [];
  const parserOpts: ParserOptions = { plugins: ['typescript'] };
  traverse(parseSync(code, { filename: file, configFile: false, babelrc: false, parserOpts })!, {
    CallExpression({ node, scope }) {
      const [named] = node.arguments;
      const owner = scope.getFunctionParent()?.path;
      if (named?.type !== 'Identifier' || !owner?.isFunctionDeclaration()) return;
      if (owner.node.id?.name !== named.name) return;
      for (const { kind, identifier, referencePaths } of Object.values(owner.scope.bindings)) {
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
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' });
  const sources = files.filter((file) => /\.ts$/.test(file) && !/\.(test|d)\.ts$/.test(file));
  expect(sources.flatMap(parametersForgotten)).toEqual([]);
});

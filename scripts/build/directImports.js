// Features import the design system as one module. Taken literally, that would put every component
// on the way of the first screen, so each import is pointed at the file that holds the component.
const { readFileSync, statSync } = require('node:fs');
const path = require('node:path');

const SOURCE = '#/shared/designSystem';
const FOLDER = path.join(__dirname, '../../src/shared/designSystem');
const INDEX = path.join(FOLDER, 'index.ts');

/** Exported name to `{ file, name }`, read from the `export { a, b as c } from './x'` lines. */
function exportsRead() {
  const map = new Map();
  const text = readFileSync(INDEX, 'utf8').replace(/\/\/.*$/gm, '');
  for (const [, names, file] of text.matchAll(/export\s*\{([^}]*)\}\s*from\s*'\.\/([^']+)'/g)) {
    for (const entry of names.split(',')) {
      const [name, alias = name] = entry.trim().split(/\s+as\s+/);
      if (name && !name.startsWith('type ')) {
        map.set(alias, { file: `${SOURCE}/${file}`, name });
      }
    }
  }
  return map;
}

let read = { at: 0, exported: new Map() };

/** The development server lives on while names are added. */
function exportsCurrent() {
  const at = statSync(INDEX).mtimeMs;
  if (at !== read.at) {
    read = { at, exported: exportsRead() };
  }
  return read.exported;
}

module.exports = ({ types: t }) => {
  return {
    name: 'direct-imports',
    visitor: {
      ImportDeclaration(node) {
        if (node.node.source.value !== SOURCE || node.node.importKind === 'type') {
          return;
        }
        const exported = exportsCurrent();
        const imports = node.node.specifiers
          .filter((specifier) => specifier.importKind !== 'type')
          .map((specifier) => {
            const target = t.isImportSpecifier(specifier) && exported.get(specifier.imported.name);
            if (!target) {
              throw node.buildCodeFrameError(`${SOURCE} has no such export`);
            }
            return t.importDeclaration(
              [t.importSpecifier(specifier.local, t.identifier(target.name))],
              t.stringLiteral(target.file),
            );
          });
        node.replaceWithMultiple(imports);
      },
    },
  };
};

module.exports.INDEX = INDEX;

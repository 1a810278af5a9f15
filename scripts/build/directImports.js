// Some modules only hand on what others export: the design system's, which features import as one,
// and the navigation library's. Taken literally, an import of one name would put everything on the
// way of the first screen, so each import is pointed at the file that holds the name.
const { readFileSync, statSync } = require('node:fs');
const path = require('node:path');

const SOURCE = '#/shared/designSystem';
const FOLDER = path.join(__dirname, '../../src/shared/designSystem');
const INDEX = path.join(FOLDER, 'index.ts');
const PACKAGES = [
  '@react-navigation/native',
  '@react-navigation/core',
  '@react-navigation/routers',
];

/** Exported name to `{ file, name }`, read from the `export { a, b as c } from './x'` lines. */
function exportsRead(index, folder) {
  const map = new Map();
  const text = readFileSync(index, 'utf8').replace(/\/\/.*$/gm, '');
  for (const [, names, file] of text.matchAll(/export\s*\{([^}]*)\}\s*from\s*['"]\.\/([^'"]+)/g)) {
    for (const entry of names.split(',')) {
      const [name, alias = name] = entry.trim().split(/\s+as\s+/);
      if (name && !name.startsWith('type ')) {
        map.set(alias, { file: `${folder}/${file}`, name });
      }
    }
  }
  for (const [, name, file] of text.matchAll(/import \* as (\w+) from ['"]\.\/([^'"]+)/g)) {
    map.set(name, { file: `${folder}/${file}`, name: '*' });
  }
  return map;
}

let read = { at: 0, exported: new Map() };

/** The development server lives on while names are added. */
function exportsCurrent() {
  const at = statSync(INDEX).mtimeMs;
  if (at !== read.at) {
    read = { at, exported: exportsRead(INDEX, SOURCE) };
  }
  return read.exported;
}

let ofPackages;

/** The packages hand on each other's names too. */
function exportsOfPackages() {
  ofPackages ??= new Map(
    PACKAGES.flatMap((name) => {
      const index = require.resolve(name);
      return [...exportsRead(index, path.dirname(index))];
    }),
  );
  return ofPackages;
}

module.exports = ({ types: t }) => {
  const importOne = (local, { file, name }) => {
    const specifier =
      name === '*'
        ? t.importNamespaceSpecifier(local)
        : t.importSpecifier(local, t.identifier(name));
    return t.importDeclaration([specifier], t.stringLiteral(file));
  };

  return {
    name: 'direct-imports',
    visitor: {
      ImportDeclaration(node) {
        const { source, specifiers, importKind } = node.node;
        const isPackage = PACKAGES.includes(source.value);
        if ((source.value !== SOURCE && !isPackage) || importKind === 'type') {
          return;
        }
        const exported = isPackage ? exportsOfPackages() : exportsCurrent();
        const targetOf = (each) => t.isImportSpecifier(each) && exported.get(each.imported.name);
        const values = specifiers.filter((each) => each.importKind !== 'type');
        const others = values.filter((each) => !targetOf(each));
        if (others.length > 0 && !isPackage) {
          throw node.buildCodeFrameError(`${SOURCE} has no such export`);
        }
        if (others.length === values.length && isPackage) {
          return;
        }
        node.replaceWithMultiple([
          ...values.filter(targetOf).map((each) => importOne(each.local, targetOf(each))),
          ...(others.length > 0 ? [t.importDeclaration(others, source)] : []),
        ]);
      },
    },
  };
};

module.exports.INDEX = INDEX;

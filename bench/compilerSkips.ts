/*
 * Lists the functions that the React Compiler skips, one text for each with its file, line and
 * reason. The source tree is filtered and sorted, then each file is compiled on its own, and the
 * events that the compiler logs are gathered by line. The compiled code is dropped. Other modules
 * can call the export, while a direct run prints the list for the path part given as its argument.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

// Babel comes without types.
const { transformSync } = require('@babel/core');

type CompilerEvent = {
  kind: string;
  fnLoc?: { start: { line: number } } | null;
  detail?: { reason?: string };
  reason?: string;
  data?: string;
};

const SOURCE = join(__dirname, '../src');

function fileSkips(file: string): string[] {
  const code = readFileSync(join(SOURCE, file), 'utf8');
  // A plain .ts file without a name like useThing has no hook to compile, so parsing it would be
  // wasted time.
  if (!file.endsWith('.tsx') && !/\buse[A-Z]/.test(code)) return [];
  const reasons = new Map<number, string>();
  const logEvent = (_file: string, { kind, fnLoc, detail, reason, data }: CompilerEvent) => {
    // The first event of a line wins, so a function is listed once.
    if (!/Error|Skip/.test(kind) || !fnLoc || reasons.has(fnLoc.start.line)) return;
    reasons.set(fnLoc.start.line, (detail?.reason ?? reason ?? data ?? kind).split('\n')[0]!);
  };
  transformSync(code, {
    filename: file,
    babelrc: false,
    configFile: false,
    code: false,
    parserOpts: { plugins: file.endsWith('.tsx') ? ['typescript', 'jsx'] : ['typescript'] },
    plugins: [['babel-plugin-react-compiler', { logger: { logEvent }, panicThreshold: 'none' }]],
  });
  return [...reasons].map(([line, reason]) => `src/${file}:${line}  ${reason}`);
}

/** The components and hooks that the React Compiler leaves as they are, each with its reason. */
export function compilerSkips(pattern = ''): string[] {
  return readdirSync(SOURCE, { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.tsx?$/.test(file) && !/\.(test|d)\.tsx?$/.test(file))
    .filter((file) => file.includes(pattern))
    .sort()
    .flatMap(fileSkips);
}

// Needs no build: `npx tsx bench/compilerSkips.ts features/earn`.
if (require.main === module) console.log(compilerSkips(process.argv[2]).join('\n'));

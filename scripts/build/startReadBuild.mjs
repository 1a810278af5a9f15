// Builds the part of the page's own script that asks for what every start reads first.
import path from 'node:path';
import { fileURLToPath } from 'node:url';
import { buildSync } from 'esbuild';

const ROOT = path.join(path.dirname(fileURLToPath(import.meta.url)), '../..');

export function startReadBuild() {
  const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
  const { outputFiles } = buildSync({
    absWorkingDir: ROOT,
    entryPoints: ['src/shared/api/core/http/startReadSend.ts'],
    define: { 'process.env': JSON.stringify(Object.fromEntries(settings)) },
    bundle: true,
    minify: true,
    write: false,
    target: 'es2022',
    legalComments: 'none',
    logLevel: 'warning',
  });
  return outputFiles[0].text;
}

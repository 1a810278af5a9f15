// Builds the part of the page's own script that asks for what every start reads first.
import { scriptBundle } from './scriptBundle.js';

export function startReadBuild() {
  // One by one: only those that it reads come along.
  const settings = Object.entries(process.env)
    .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
    .map(([name, value]) => [`process.env.${name}`, JSON.stringify(value)]);
  return scriptBundle('src/shared/api/core/http/startReadSend.ts', {
    define: { 'process.env': '{}', ...Object.fromEntries(settings) },
  });
}

// Builds the part of the page's own script that asks for what every start reads first.
import { scriptBundle } from './scriptBundle.js';

export function startReadBuild() {
  const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
  return scriptBundle('src/shared/api/core/http/startReadSend.ts', {
    define: { 'process.env': JSON.stringify(Object.fromEntries(settings)) },
  });
}

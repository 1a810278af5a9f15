import type { EnvServer } from '#/shared/env/core/EnvServer';
import type { Exchange } from '../engine/Exchange';
import type { Routes } from '../server/routes';
import { siteOf } from '../server/visitor';

/** An installation whose services all live on one origin, as this one's do. */
function serverRecord(origin: string): Omit<EnvServer, 'firebase'> {
  const sockets = origin.replace(/^http/, 'ws');
  return {
    backend: origin,
    auth: origin,
    web: origin,
    fiatService: `${origin}/fiat-service`,
    cryptoCard: `${origin}/crypto-card`,
    discovery: origin,
    socketTrade: `${sockets}/socket/trade`,
    socketEvent: `${sockets}/socket/events`,
    storePage: `${origin}/store/apps/details`,
    updateServer: origin,
    bff: `${origin}/images`,
    frontend: origin,
    institutional: `${origin}/institutional`,
    chat: `${origin}/chat`,
    salesLead: { url: `${origin}/provider/leads`, organizationId: 'korvex', fieldIds: {} },
  };
}

function storePage(version: string): string {
  return `<!doctype html><html lang="en"><title>Korvex</title>
<div itemprop="description">Faster start and clearer balances.<br>Fixes to order history.</div>
<div>Current Version</div><span>${version}</span></html>`;
}

/** What is set for the app from afar: switches, the store's version, the development servers. */
export function remoteConfigRoutes({ get }: Routes, { remoteConfig, store }: Exchange) {
  get('/remote-config/:project', () => ({ entries: Object.fromEntries(remoteConfig) }));

  get('/store/apps/details', ({ reply }) =>
    reply.type('text/html; charset=utf-8').send(storePage(store.version)),
  );

  get('/__envs__', ({ request }) => {
    const here = siteOf(request).origin;
    return {
      local: serverRecord(here),
      'local-by-name': serverRecord(here.replace('127.0.0.1', 'localhost')),
    };
  });
}

/*
 * Stands in for two things the app reads over the network: a store page that names the current
 * version, and the environments of the server at the address it was asked on.
 */
import { envServerMake } from '#/shared/env/core/envServerMake';
import type { Exchange } from '../engine/Exchange';
import type { Routes } from '../server/routes';
import { siteOf } from '../server/visitor';

function storePage(version: string): string {
  return `<!doctype html><html lang="en"><title>Korvex</title>
<div itemprop="description">Faster start and clearer balances.<br>Fixes to order history.</div>
<div>Current Version</div><span>${version}</span></html>`;
}

/** What is set for the app from afar: the store's version, the development servers. */
export function remoteConfigRoutes({ get }: Routes, { store }: Exchange) {
  get('/store/apps/details', ({ reply }) =>
    reply.type('text/html; charset=utf-8').send(storePage(store.version)),
  );

  get('/__envs__', ({ request }) => {
    const here = siteOf(request).origin;
    return {
      local: envServerMake(here),
      'local-by-name': envServerMake(here.replace('127.0.0.1', 'localhost')),
    };
  });
}

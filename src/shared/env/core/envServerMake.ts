/*
 * Derives the full set of service addresses from one origin by adding fixed paths, so the origin
 * must come without a slash at its end.
 */
import { EnvFirebaseProject, type EnvServer } from './EnvServer';

/** An installation whose services all live on one origin. */
export function envServerMake(origin: string): EnvServer {
  const socketOrigin = origin.replace(/^http/, 'ws');
  return {
    backend: origin,
    auth: origin,
    loginHashPrefix: 'kxmb',
    web: origin,
    fiatService: `${origin}/fiat-service`,
    cryptoCard: `${origin}/crypto-card`,
    discovery: origin,
    socketTrade: `${socketOrigin}/socket/trade`,
    socketEvent: `${socketOrigin}/socket/events`,
    storePage: `${origin}/store/apps/details`,
    updateServer: origin,
    bff: `${origin}/images`,
    frontend: origin,
    institutional: `${origin}/institutional`,
    chat: `${origin}/chat`,
    salesLead: { url: `${origin}/provider/leads`, organizationId: 'korvex', fieldIds: {} },
    keyedServices: [],
    firebase: EnvFirebaseProject.Staging,
  };
}

import multipart from '@fastify/multipart';
import Fastify, { type FastifyInstance, type FastifyRequest } from 'fastify';
import { controlRoutes } from './control';
import { type Exchange, exchangeMake } from './engine/Exchange';
import { fail } from './engine/fail';
import { Features } from './features';
import { AppFiles } from './server/appFiles';
import { appProxy } from './server/appProxy';
import { Faults, faultsApply } from './server/faults';
import { answersKeep } from './server/keptAnswers';
import { isForeign } from './server/origin';
import { RequestLog } from './server/requestLog';
import { errorAnswer, routesMake } from './server/routes';
import { cookieRead, sessionCookieRead } from './server/sessionCookie';
import { sessionOpen } from './server/signIn';
import { Sockets } from './server/sockets';
import { answersEstrange, type Description, Stranger } from './server/stranger';
import { TopicTable } from './server/topics';
import { webPageIsWanted, webPageSend } from './server/webPages';

type ExchangeOptions = {
  /** 0 takes any free port. */
  port?: number;
  host?: string;
  /** Folder of the built app. */
  dist?: string;
  /** Address of a development server that serves the app instead. */
  app?: string;
  /** Takes control calls. */
  isTest?: boolean;
  /** Answers as an exchange would that knows no more of the app than this. */
  stranger?: Description;
  /** Signs a browser in as the demo account on its first visit. */
  isDemoSignedIn?: boolean;
  demoEmail?: string;
  demoPassword?: string;
};

export type RunningExchange = {
  url: string;
  exchange: Exchange;
  demo: { email: string; password: string };
  close: () => Promise<void>;
};

const DEMO_EMAIL = 'demo@korvex.test';
const DEMO_PASSWORD = 'Demo-2468';

function serverMake(): FastifyInstance {
  const server = Fastify({
    forceCloseConnections: true,
    // A web server on this machine may stand in front, and knows how it was asked and by whom.
    trustProxy: 'loopback',
    bodyLimit: 20 * 1024 * 1024,
    // The image service and the content delivery network live on the same origin.
    rewriteUrl: ({ url = '/' }) => url.replace(/^\/(images|cdn)(?=\/)/, ''),
  });
  server.setErrorHandler((error, _request, reply) => errorAnswer(error, reply));
  server.removeContentTypeParser('application/json');
  server.addContentTypeParser('application/json', { parseAs: 'string' }, (_request, text, done) => {
    try {
      done(null, text === '' ? undefined : JSON.parse(text as string));
    } catch {
      done(Object.assign(new Error('The body is not JSON'), { statusCode: 400 }));
    }
  });
  // An endpoint that takes a file reads it with `request.file()`.
  server.register(multipart);
  server.addContentTypeParser('*', { parseAs: 'buffer' }, (_request, content, done) => {
    done(null, content);
  });
  return server;
}

/** No other site may change something here, or lay its own page over one of these. */
function sitesKeepApart(server: FastifyInstance): void {
  server.addHook('onRequest', async (request, reply) => {
    reply.header('content-security-policy', "frame-ancestors 'self'");
    const isRead = request.method === 'GET' || request.method === 'HEAD';
    // A link on another site's page brings the visitor's session along, and some answers have effects.
    const canAct = !isRead || (API_PATH.test(request.url) && sessionCookieRead(request));
    if (canAct && isForeign(request.raw)) fail(403, 'This page may not ask for that');
  });
}

/** Addresses of services, which never lead to the app; of "/auth" some do ("/auth/login"). */
const API_PATH =
  /^\/(v\d|api|auth\/cookie|chat|internal|fiat-service|crypto-card\/v\d|__control)\//;

/** Marks, for tests, the answers that no endpoint gave: a missing record is a 404 too. */
export const NO_ENDPOINT_HEADER = 'x-no-endpoint';

/** On a first visit, and when the exchange was started anew under a signed-in browser. */
function shouldSignIn(request: FastifyRequest, { sessions }: Exchange): boolean {
  const id = sessionCookieRead(request);
  return id ? sessions.isForgotten(id) : !cookieRead(request, 'kx_visited');
}

/**
 * An installed app opens from the phone, without asking for a page: when the exchange was started
 * anew, the demo account's session begins with the request for the settings.
 */
function demoSignIn(server: FastifyInstance, exchange: Exchange): void {
  server.addHook('onRequest', async (request, reply) => {
    const id = request.url === '/v2/settings' && sessionCookieRead(request);
    if (!id || !exchange.sessions.isForgotten(id)) return;
    sessionOpen({ request, reply }, exchange, exchange.demo.main);
    // This request belongs to the session already.
    request.headers.cookie = `${reply.getHeader('set-cookie')}; ${request.headers.cookie}`;
  });
}

/** Every path that no endpoint answers belongs to the app, which has its own routes. */
function appServe(server: FastifyInstance, exchange: Exchange, options: ExchangeOptions): void {
  const files = options.dist ? new AppFiles(options.dist) : null;
  server.setNotFoundHandler(async (request, reply) => {
    if (options.isTest) reply.header(NO_ENDPOINT_HEADER, 'true');
    if (API_PATH.test(request.url)) return reply.status(404).send({ message: 'Not found' });
    if (webPageIsWanted(request)) return webPageSend(request, reply);
    const isPage = request.headers.accept?.includes('text/html') ?? false;
    if (options.isDemoSignedIn && isPage && shouldSignIn(request, exchange)) {
      sessionOpen({ request, reply }, exchange, exchange.demo.main);
      reply.header('set-cookie', 'kx_visited=1; Path=/; SameSite=Lax; Max-Age=31536000');
    }
    if (options.app) return appProxy(options.app, request, reply);
    if (files && ['GET', 'HEAD'].includes(request.method)) return files.send(request, reply);
    return reply.status(404).send({ message: 'Not found' });
  });
}

export async function exchangeStart(options: ExchangeOptions = {}): Promise<RunningExchange> {
  const demo = {
    email: options.demoEmail ?? DEMO_EMAIL,
    password: options.demoPassword ?? DEMO_PASSWORD,
  };
  const features = new Features();
  const exchange = exchangeMake(demo, features.seeds());
  exchange.isTest = options.isTest;
  exchange.stranger = options.stranger && new Stranger(options.stranger);
  const server = serverMake();
  sitesKeepApart(server);
  server.addHook('preValidation', async () => exchange.scheduler.run());
  if (exchange.stranger) answersEstrange(server, exchange.stranger);
  else answersKeep(server, exchange.clock);
  const faults = new Faults();
  const topics = new TopicTable();
  const sockets = new Sockets(server.server, exchange, topics, faults, options.app);
  if (options.isTest) {
    const log = new RequestLog();
    faultsApply(server, faults, log);
    const controlled = { dist: options.dist ?? 'dist', exchange, faults, log, sockets };
    controlRoutes(server, controlled, features.controls(exchange));
  }
  if (options.isDemoSignedIn) demoSignIn(server, exchange);
  features.routesAdd(routesMake(server, exchange), exchange, topics);
  appServe(server, exchange, options);
  const url = await server.listen({ port: options.port ?? 0, host: options.host ?? '127.0.0.1' });
  exchange.markets.open();
  const close = async () => {
    exchange.markets.close();
    sockets.close();
    await server.close();
  };
  return { url, exchange, demo, close };
}

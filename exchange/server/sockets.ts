import type { IncomingMessage, Server } from 'node:http';
import { connect } from 'node:net';
import type { Duplex } from 'node:stream';
import { type WebSocket, WebSocketServer } from 'ws';
import type { Exchange } from '../engine/Exchange';
import { removersJoin } from '../engine/signal';
import { CHAT_SOCKET_PATH, ChatConnection } from '../features/chat/ChatConnection';
import type { Faults } from './faults';
import { isForeign } from './origin';
import { sessionCookieRead } from './sessionCookie';
import { socketText } from './stranger';
import type { TopicTable } from './topics';
import { TradeConnection } from './tradeSocket';

const TRADE_SOCKET_PATH = '/socket/trade';
const EVENT_SOCKET_PATH = '/socket/events';

/** Bytes of a frame. Phones send short requests; the longest names every market. */
const LONGEST_FRAME = 256 * 1024;

/** What reads the frames of one connection; null where phones only listen. */
type Connection = { receive: (text: string) => void | Promise<void> } | null;

/** How often a phone hears that its line still works, though nothing happens. */
const ALIVE_EVERY = 20_000;

/** Sends the signed-in account's events to its phone. */
function eventsConnect(socket: WebSocket, request: IncomingMessage, exchange: Exchange): null {
  const session = exchange.sessions.find(sessionCookieRead(request));
  if (!session) {
    socket.close(4401, 'Unauthenticated');
    return null;
  }
  const alive = exchange.stranger
    ? undefined
    : setInterval(() => socket.send(JSON.stringify({ name: 'alive' })), ALIVE_EVERY);
  const forget = removersJoin([
    () => clearInterval(alive),
    exchange.events.listen(({ account, name, payload }) => {
      if (account === session.account)
        socket.send(socketText({ name, payload }, exchange.stranger));
    }),
    exchange.sessions.changed.listen((changed) => {
      if (changed === session) socket.close(4001, 'Session changed');
    }),
  ]);
  socket.on('close', forget);
  return null;
}

/** Hands a connection over to another server. */
export function socketPass(
  address: string,
  request: IncomingMessage,
  socket: Duplex,
  head: Buffer,
): void {
  const { hostname, port } = new URL(address);
  const upstream = connect(Number(port || 80), hostname, () => {
    const headers = request.rawHeaders.reduce(
      (text, value, index) => text + value + (index % 2 === 0 ? ': ' : '\r\n'),
      '',
    );
    upstream.write(`${request.method} ${request.url} HTTP/1.1\r\n${headers}\r\n`);
    upstream.write(head);
    upstream.pipe(socket).pipe(upstream);
  });
  upstream.on('error', () => socket.destroy());
  socket.on('close', () => upstream.destroy());
}

/** Whatever a client sends costs its own connection, at most: the others' money lives here too. */
function connectionGuard(socket: WebSocket, connection: Connection): void {
  // The connection of a frame that can't be read closes by itself; an error that nobody hears would
  // end the process.
  socket.on('error', () => {});
  socket.on('message', async (data) => {
    try {
      await connection?.receive(String(data));
    } catch (error) {
      console.error('A frame that could not be handled:', error);
      socket.close(1011, 'Internal error');
    }
  });
}

function serverMake(connect: (socket: WebSocket, request: IncomingMessage) => Connection) {
  const server = new WebSocketServer({ noServer: true, maxPayload: LONGEST_FRAME });
  server.on('connection', (socket, request) => connectionGuard(socket, connect(socket, request)));
  return server;
}

/** Takes the websockets of an HTTP server. */
export class Sockets {
  /** Connections to the development server. */
  private readonly piped = new Set<Duplex>();
  private readonly servers: Map<string, WebSocketServer>;

  constructor(
    http: Server,
    exchange: Exchange,
    topics: TopicTable,
    faults: Faults,
    app: string | undefined,
  ) {
    this.servers = new Map([
      [
        TRADE_SOCKET_PATH,
        serverMake((socket) => new TradeConnection(socket, topics, faults, exchange)),
      ],
      [
        EVENT_SOCKET_PATH,
        serverMake((socket, request) => eventsConnect(socket, request, exchange)),
      ],
      [CHAT_SOCKET_PATH, serverMake((socket) => new ChatConnection(socket, exchange))],
    ]);
    http.on('upgrade', async (request, socket, head) => {
      socket.on('error', () => socket.destroy());
      const path = (request.url ?? '').split('?')[0]!;
      const server = this.servers.get(path);
      if (isForeign(request)) {
        socket.end('HTTP/1.1 403 Forbidden\r\nConnection: close\r\n\r\n');
        return;
      }
      const fault = server && (await faults.take(path));
      if (server && !fault?.status && !fault?.isSilent) {
        server.handleUpgrade(request, socket, head, (opened) =>
          server.emit('connection', opened, request),
        );
      } else if (!server && app) {
        this.piped.add(socket);
        socket.on('close', () => this.piped.delete(socket));
        // It refreshes the app through them.
        socketPass(app, request, socket, head);
      } else {
        socket.destroy();
      }
    });
  }

  /** Ends everything, for good. */
  close(): void {
    this.drop();
    for (const socket of this.piped) socket.destroy();
  }

  /** Sends an update to every phone on the trade socket, whether or not it asked for such. */
  push(method: string, params: unknown): void {
    for (const socket of this.servers.get(TRADE_SOCKET_PATH)!.clients) {
      socket.send(JSON.stringify({ method, params, id: null }));
    }
  }

  /** Cuts the connections of a path, or all, as a lost network does. */
  drop(path?: string): void {
    const sockets = [...this.servers]
      .filter(([each]) => !path || each === path)
      .flatMap(([, server]) => [...server.clients]);
    for (const socket of sockets) socket.terminate();
  }
}

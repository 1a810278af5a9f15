import type { IncomingMessage, Server } from 'node:http';
import { connect } from 'node:net';
import type { Duplex } from 'node:stream';
import { type WebSocket, WebSocketServer } from 'ws';
import type { Exchange } from '../engine/Exchange';
import { removersJoin } from '../engine/signal';
import { CHAT_SOCKET_PATH, ChatConnection } from '../features/chat/ChatConnection';
import type { Faults } from './faults';
import { sessionCookieRead } from './sessionCookie';
import type { TopicTable } from './topics';
import { TradeConnection } from './tradeSocket';

const TRADE_SOCKET_PATH = '/socket/trade';
const EVENT_SOCKET_PATH = '/socket/events';

/** Sends the signed-in account's events to its phone. */
function eventsConnect(socket: WebSocket, request: IncomingMessage, exchange: Exchange): void {
  const session = exchange.sessions.find(sessionCookieRead(request));
  if (!session) {
    socket.close(4401, 'Unauthenticated');
    return;
  }
  const forget = removersJoin([
    exchange.events.listen(({ account, name, payload }) => {
      if (account === session.account) socket.send(JSON.stringify({ name, payload }));
    }),
    exchange.sessions.changed.listen((changed) => {
      if (changed === session) socket.close(4001, 'Session changed');
    }),
  ]);
  socket.on('close', forget);
}

/** Hands a connection over to the development server, which refreshes the app through it. */
function pipeToApp(app: string, request: IncomingMessage, socket: Duplex, head: Buffer): void {
  const { hostname, port } = new URL(app);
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

/** Takes the websockets of an HTTP server. */
export class Sockets {
  /** Connections to the development server. */
  private readonly piped = new Set<Duplex>();
  private readonly servers = {
    [TRADE_SOCKET_PATH]: new WebSocketServer({ noServer: true }),
    [EVENT_SOCKET_PATH]: new WebSocketServer({ noServer: true }),
    [CHAT_SOCKET_PATH]: new WebSocketServer({ noServer: true }),
  };

  constructor(
    http: Server,
    exchange: Exchange,
    topics: TopicTable,
    faults: Faults,
    app: string | undefined,
  ) {
    this.servers[TRADE_SOCKET_PATH].on('connection', (socket) => {
      new TradeConnection(socket, topics, faults, exchange.sessions);
    });
    this.servers[EVENT_SOCKET_PATH].on('connection', (socket, request) =>
      eventsConnect(socket, request, exchange),
    );
    this.servers[CHAT_SOCKET_PATH].on('connection', (socket) => {
      new ChatConnection(socket, exchange);
    });
    http.on('upgrade', async (request, socket, head) => {
      socket.on('error', () => socket.destroy());
      const path = (request.url ?? '').split('?')[0]!;
      const server = this.servers[path as keyof typeof this.servers];
      const fault = server && (await faults.take(path));
      if (server && !fault?.status && !fault?.isSilent) {
        server.handleUpgrade(request, socket, head, (opened) =>
          server.emit('connection', opened, request),
        );
      } else if (!server && app) {
        this.piped.add(socket);
        socket.on('close', () => this.piped.delete(socket));
        pipeToApp(app, request, socket, head);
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
    for (const socket of this.servers[TRADE_SOCKET_PATH].clients) {
      socket.send(JSON.stringify({ method, params, id: null }));
    }
  }

  /** Cuts the connections of a path, or all, as a lost network does. */
  drop(path?: string): void {
    const sockets = Object.entries(this.servers)
      .filter(([each]) => !path || each === path)
      .flatMap(([, server]) => [...server.clients]);
    for (const socket of sockets) socket.terminate();
  }
}

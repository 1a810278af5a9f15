import { createServer, request as httpRequest } from 'node:http';
import type { AddressInfo, Socket } from 'node:net';
import { pipeline } from 'node:stream';
import { socketPass } from '../../exchange/server/sockets';
import type { Session } from './session';

export type BrokenLine = Awaited<ReturnType<typeof brokenLineOpen>>;

/**
 * A line between phones and the exchange that can break: a request arrives and is carried out, and then
 * the connection ends without a word. The browser sends it again by itself, an order too, when the
 * connection was in use before. Neither `page.route` nor the exchange's own faults show that.
 */
export async function brokenLineOpen({ exchange, ...others }: Session) {
  const connections = new Set<Socket>();
  const isWell = () => false;
  /** Whether the answer to "POST /v2/…" is lost. */
  let isLost: (request: string) => boolean = isWell;
  let isCutOff = false;

  const server = createServer((request, answer) => {
    const { headers, method, socket, url } = request;
    const isCut = isLost(`${method} ${url}`);
    const forward = httpRequest(exchange.url + url, { agent: false, headers, method }, (given) => {
      if (isCut) return given.resume().on('end', () => socket.destroy());
      answer.writeHead(given.statusCode!, given.headers);
      return pipeline(given, answer, () => {});
    });
    pipeline(request, forward, (error) => error && socket.destroy());
  });
  server.keepAliveTimeout = 60_000;
  server.on('connection', (socket) => {
    if (isCutOff) return socket.destroy();
    connections.add(socket);
    socket.on('close', () => connections.delete(socket));
  });
  server.on('upgrade', (request, socket, head) =>
    socketPass(
      exchange.url,
      request,
      socket.on('error', () => socket.destroy()),
      head,
    ),
  );
  const connectionsEnd = () => {
    for (const connection of connections) connection.destroy();
  };
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const url = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;

  return {
    /** Opens phones on this line. */
    session: { ...others, exchange: { ...exchange, url } },
    /** Loses the next answers to requests such as "POST /v2/…". Gives the list of those, which grows. */
    lose: (requests: RegExp, { after = 0, times = 1 } = {}): string[] => {
      const lost: string[] = [];
      let met = 0;
      isLost = (request) => {
        if (lost.length === times || !requests.test(request) || ++met <= after) return false;
        return lost.push(request) > 0;
      };
      return lost;
    },
    /** Lets nothing through any more, neither requests nor sockets. */
    cut: () => {
      isCutOff = true;
      connectionsEnd();
    },
    mend: () => {
      isCutOff = false;
      isLost = isWell;
    },
    close: () => {
      connectionsEnd();
      server.close();
    },
  };
}

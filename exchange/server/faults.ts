import { setTimeout as wait } from 'node:timers/promises';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { RequestLog } from './requestLog';

/** What a test wants the next matching requests to meet. */
export type Fault = {
  /** Path of the endpoint, or method on the trade socket. A final "*" stands for any rest. */
  path: string;
  /** HTTP method; any when absent. */
  method?: string;
  /** How many requests it meets; 0 means every one until a reset. */
  times: number;
  /** How many matching requests go through before. */
  after?: number;
  /** Milliseconds before the answer. */
  delay?: number;
  /** Answers with this instead; without a status the request goes on as usual. */
  status?: number;
  body?: unknown;
  headers?: Record<string, string>;
  /** On the trade socket: the error to answer with. */
  error?: { code: number; message: string };
  /** Never answers. */
  isSilent?: boolean;
  /**
   * HTTP only: the endpoint does its work, but its answer never arrives. The connection breaks, or
   * `status` or `isSilent` say what happens instead.
   */
  isAnswerLost?: boolean;
};

function pathMatches(pattern: string, path: string): boolean {
  return pattern.endsWith('*') ? path.startsWith(pattern.slice(0, -1)) : path === pattern;
}

export class Faults {
  private faults: Fault[] = [];

  add(fault: Fault): void {
    this.faults.push(fault);
  }

  clear(): void {
    this.faults = [];
  }

  /** The fault that a request meets, once its delay is over. */
  async take(path: string, method?: string): Promise<Fault | undefined> {
    const fault = this.faults.find(
      (each) => pathMatches(each.path, path) && (!each.method || each.method === method),
    );
    if (fault?.after) {
      fault.after -= 1;
      return undefined;
    }
    if (fault && fault.times > 0) {
      fault.times -= 1;
      if (fault.times === 0) this.faults.splice(this.faults.indexOf(fault), 1);
    }
    if (fault?.delay) await wait(fault.delay);
    return fault;
  }
}

/** Lets tests meddle with answers and read what was asked. */
export function faultsApply(server: FastifyInstance, faults: Faults, log: RequestLog): void {
  const losses = new WeakMap<FastifyRequest, Fault>();

  server.addHook('preHandler', async (request, reply) => {
    const path = request.url.split('?')[0]!;
    if (path.startsWith('/__control/')) return;
    const fault = await faults.take(path, request.method);
    if (fault?.isAnswerLost) {
      losses.set(request, fault);
    } else if (fault?.isSilent) {
      reply.hijack();
    } else if (fault?.status) {
      return reply
        .status(fault.status)
        .headers(fault.headers ?? {})
        .send(fault.body ?? {});
    }
  });

  server.addHook('onSend', (request, reply, payload, done) => {
    const fault = losses.get(request);
    if (!fault) return done(null, payload);
    if (fault.status) {
      reply.status(fault.status).headers(fault.headers ?? {});
      return done(null, JSON.stringify(fault.body ?? {}));
    }
    log.add(request, reply);
    // A browser repeats a request whose connection closes without a word, and would get its answer.
    if (!fault.isSilent) request.socket.end('The line went dead\r\n\r\n');
  });

  server.addHook('onResponse', async (request, reply) => {
    if (!request.url.startsWith('/__control/')) log.add(request, reply);
  });
}

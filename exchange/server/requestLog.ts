/*
 * Keeps a bounded list of handled requests in memory, with values replaced by '[hidden]' where
 * their field's name matches SECRET. Each entry passes through secretsHide as it is added, so
 * readers get the masked copy.
 */
import type { FastifyReply, FastifyRequest } from 'fastify';

type LoggedRequest = {
  at: number;
  method: string;
  path: string;
  query: unknown;
  headers: Record<string, unknown>;
  body: unknown;
  status: number;
};

const SIZE = 5000;
/**
 * Matches any part of a name in any case, so both accessToken and Set-Cookie are hidden.
 */
const SECRET = /password|secret|token|cookie|authorization|cardNumber|requisite|cvv/i;
/** Addresses whose query is somebody's personal data. */
const PERSONAL = /^\/provider\/leads\//;

function secretsHide(record: unknown): unknown {
  if (typeof record !== 'object' || record === null || Array.isArray(record)) return record;
  // Builds a new object, so the handler's own request keeps its values.
  return Object.fromEntries(
    Object.entries(record).map(([name, value]) => [name, SECRET.test(name) ? '[hidden]' : value]),
  );
}

/** The latest requests, for tests to look at. Secrets are left out. */
export class RequestLog {
  private list: LoggedRequest[] = [];

  add(request: FastifyRequest, reply: FastifyReply): void {
    // The status is read at this moment, so the call has to come after the reply's status is
    // settled.
    this.list.push({
      at: Date.now(),
      method: request.method,
      path: request.url.split('?')[0]!,
      query: PERSONAL.test(request.url) ? '[hidden]' : secretsHide(request.query),
      headers: secretsHide(request.headers) as Record<string, unknown>,
      body: secretsHide(request.body),
      status: reply.statusCode,
    });
    // Once 5000 entries are held, each new one pushes out the oldest.
    this.list = this.list.slice(-SIZE);
  }

  entries(path?: string): LoggedRequest[] {
    // Entries hold paths without a query, so a path given with one matches nothing.
    return path ? this.list.filter((entry) => entry.path === path) : this.list;
  }

  clear(): void {
    this.list = [];
  }
}

/*
 * Reads and writes the three cookies by which the exchange knows a browser: its session, a sign-in
 * still under way, and the device. All writes go through cookieWrite and so share the same
 * attributes, and a lifetime of 0 makes the browser drop the cookie.
 */
import { randomBytes } from 'node:crypto';
import type { IncomingMessage } from 'node:http';
import type { FastifyReply, FastifyRequest } from 'fastify';
import type { Session } from '../engine/sessions';

const SESSION = 'kx_session';
const SIGN_IN = 'kx_signin';
const DEVICE = 'kx_device';
/**
 * In seconds, as Max-Age wants: 365 days here and 30 days below.
 */
const YEAR = 31_536_000;
const MONTH = 2_592_000;

type Request = FastifyRequest | IncomingMessage;

export function cookieRead(request: Request, name: string) {
  const pairs = (request.headers.cookie ?? '').split(/;\s*/);
  // The equals sign is part of the match, so a longer name with the same beginning is not taken.
  // Only the name is cut off: 'kx_device=ab=c' gives 'ab=c'.
  return pairs.find((pair) => pair.startsWith(`${name}=`))?.slice(name.length + 1);
}

function cookieWrite(reply: FastifyReply, name: string, value: string, seconds: number): void {
  const cookie = `${name}=${value}; Path=/; HttpOnly; SameSite=Lax; Max-Age=${seconds}`;
  // Fastify adds up set-cookie headers instead of replacing them, so one reply can set the device
  // and the session together.
  reply.header('set-cookie', cookie);
}

export function sessionCookieRead(request: Request) {
  return cookieRead(request, SESSION);
}

export function sessionCookieWrite(reply: FastifyReply, session: Session): void {
  cookieWrite(reply, SESSION, session.id, MONTH);
}

export function sessionCookieClear(reply: FastifyReply): void {
  cookieWrite(reply, SESSION, '', 0);
}

/** A sign-in that something is still due for. */
export function signInCookieRead(request: Request) {
  return cookieRead(request, SIGN_IN);
}

export function signInCookieWrite(reply: FastifyReply, id: string): void {
  // A pending sign-in lasts 15 minutes in the browser; an empty id removes it.
  cookieWrite(reply, SIGN_IN, id, id ? 900 : 0);
}

/** Tells one device from another, for as long as it keeps its cookies. */
export function deviceRead(request: Request, reply: FastifyReply): string {
  const known = cookieRead(request, DEVICE);
  // A known device is not written again, so its year runs from the first visit.
  if (known) return known;
  const device = randomBytes(16).toString('hex');
  cookieWrite(reply, DEVICE, device, YEAR);
  return device;
}

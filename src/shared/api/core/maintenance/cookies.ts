import { cookieStoreRead, cookieStoreWrite } from '#/platform/cookieStore';
import { envServer } from '#/shared/env/utils/envServer';
import { durationFromLiteral, durationToSeconds } from '#/shared/time/duration';
import { TimeUnit } from '#/shared/time/TimeUnit';
import { apiSession } from '../session/apiSession';
import type { ApiSession } from '../session/apiSessionTypes';

// Keeps the cookies of the exchange's web site in step with the app, so that its pages open inside
// the app in the same language and looks.

type Cookie = { name: string; value: string; expires: Date };

const COOKIE_USER = 'user';
const COOKIE_LANGUAGE = 'kxLang';
const COOKIE_THEME = 'kxAppTheme';
const COOKIE_APP_MODE = 'kxAppMode';

const PREFERENCE_LIFETIME = durationToSeconds(durationFromLiteral(365, TimeUnit.Day));

function write(name: string, value: string, lifetime: string): void {
  const { frontend } = envServer();
  const secure = frontend.startsWith('https:') ? '; Secure' : '';
  const pair = `${name}=${encodeURIComponent(value)}`;
  cookieStoreWrite(frontend, `${pair}; ${lifetime}; path=/; SameSite=Lax${secure}`);
}

function preferenceWrite(name: string, value: string): void {
  write(name, value, `Max-Age=${PREFERENCE_LIFETIME}`);
}

function remove(name: string): void {
  write(name, '', 'Max-Age=0');
}

/** Nobody's name stays behind from a session that ended while the app wasn't running. */
export function cookiesNotifyAppStart(): void {
  if (!apiSession()) remove(COOKIE_USER);
}

export function cookiesNotifyLanguageChanged(language: string): void {
  preferenceWrite(COOKIE_LANGUAGE, language);
}

export function cookiesNotifyThemeChanged(theme: 'dark' | 'light'): void {
  preferenceWrite(COOKIE_THEME, theme);
}

export function cookiesNotifyAppModeChanged(mode: string): void {
  preferenceWrite(COOKIE_APP_MODE, mode);
}

export function cookiesNotifySessionResume({ externalId }: ApiSession): void {
  preferenceWrite(COOKIE_USER, externalId);
}

export function cookiesNotifyLogOut(): void {
  remove(COOKIE_USER);
}

export async function cookiesGetByName(name: string): Promise<{ value: string } | undefined> {
  const start = `${name}=`;
  const cookies = cookieStoreRead(envServer().frontend).split('; ');
  const value = cookies.find((it) => it.startsWith(start))?.slice(start.length);
  return value === undefined ? undefined : { value: decodeURIComponent(value) };
}

export async function cookiesSet({ name, value, expires }: Cookie): Promise<void> {
  write(name, value, `Expires=${expires.toUTCString()}`);
}

export async function cookiesClear(names: readonly string[]): Promise<void> {
  names.forEach(remove);
}

// Not used yet: for requests that the browser doesn't give its cookies to.
/** The value of a "Cookie" request header for that address. */
export async function cookiesHeaderForUrl(address: string): Promise<string> {
  return cookieStoreRead(address);
}

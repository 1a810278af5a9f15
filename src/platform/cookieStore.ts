// The cookies that requests and web pages inside the app share. A browser lets the app reach only
// those of its own host, and never the session's.

function isReachable(address: string): boolean {
  return new URL(address).hostname === window.location.hostname;
}

// Where the user forbids them, some browsers throw.

function cookieWrite(cookie: string): void {
  try {
    // biome-ignore lint/suspicious/noDocumentCookie: the asynchronous interface isn't everywhere
    document.cookie = cookie;
  } catch {}
}

function cookiesRead(): string {
  try {
    return document.cookie;
  } catch {
    return '';
  }
}

/** Stores a cookie from the value of a "Set-Cookie" header. */
export function cookieStoreWrite(address: string, header: string): void {
  if (!isReachable(address)) return;
  // A page's scripts can't write what they couldn't read.
  cookieWrite(header.replace(/; HttpOnly\b/i, ''));
}

/** Whether the browser takes cookies at all. Its own word for it is yes even while it blocks them. */
export function cookieStoreIsOpen(): boolean {
  const name = 'cookiesTried';
  cookieWrite(`${name}=1; path=/`);
  const isOpen = cookiesRead().includes(name);
  cookieWrite(`${name}=; Max-Age=0; path=/`);
  return isOpen;
}

/** The value of a "Cookie" header: "name=value; name=value". */
export function cookieStoreRead(address: string): string {
  return isReachable(address) ? cookiesRead() : '';
}

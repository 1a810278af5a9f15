// The cookies that requests and web pages inside the app share. A browser lets the app reach only
// those of its own host, and never the session's.

function isReachable(address: string): boolean {
  return new URL(address).hostname === window.location.hostname;
}

/** Stores a cookie from the value of a "Set-Cookie" header. */
export function cookieStoreWrite(address: string, header: string): void {
  if (!isReachable(address)) return;
  // A page's scripts can't write what they couldn't read.
  // biome-ignore lint/suspicious/noDocumentCookie: the asynchronous interface isn't everywhere
  document.cookie = header.replace(/; HttpOnly\b/i, '');
}

/** The value of a "Cookie" header: "name=value; name=value". */
export function cookieStoreRead(address: string): string {
  return isReachable(address) ? document.cookie : '';
}

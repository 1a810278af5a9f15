/**
 * Hears when the user lets the page use something, or no longer does. They may do so beside the
 * page, which stays in front meanwhile. Returns the function that ends the subscription.
 */
export function permissionListen(name: 'camera' | 'notifications', listener: () => void) {
  const end = new AbortController();
  const listen = async () => {
    const status = await navigator.permissions.query({ name });
    status.addEventListener('change', listener, { signal: end.signal });
  };
  // Some browsers don't tell.
  listen().catch(() => {});
  return () => end.abort();
}

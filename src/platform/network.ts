/** Whether the phone has a network at all; the exchange may still be out of reach. */
export function networkIsReachable(): boolean {
  return navigator.onLine;
}

/** Returns the function that ends the subscription. */
export function networkSubscribe(listener: (isReachable: boolean) => void): () => void {
  const onChange = () => listener(networkIsReachable());
  window.addEventListener('online', onChange);
  window.addEventListener('offline', onChange);
  return () => {
    window.removeEventListener('online', onChange);
    window.removeEventListener('offline', onChange);
  };
}

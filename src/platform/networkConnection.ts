import { networkIsReachable, networkSubscribe } from './network';

export type NetworkConnection = {
  isConnected: boolean | null;
  /** Null until the platform knows; browsers never tell. */
  isInternetReachable: boolean | null;
  /** "wifi", "cellular" …; "unknown" where the browser doesn't tell. */
  type: string;
};

type Information = EventTarget & { type?: string };

/** Tells the connection now and after every change. Returns the way to stop. */
export function networkConnectionListen(
  listener: (connection: NetworkConnection) => void,
): () => void {
  const information = (navigator as Navigator & { connection?: Information }).connection;
  const tell = () =>
    listener({
      isConnected: networkIsReachable(),
      isInternetReachable: null,
      type: information?.type ?? 'unknown',
    });
  const unsubscribe = networkSubscribe(tell);
  information?.addEventListener('change', tell);
  tell();
  return () => {
    unsubscribe();
    information?.removeEventListener('change', tell);
  };
}

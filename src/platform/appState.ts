/** Whether the app is in front and in use. */
export type AppStateStatus = 'active' | 'background';

export function appStateGet(): AppStateStatus {
  return document.visibilityState === 'hidden' ? 'background' : 'active';
}

/** Returns the function that ends the subscription. */
export function appStateSubscribe(listener: (status: AppStateStatus) => void): () => void {
  const onChange = () => listener(appStateGet());
  document.addEventListener('visibilitychange', onChange);
  return () => document.removeEventListener('visibilitychange', onChange);
}

import type { SocketListener } from '../socket/SocketListener';
import type { SocketSubscription } from '../socket/SocketSubscription';
import type { BackSocket } from './BackSocket';

let installed: BackSocket | undefined;

function socketBack(): BackSocket {
  if (!installed) throw new Error('Tried to use back socket before initialization');
  return installed;
}

/** Installs the event socket in place of an earlier one. */
export function socketBackInit(factory: () => BackSocket): void {
  installed?.connectionForbid();
  installed = undefined;
  installed = factory();
}

/** Attaches a listener to an event; returns what detaches it. */
export function socketBackSubscribe<Listener extends SocketListener>(
  subscription: SocketSubscription<Listener>,
  listener: NoInfer<Listener>,
): () => void {
  return socketBack().subscribe(subscription, listener);
}

export async function socketBackConnectionAllow(): Promise<void> {
  await socketBack().connectionAllow();
}

export function socketBackConnectionForbid(): void {
  socketBack().connectionForbid();
}

/** Replaces the connection, where one is allowed. */
export function socketBackConnectionRenew(): void {
  socketBack().connectionRenew();
}

export function socketBackCommitAllow(): void {
  socketBack().commitAllow();
}

export function socketBackCommitForbid(): void {
  socketBack().commitForbid();
}

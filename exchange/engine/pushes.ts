import { randomBytes } from 'node:crypto';
import type { Session } from './sessions';

export type PushMessage = {
  data?: Record<string, string>;
  notification?: Record<string, unknown>;
};

type Device = {
  topics: Set<string>;
  session: Session | null;
  send: ((message: PushMessage) => void) | null;
  /** What arrived while the phone was out of reach. */
  waiting: PushMessage[];
};

const WAITING_MOST = 50;

/** The push service: phones, the topics they follow, and the way to each. */
export class Pushes {
  private readonly devices = new Map<string, Device>();

  register(token = randomBytes(24).toString('base64url')): string {
    this.device(token);
    return token;
  }

  forget(token: string): void {
    this.devices.delete(token);
  }

  topicSet(token: string, topic: string, isFollowed: boolean): void {
    this.device(token).topics[isFollowed ? 'add' : 'delete'](topic);
  }

  /** Remembers who uses the phone. */
  sessionSet(token: string, session: Session | null): void {
    this.device(token).session = session;
  }

  /** Opens the way to a phone and returns what closes it. */
  connect(token: string, send: (message: PushMessage) => void): () => void {
    const device = this.device(token);
    device.send = send;
    for (const message of device.waiting.splice(0)) send(message);
    return () => {
      if (device.send === send) device.send = null;
    };
  }

  /** Sends to every phone, or to those of a token, a topic or a session. */
  send(message: PushMessage, to: { token?: string; topic?: string; session?: Session } = {}): void {
    for (const [token, device] of this.devices) {
      const isMeant =
        (to.token === undefined || token === to.token) &&
        (to.topic === undefined || device.topics.has(to.topic)) &&
        (to.session === undefined || device.session === to.session);
      if (isMeant && device.send) {
        device.send(message);
      } else if (isMeant) {
        device.waiting = [...device.waiting, message].slice(-WAITING_MOST);
      }
    }
  }

  topics(): Record<string, string[]> {
    return Object.fromEntries([...this.devices].map(([token, { topics }]) => [token, [...topics]]));
  }

  /** Tokens outlive a restart of the exchange, so an unknown one is a known phone's. */
  private device(token: string): Device {
    const known = this.devices.get(token);
    const device = known ?? { topics: new Set(), session: null, send: null, waiting: [] };
    this.devices.set(token, device);
    return device;
  }
}

import { randomBytes } from 'node:crypto';
import type { Clock } from './clock';

/** Unguessable texts that stand for something for a while. */
export class Tickets<T> {
  private readonly tickets = new Map<string, { value: T; expiresAt: number }>();

  constructor(
    private readonly clock: Clock,
    private readonly lifetime: number,
  ) {}

  make(value: T, name = randomBytes(24).toString('base64url')): string {
    const now = this.clock.now();
    for (const [old, { expiresAt }] of this.tickets) {
      if (expiresAt <= now) this.tickets.delete(old);
    }
    this.tickets.set(name, { value, expiresAt: now + this.lifetime });
    return name;
  }

  find(name: unknown): T | undefined {
    const ticket = typeof name === 'string' ? this.tickets.get(name) : undefined;
    return ticket && ticket.expiresAt > this.clock.now() ? ticket.value : undefined;
  }

  /** Finds it for the last time. */
  take(name: unknown): T | undefined {
    const value = this.find(name);
    this.tickets.delete(String(name));
    return value;
  }

  /** Voids all that stand for such a value. */
  drop(isMeant: (value: T) => boolean): void {
    for (const [name, { value }] of this.tickets) if (isMeant(value)) this.tickets.delete(name);
  }
}

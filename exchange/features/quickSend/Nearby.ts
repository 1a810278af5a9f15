import type { QuickTransferShakeUser } from '#/features/quickTransfer/core/quickTransferRecords';
import type { Account } from '../../engine/accounts';
import { SECOND } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { failField } from '../../engine/fail';
import { Contacts, colorOf } from './Contacts';

/** In metres. */
const REACH = 100;
/** Distances are told in steps of so many metres. */
const GRAIN = 10;
const EARTH_RADIUS = 6_371_000;
export const PRESENCE_TIME = 30 * SECOND;

type Place = { lat: number; long: number };

function degreesRead(field: string, value: unknown, most: number): number {
  const isRight = /^-?\d+(\.\d+)?$/.test(String(value)) && Math.abs(Number(value)) <= most;
  return isRight ? Number(value) : failField(field, 'Not a position');
}

/** To some ten metres: whoever asks from many places learns no more than that. */
const coarse = (degrees: number) => Math.round(degrees * 10_000) / 10_000;

function distanceBetween(a: Place, b: Place): number {
  const radians = (degrees: number) => (degrees * Math.PI) / 180;
  const haversine = (degrees: number) => Math.sin(radians(degrees) / 2) ** 2;
  const narrowing = Math.cos(radians(a.lat)) * Math.cos(radians(b.lat));
  const share = haversine(b.lat - a.lat) + narrowing * haversine(b.long - a.long);
  return 2 * EARTH_RADIUS * Math.asin(Math.sqrt(share));
}

/** Who is looking for somebody to pay, and where. Nobody is ever told another's position. */
export class Nearby {
  /** Those who stand beside whoever asks, so that one phone is enough to try it; with their distance. */
  readonly bystanders = new Map<Account, number>();
  private readonly places = new Map<Account, Place & { heardAt: number }>();

  constructor(private readonly exchange: Exchange) {}

  hear(account: Account, { lat, long }: Record<string, unknown>): void {
    this.places.set(account, {
      lat: coarse(degreesRead('lat', lat, 90)),
      long: coarse(degreesRead('long', long, 180)),
      heardAt: this.exchange.clock.now(),
    });
  }

  /** Tells those around a newcomer at once. */
  announce(account: Account): void {
    for (const other of this.distancesFrom(account).keys()) {
      const payload = { users: this.around(other) };
      this.exchange.events.emit({ account: other, name: 'quickSendNearby', payload });
    }
  }

  /** The nearest first. */
  around(account: Account): QuickTransferShakeUser[] {
    const { isTest, product } = this.exchange;
    const contacts = product(Contacts);
    return [...new Map([...(isTest ? [] : this.bystanders), ...this.distancesFrom(account)])]
      .filter(([other]) => contacts.isReachable(account, other))
      .filter(([other]) => !contacts.isBlockedEitherWay(account, other))
      .sort(([, a], [, b]) => a - b)
      .map(([other, distance]) => {
        const chat = contacts.between(account, other);
        return {
          userId: other.externalId,
          userName: other.nickname,
          chatId: chat?.id,
          chatName: chat?.chatName,
          color: chat?.color ?? colorOf(other),
          distance: Math.ceil(distance / GRAIN) * GRAIN,
        };
      });
  }

  private distancesFrom(account: Account): Map<Account, number> {
    const since = this.exchange.clock.now() - PRESENCE_TIME;
    const here = this.places.get(account);
    const distances = new Map<Account, number>();
    for (const [other, there] of this.places) {
      const distance = here ? distanceBetween(here, there) : Number.POSITIVE_INFINITY;
      if (there.heardAt < since) this.places.delete(other);
      else if (other !== account && distance <= REACH) distances.set(other, distance);
    }
    return distances;
  }
}

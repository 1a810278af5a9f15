import { Secret, TOTP } from 'otpauth';
import type { TotpSetup } from '#/features/twoFa/core/api/twoFaContract';
import type { Account } from './accounts';
import type { Clock } from './clock';

const PERIOD = 30;

type Totp = {
  generator: TOTP;
  /** The latest period whose code was used: each counts once. */
  usedPeriod: number;
};

function generatorMake(account: Account, secret: Secret): TOTP {
  return new TOTP({ issuer: 'Korvex', label: account.email, secret, period: PERIOD });
}

/** The authenticator apps of the exchange's users. */
export class Totps {
  private readonly totps = new Map<Account, Totp>();
  /** Shown to the user but not proven yet. */
  private readonly offered = new Map<Account, TOTP>();

  constructor(private readonly clock: Clock) {}

  has(account: Account): boolean {
    return this.totps.has(account);
  }

  users(): Account[] {
    return [...this.totps.keys()];
  }

  /** A new secret, in force once `accept` has seen a code of it. */
  offer(account: Account): TotpSetup {
    const generator = generatorMake(account, new Secret());
    this.offered.set(account, generator);
    return { secret: generator.secret.base32, url: generator.toString() };
  }

  accept(account: Account, code: unknown): boolean {
    const generator = this.offered.get(account);
    const totp = generator && { generator, usedPeriod: 0 };
    if (!totp || !this.spend(totp, code)) return false;
    this.offered.delete(account);
    this.totps.set(account, totp);
    return true;
  }

  /** Whether the code is right, and wasn't used before. */
  use(account: Account, code: unknown): boolean {
    const totp = this.totps.get(account);
    return totp !== undefined && this.spend(totp, code);
  }

  remove(account: Account): void {
    this.totps.delete(account);
  }

  /** Gives an account a secret that is known beforehand. */
  set(account: Account, secret: string): void {
    const generator = generatorMake(account, Secret.fromBase32(secret));
    this.totps.set(account, { generator, usedPeriod: 0 });
  }

  /** What the user's authenticator app shows, or is about to show when that was used already. */
  code(account: Account): string | undefined {
    const totp = this.totps.get(account);
    const period = Math.max(this.period(), (totp?.usedPeriod ?? 0) + 1);
    return totp?.generator.generate({ timestamp: period * PERIOD * 1000 });
  }

  private period(): number {
    return Math.floor(this.clock.seconds() / PERIOD);
  }

  private spend(totp: Totp, code: unknown): boolean {
    const delta = totp.generator.validate({
      token: String(code),
      timestamp: this.clock.now(),
      window: 1,
    });
    const period = this.period() + (delta ?? 0);
    if (delta === null || period <= totp.usedPeriod) return false;
    totp.usedPeriod = period;
    return true;
  }
}

import { randomInt } from 'node:crypto';
import type { Clock } from './clock';
import type { Letter, Mailbox } from './mailbox';

const LIFETIME = 15 * 60_000;
const ATTEMPTS_MOST = 5;

type Code = {
  value: string;
  expiresAt: number;
  attemptsLeft: number;
};

/** Six-digit codes that prove that somebody reads an e-mail. Each serves one purpose, once. */
export class EmailCodes {
  private readonly codes = new Map<string, Code>();

  constructor(
    private readonly clock: Clock,
    private readonly mailbox: Mailbox,
  ) {}

  /** Takes the place of an earlier code for the same purpose. */
  send(purpose: string, letter: Omit<Letter, 'code'>): void {
    const value = String(randomInt(1_000_000)).padStart(6, '0');
    const expiresAt = this.clock.now() + LIFETIME;
    this.codes.set(purpose, { value, expiresAt, attemptsLeft: ATTEMPTS_MOST });
    this.mailbox.send({ ...letter, code: value });
  }

  /** Whether the code is right. One that is guessed at too often is no longer; no code is no guess. */
  isRight(purpose: string, value: unknown): boolean {
    const code = this.codes.get(purpose);
    if (!value || !code || code.attemptsLeft === 0 || code.expiresAt <= this.clock.now())
      return false;
    code.attemptsLeft -= 1;
    return code.value === value;
  }

  /** Whether the code is right, for the last time. */
  use(purpose: string, value: unknown): boolean {
    const isRight = this.isRight(purpose, value);
    if (isRight) this.drop(purpose);
    return isRight;
  }

  drop(purpose: string): void {
    this.codes.delete(purpose);
  }
}

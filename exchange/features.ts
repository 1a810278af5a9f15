import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import type { ControlCalls } from './controlClient';
import type { Exchange } from './engine/Exchange';
import type { Seed } from './engine/seeding';
import type { Routes } from './server/routes';
import type { Topics } from './server/topics';

const FOLDER = join(__dirname, 'features');

/**
 * What the products bring. Each function that a file under `features/` exports is found by the
 * end of its name:
 *
 * - `…Seed(exchange, seed)`: what there is to see from the start; these run first
 * - `…Routes(routes, exchange, topics)`: endpoints, on HTTP and on the trade socket
 * - `…Controls(exchange)`: the calls by which tests decide what happens next
 *
 * A product's state is a class, which everybody reaches with `exchange.product(TheClass)`.
 */
export class Features {
  /** What has failed to start. The other products work without it. */
  readonly broken: string[] = [];

  private readonly exports = readdirSync(FOLDER, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
    .sort()
    .flatMap((file) => this.attempt(file, () => Object.entries(require(join(FOLDER, file)))) ?? []);

  seeds(): Seed[] {
    return this.named<Seed>('Seed').map(
      ([name, seed]): Seed =>
        (_exchange, seeding) =>
          this.attempt(name, () => seeding.needs(seed)),
    );
  }

  routesAdd(...tools: [Routes, Exchange, Topics]): void {
    for (const [name, add] of this.named<(...given: typeof tools) => void>('Routes')) {
      this.attempt(name, () => add(...tools));
    }
  }

  controls(exchange: Exchange): ControlCalls[] {
    return this.named<(exchange: Exchange) => ControlCalls>('Controls').map(
      ([name, make]) => this.attempt(name, () => make(exchange)) ?? {},
    );
  }

  private named<Hook>(end: string): [name: string, hook: Hook][] {
    return this.exports.filter(
      (each): each is [string, Hook] => /^[a-z]/.test(each[0]) && each[0].endsWith(end),
    );
  }

  private attempt<Result>(name: string, act: () => Result): Result | undefined {
    try {
      return act();
    } catch (error) {
      this.broken.push(name);
      console.error(`${name} has failed to start:`, error);
    }
  }
}

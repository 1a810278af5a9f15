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
 * One that throws stops the start: half a seed would leave a ledger that doesn't add up.
 */
export class Features {
  private readonly exports = readdirSync(FOLDER, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
    .sort()
    .flatMap((file) => Object.entries(require(join(FOLDER, file))));

  seeds(): Seed[] {
    return this.named<Seed>('Seed');
  }

  routesAdd(...tools: [Routes, Exchange, Topics]): void {
    for (const add of this.named<(...given: typeof tools) => void>('Routes')) add(...tools);
  }

  controls(exchange: Exchange): ControlCalls[] {
    return this.named<(exchange: Exchange) => ControlCalls>('Controls').map((make) =>
      make(exchange),
    );
  }

  private named<Hook>(end: string): Hook[] {
    return this.exports
      .filter(([name]) => /^[a-z]/.test(name) && name.endsWith(end))
      .map(([, hook]) => hook as Hook);
  }
}

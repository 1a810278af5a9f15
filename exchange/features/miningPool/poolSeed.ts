/*
 * Fills the pool with a demo history and gives tests the controls to change it. The seed works
 * from the oldest moment to the newest: accounts and workers first, then blocks and failing rigs,
 * then links and referrals. The accounts start at a UTC midnight, so their history consists of
 * whole days up to today. The controls go through the same pool methods as the seed, and the type
 * declaration at the end makes them known to the control client.
 */
import { randomUUID } from 'node:crypto';
import type { Whose } from '../../controlClient';
import { DAY, HOUR } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import { noise } from '../../engine/market/noise';
import { SEED_TOTP_SECRET } from '../../engine/seed';
import type { Seeding } from '../../engine/seeding';
import { TERA } from './hashrates';
import { Pool, type PoolAccount } from './Pool';

const OUTSIDE_ADDRESS = 'bc1qw508d6qejxtdg4y5r3zarvary0c5xw7kv8f3t4';
const REFERRED = [
  'aurora',
  'basalt',
  'cobalt',
  'dynamo',
  'ember',
  'fjord',
  'granite',
  'helios',
  'indigo',
  'jasper',
  'kelvin',
  'lumen',
];

/**
 * Names count from one and are padded to two digits: index 0 is `rig01`, index 44 is `rig45`.
 */
const workerName = (index: number) => `rig${String(index + 1).padStart(2, '0')}`;

export function miningPoolSeed({ clock, demo, product, totps }: Exchange, seed: Seeding): void {
  const pool = product(Pool);
  const now = clock.now();
  const sinceMidnight = now % DAY;
  // `fields` comes after the default address, so a caller can replace it.
  const open = (name: string, workers: number, fields: Partial<PoolAccount>) => {
    const account = Object.assign(pool.create(demo.main, name), {
      address: OUTSIDE_ADDRESS,
      ...fields,
    });
    // The rates repeat as 140, 170, 200 and 230 TH/s, so the rigs do not all look alike.
    for (let index = 0; index < workers; index++)
      pool.workerSet(account, workerName(index), (140 + 30 * (index % 4)) * TERA, false);
    return account;
  };

  // Adding the time since midnight makes the start fall exactly on a day's boundary, 60 days
  // before today's.
  const farm = seed.ago(60 * DAY + sinceMidnight, () => {
    pool.open();
    const first = open('northfarm', 45, {
      alertPercent: 70,
      isFppsAllowed: true,
      note: 'Hall A',
      scheme: 'fpps',
    });
    open('garage', 6, {});
    return first;
  });

  // The BTC equals thirty days of pay for the four rigs below: 30 × 0.0005096 = 0.015288. Changing
  // their number, rate or days means changing this sum and the pool test that expects it.
  const miner = seed.account('miner', { main: { BTC: '0.015288', USDT: '100' } });
  totps.set(miner, SEED_TOTP_SECRET);
  seed.ago(30 * DAY + sinceMidnight, () => {
    const account = Object.assign(pool.create(miner, 'steadyfarm'), {
      isFppsAllowed: true,
      scheme: 'fpps',
    });
    for (let index = 0; index < 4; index++)
      pool.workerSet(account, workerName(index), 250 * TERA, true);
  });

  // Found and orphaned at one moment, so the history has a block that came to nothing.
  seed.ago(28 * HOUR, () => pool.blockEnd(pool.blockFind(), 'orphaned'));
  seed.ago(3 * HOUR, () => {
    pool.blockFind();
    // These rigs stop altogether: index 2 is `rig03`.
    for (const index of [2, 19, 31]) pool.workerSet(farm, workerName(index), 0, false);
    // 60 TH/s is well under the farm's 70 percent alert level: these rigs had 140 to 230, and even
    // 70 percent of 140 is 98.
    for (const index of [4, 11, 26, 38]) pool.workerSet(farm, workerName(index), 60 * TERA, false);
  });

  // Written straight into the map, past the checks of the link routes. The second link ended nine
  // days ago: its owner still sees it, but it no longer opens.
  for (const [name, endsAt] of [
    ['Technician', Number.POSITIVE_INFINITY],
    ['Audit', now - 9 * DAY],
  ] as const) {
    const id = randomUUID();
    pool.links.set(id, {
      id,
      name,
      accounts: pool.of(demo.main),
      permissions: ['dashboard', 'rewards', 'workers'],
      endsAt,
    });
  }
  for (const [index, name] of REFERRED.entries()) {
    // Cutting to a whole number before dividing keeps the sum to 8 places: 4321.7 becomes
    // 0.00004321.
    const earned = new Decimal(Math.floor(noise(3, index) * 9000)).div(1e8);
    // The first name came 300 days ago and the last 80, so the list runs from oldest to newest.
    // The referral routes reverse it and depend on that order.
    pool.referrals.push({
      id: randomUUID(),
      name,
      createdAt: now - (300 - 20 * index) * DAY,
      earned,
      referrer: demo.main,
    });
  }
}

/** `name` is the pool account's, by default the user's first; hashrates are in TH/s. */
export function miningPoolControls({ product }: Exchange) {
  const pool = product(Pool);
  type Named = { name?: string };
  const accountOf = ({ name }: Named, { account }: Whose) =>
    pool.get(account, name ?? pool.of(account)[0]?.name);
  return {
    'pool-workers': (
      { count = 1, hashrate = 200, ...named }: Named & { count?: number; hashrate?: number },
      whose: Whose,
    ) => {
      const account = accountOf(named, whose);
      // The number of workers is read again in each round, so every new rig takes the next free
      // number: after four rigs comes `rig05`.
      for (let added = 0; added < count; added++)
        pool.workerSet(
          account,
          workerName(account.workers.length),
          Math.round(hashrate * TERA),
          true,
        );
    },
    'pool-hashrate': (
      { hashrate, worker, ...named }: Named & { hashrate: number; worker: string },
      whose: Whose,
    ) => {
      const account = accountOf(named, whose);
      // `workerSet` adds a worker when the name is new, so a mistyped name would create a rig
      // instead of failing.
      if (!account.workers.some(({ name }) => name === worker)) fail(404, 'No such worker');
      pool.watching(account, () =>
        pool.workerSet(account, worker, Math.round(hashrate * TERA), true),
      );
    },
    'pool-block': () => ({ height: pool.blockFind().height }),
    'pool-orphan': ({ height }: { height: number }) =>
      pool.blockEnd(
        pool.blocks.find((each) => each.height === height) ?? fail(404, 'Unknown block'),
        'orphaned',
      ),
    'pool-fpps': (named: Named, whose: Whose) => {
      // Gives the permission alone; the account's scheme stays as it is.
      accountOf(named, whose).isFppsAllowed = true;
    },
  };
}

/**
 * Merges the names and arguments of these controls into the client's type, so a call with a wrong
 * field fails to compile.
 */
declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof miningPoolControls> {}
}

// What `npm run drill` runs once there is an app.
import { availableParallelism } from 'node:os';
import { sessionStart } from '../journeys/session';
import { roadDrill, roads } from './drill';
import type { Outcome, Way } from './press';

const WALKERS = Math.max(1, Math.floor(availableParallelism() / 3));

type Options = { gaps: string; slow: string } & Partial<
  Record<'bare' | 'foreign' | 'lost' | 'mute' | 'page' | 'refused' | 'switched', boolean>
>;

/** From `scripts/drill.mjs`. */
const { positionals, values }: { positionals: string[]; values: Options } = JSON.parse(
  process.argv[2]!,
);
/** Zero counts for none: `--gaps 0` only tells which roads can be walked. */
const numbers = (text: string) => text.split(',').map(Number).filter(Boolean);

/** All ways to press the buttons of a road that end like this when each is pressed once. */
function waysOf(expected: Outcome[]): Way[] {
  const requestsMost = Math.max(...expected.map(({ sent }) => sent.length));
  const losing = (line: Partial<Way>) =>
    Array.from({ length: requestsMost }, (_, index) => ({ slow: 1, loses: index + 1, ...line }));
  if (values.bare) return [{ slow: 1, isBare: true }];
  if (values.mute) return [{ slow: 1, isMute: true }, ...losing({ isMute: true, isDead: true })];
  if (values.page) return losing({ isPage: true });
  if (values.refused) return losing({ isRefused: true });
  if (values.switched) return [{ slow: 1, isSwitched: true }];
  if (values.lost) return [...losing({}), ...losing({ isDead: true })];
  return numbers(values.slow).flatMap((slow) => numbers(values.gaps).map((gap) => ({ gap, slow })));
}

async function main(): Promise<boolean> {
  const pattern = new RegExp(positionals.join('|'), 'i');
  const queue = Object.keys(roads).filter((name) => pattern.test(name));
  const count = queue.length;
  let faultCount = 0;
  async function work(): Promise<void> {
    for (let name = queue.shift(); name; name = queue.shift()) {
      // The clock and the prices are the road's own.
      const session = await sessionStart({ isMoving: true, isForeign: values.foreign });
      const faults = await roadDrill(session, name, waysOf, console.log)
        .finally(session.close)
        .catch(({ message }) => {
          console.log(`Fault: ${name}: ${message.split('\n')[0]}`);
          return [message];
        });
      faultCount += faults.length;
      console.log(`${name}: ${faults.length || 'no'} faults`);
    }
  }
  await Promise.all(Array.from({ length: WALKERS }, work));
  console.log(`${count} roads, ${faultCount} faults`);
  return count > 0 && faultCount === 0;
}

main().then(
  (isOk) => process.exit(isOk ? 0 : 1),
  (error) => {
    console.error(error);
    process.exit(1);
  },
);

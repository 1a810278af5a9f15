// Walks the roads on which money and rights move, as a hurried finger does, and as a phone whose line or
// exchange tells little.
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import type { Session } from '../journeys/session';
import { faultFind, isOnRoad, isSame, outcomeDescribe } from './judge';
import { type Outcome, press, pressNext, pressOffered, type Way, walkerStart } from './press';
import type { Roads } from './Road';

const PICTURES = '.cache/drill';
const ONCE: Way = { slow: 1 };
const UNSEEN = /can’t be shown right now|didn’t load/;

export const roads: Roads = Object.assign(
  {},
  ...readdirSync(join(__dirname, 'roads')).map(
    (file) => require(join(__dirname, 'roads', file)).roads,
  ),
);

/**
 * Walks a road once, and then in each of the ways that `waysOf` chooses from how its buttons end. Tells what
 * comes of them, and gives what is wrong with it.
 */
export async function roadDrill(
  session: Session,
  name: string,
  waysOf: (expected: Outcome[]) => Way[],
  tell: (text: string) => void = () => {},
): Promise<string[]> {
  const road = roads[name]!;
  const steps = road.steps.map((step) => (typeof step === 'string' ? { press: step } : step));
  const expected: Outcome[] = [];
  const faults: string[] = [];

  function faultTell(fault: string): void {
    faults.push(fault);
    tell(`Fault: ${fault}`);
  }

  /** Presses the buttons before `from` once, and the others in this way until one ends elsewhere. */
  async function walk(way: Way, from: number): Promise<number> {
    const walker = await walkerStart(session, road, way);
    let index = from;
    let place = name;
    const pictureTake = () => {
      const file = `${name} ${index + 1} ${JSON.stringify(way)}`.replace(/\W+/g, '-');
      return walker.page.screenshot({ path: `${PICTURES}/${file}.png` }).catch(() => {});
    };
    try {
      for (const step of steps.slice(0, from)) await press(walker, step, ONCE);
      for (; index < steps.length; index += 1) {
        const step = steps[index]!;
        place = `${name}, "${step.press}"`;
        const outcome = await press(walker, step, way);
        await pictureTake();
        if (way === ONCE) {
          expected.push(outcome);
          const refused = step.makesSure ? [] : outcome.refused;
          for (const request of refused) faultTell(`${place}: ${request} is refused`);
          continue;
        }
        const once = expected[index]!;
        const again = { press: step.press, after: step.after };
        let next: Outcome | undefined;
        if (way.isBare && !isSame(once, outcome)) next = await pressNext(walker, step, way);
        if (way.isRefused && outcome.lost) next = await pressOffered(walker, again, ONCE);
        const fault = faultFind(way, once, outcome, next);
        const came = `${place} ${outcomeDescribe(way, outcome)}`;
        if (fault) faultTell(`${came}: ${fault}`);
        else if (outcome.lost || way.isSwitched) tell(came);
        if (isOnRoad(way, once, outcome)) continue;
        // What an earlier answer left out may have led here: once more without that.
        return way.isBare && index > from ? index : index + 1;
      }
      return index;
    } catch (error) {
      await pictureTake();
      // An earlier second tap may have changed what is here.
      const isChanged = index > from && way !== ONCE;
      const [reason] = (error as Error).message.split('\n');
      const end = `${place} can't be reached any more: ${reason}`;
      // A list that only a socket feeds says so.
      if (way.isMute && (await walker.page.getByText(UNSEEN).count()) > 0) tell(end);
      else if (!isChanged || way.isBare) faultTell(end);
      return isChanged ? index : steps.length;
    } finally {
      await walker.page.context().close();
    }
  }

  await walk(ONCE, 0);
  for (const way of expected.length < steps.length ? [] : waysOf(expected)) {
    for (let next = 0; next < steps.length; ) next = await walk(way, next);
  }
  return faults;
}

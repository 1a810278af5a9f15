/*
 * Walks one road of the drill under each of two bad connections and expects an empty list of
 * findings.
 */
import { roadDrill } from '../drill/drill';
import type { Way } from '../drill/press';
import { sessionStart } from './session';

const BARE: Way = { slow: 1, isBare: true };
const MUTE: Way = { slow: 1, isMute: true, loses: 1, isDead: true };

// `npm run drill` walks all roads, with --bare and with --mute.
test.each([
  ['each answer is empty', 'spend power', BARE],
  ['the sockets are silent and answers are lost', 'grid of orders', MUTE],
])(
  'nobody misreads what was done where %s',
  async (_, road, way) => {
    const session = await sessionStart();
    // The session is closed even if the drill throws. Ten minutes are allowed for a walk.
    expect(await roadDrill(session, road, () => [way]).finally(session.close)).toEqual([]);
  },
  600_000,
);

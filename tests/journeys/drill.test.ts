import { roadDrill } from '../drill/drill';
import type { Way } from '../drill/press';
import { sessionStart } from './session';

const BARE: Way = { slow: 1, isBare: true };
const MUTE: Way = { slow: 1, isMute: true };

// `npm run drill -- --bare` and `--mute` walk all roads.
test.each([
  ['gift card', BARE],
  ['limit order', MUTE],
])('nobody misreads what an exchange that tells little has done: %s', async (road, way) => {
  const session = await sessionStart();
  expect(await roadDrill(session, road, () => [way]).finally(session.close)).toEqual([]);
});

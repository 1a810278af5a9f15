// Taps every button twice on the roads where money and rights move, and tells where the second tap
// did harm: `npm run drill -- [pattern] [--gaps 400,1150] [--slow 1,5]`. The pattern matches roads.
// With --lost the connection breaks before each button's answer instead: once the browser's own repeat
// is answered, once nothing is. Money moves once, and what the user is told is printed. With --page a
// web page answers in the exchange's place, and nothing may look as if it had succeeded.
// With JOURNEY_APP naming a development server, nothing is built.
import { appScriptRun } from './lib.mjs';

const NUMBERS = /^\d+(,\d+)*$/;

await appScriptRun('tests/drill/drill.ts', {
  gaps: { type: 'string', default: '400,1150', hint: '400,1150', form: NUMBERS },
  lost: { type: 'boolean' },
  page: { type: 'boolean' },
  slow: { type: 'string', default: '1', hint: '1,5', form: NUMBERS },
});

// Taps every button twice on the roads where money and rights move, and tells where the second tap
// did harm: `npm run drill -- [pattern] [--gaps 400,1150] [--slow 1,5]`. The pattern matches roads.
// With --lost the connection breaks before each button's answer instead: once the browser's own repeat
// is answered, once nothing is. Money moves once, and what the user is told is printed. With --page a
// web page answers in the exchange's place, and nothing may look as if it had succeeded. With --bare each
// action is carried out and answered without a word, and what is offered next is pressed, too. With --refused
// the exchange refuses with a status that says "all is well", and the next press has to work. With --mute
// the sockets open and then say nothing, and nobody may read "none" where something is.
// With --switched another account is entered beside the app right before each press, whose money stays.
// --foreign goes with each of them: the exchange then answers as one that isn't ours.
// With JOURNEY_APP naming a development server, nothing is built.
import { appScriptRun } from './lib.mjs';

const NUMBERS = /^\d+(,\d+)*$/;

await appScriptRun('tests/drill/command.ts', {
  bare: { type: 'boolean' },
  foreign: { type: 'boolean' },
  gaps: { type: 'string', default: '400,1150', hint: '400,1150', form: NUMBERS },
  lost: { type: 'boolean' },
  mute: { type: 'boolean' },
  page: { type: 'boolean' },
  refused: { type: 'boolean' },
  switched: { type: 'boolean' },
  slow: { type: 'string', default: '1', hint: '1,5', form: NUMBERS },
});

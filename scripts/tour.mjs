// Opens screens, tells what is wrong with them, and saves their pictures under `.cache/tour`:
// `npm run tour -- [pattern] [--dark] [--failing] [--foreign] [--later] [--locale uk]
// [--size 360x640] [--text 200]`. The pattern matches routes and features. With --failing the exchange fails everything
// that a screen reads; with --foreign it answers as one that isn't ours: `exchange/server/stranger.ts`. --text is the
// text size that the user chose in the browser, in percent. With --later it looks for screens that stand
// still instead: `tests/tour/later.ts`.
// With JOURNEY_APP naming a development server, nothing is built.
import { appScriptRun } from './lib.mjs';

await appScriptRun('tests/tour/pictures.ts', {
  dark: { type: 'boolean' },
  failing: { type: 'boolean' },
  foreign: { type: 'boolean' },
  later: { type: 'boolean' },
  locale: { type: 'string', hint: 'uk', form: /^[a-z]{2}(_\w+)?$/ },
  size: { type: 'string', hint: '360x640', form: /^\d+x\d+$/ },
  text: { type: 'string', hint: '200', form: /^[1-9]\d*$/ },
});

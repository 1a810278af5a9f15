// Plays a short journey in Firefox: `npm run firefox`.
// With JOURNEY_APP naming a development server, nothing is built.
import { appScriptRun } from './lib.mjs';

await appScriptRun('tests/firefox/walk.ts', {});

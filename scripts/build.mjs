import path from 'node:path';
import { appBuild, DIST, optionsRead, packagesInstall, textsMerge } from './lib.mjs';

optionsRead({});
await packagesInstall();
await appBuild();
// Translations alone don't make a new build.
await textsMerge();
console.log(`The app is in ${path.relative(process.cwd(), DIST)}`);

import path from 'node:path';
import { appBuild, DIST, nodeCheck, optionsRead, packagesInstall } from './lib.mjs';

optionsRead({});
nodeCheck();
await packagesInstall();
await appBuild();
console.log(`The app is in ${path.relative(process.cwd(), DIST)}`);

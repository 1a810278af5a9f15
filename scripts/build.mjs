import path from 'node:path';
import { appBuild, DIST, nodeCheck, packagesInstall } from './lib.mjs';

nodeCheck();
await packagesInstall();
await appBuild();
console.log(`The app is in ${path.relative(process.cwd(), DIST)}`);

import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import type { Exchange } from './engine/Exchange';
import type { Routes } from './server/routes';
import type { Topics } from './server/topics';

type Feature = (routes: Routes, exchange: Exchange, topics: Topics) => void;

const folder = join(__dirname, 'features');

/**
 * Every feature's endpoints, on HTTP and on the trade socket: each file `features/<feature>.ts`
 * exports a function `<feature>Routes`. A new file is found by itself.
 */
export const features: Feature[] = readdirSync(folder)
  .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
  .map((file) => {
    const name = `${file.slice(0, -3)}Routes`;
    const feature = require(join(folder, file))[name];
    if (typeof feature !== 'function') {
      throw new Error(`exchange/features/${file} must export ${name}`);
    }
    return feature;
  });

import { linkSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

const folder = join(__dirname, '../../.cache');

/**
 * A key that is made on first use and kept on this machine. Several exchanges may start at once:
 * the file is there only with all that is in it, and the first to write it decides.
 */
export function keyRead(name: string, make: () => string | Buffer): Buffer {
  const file = join(folder, name);
  try {
    return readFileSync(file);
  } catch {
    const own = `${file}.${process.pid}`;
    mkdirSync(folder, { recursive: true });
    writeFileSync(own, make(), { mode: 0o600 });
    try {
      linkSync(own, file);
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code !== 'EEXIST') throw error;
    } finally {
      rmSync(own);
    }
    return readFileSync(file);
  }
}

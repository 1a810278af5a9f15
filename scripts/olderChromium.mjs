// A browser of early 2023, for the journey that shows that the app runs on phones without updates. It lies
// inside an npm package for Linux, which would be the largest of all: only `npm test` fetches it.
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { brotliDecompressSync } from 'node:zlib';
import { ROOT, run } from './lib.mjs';

const PACKAGE = '@sparticuz/chromium@109.0.6';
const SHA512 =
  '9hTE03DXnrWTiGNpfjLfmGhIfmiVAerSPinDb+x5bBdM4KF4PMM1NZ0A+V7WKazoA+CasSX/osHK8K0MuO6uqg==';

/** Its path, or nothing where it can't be had. */
export async function olderChromiumGet() {
  const folder = path.join(ROOT, '.cache/chromium-109');
  const browser = path.join(folder, 'chromium');
  if (existsSync(browser)) return browser;
  try {
    if (process.platform !== 'linux' || process.arch !== 'x64')
      throw new Error('needs Linux on x64');
    mkdirSync(folder, { recursive: true });
    const packed = await run('Fetching Chromium 109', 'npm', ['pack', PACKAGE], {}, folder);
    const file = path.join(folder, 'sparticuz-chromium-109.0.6.tgz');
    if (!packed.isOk) throw new Error(packed.output);
    if (createHash('sha512').update(readFileSync(file)).digest('base64') !== SHA512) {
      throw new Error('the package is another one');
    }
    await run('Unpacking it', 'tar', ['xzf', file], {}, folder);
    const packedBrowser = readFileSync(path.join(folder, 'package/bin/chromium.br'));
    writeFileSync(`${browser}-new`, brotliDecompressSync(packedBrowser), { mode: 0o755 });
    renameSync(`${browser}-new`, browser);
    rmSync(file);
    rmSync(path.join(folder, 'package'), { recursive: true });
    return browser;
  } catch ({ message }) {
    console.log(`Chromium 109 can't be had, so its journey is left out: ${message}`);
    return undefined;
  }
}

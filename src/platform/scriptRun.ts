import { ChunkMissingError } from './ChunkMissingError';

/**
 * Runs a script in this page, or in one within it, and tells whether it came and could be read: a page in the place of a
 * script comes, too. Fails with one that doesn't come within `most` milliseconds.
 */
export function scriptRun(
  address: string,
  most: number,
  { id = '', page = document } = {},
): Promise<boolean> {
  return new Promise((resolve, reject) => {
    const view = page.defaultView!;
    const script = Object.assign(page.createElement('script'), { id, src: address });
    let isReadable = true;
    const onError = ({ filename }: ErrorEvent) => {
      isReadable &&= filename !== script.src;
    };
    view.addEventListener('error', onError);
    const timer = setTimeout(() => reject(new ChunkMissingError(`${address} doesn't come`)), most);
    const end = (hasCome: boolean) => {
      clearTimeout(timer);
      view.removeEventListener('error', onError);
      if (!hasCome) script.remove();
      resolve(hasCome);
    };
    script.onload = () => end(isReadable);
    script.onerror = () => end(false);
    page.head.append(script);
  });
}

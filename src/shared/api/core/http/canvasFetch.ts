import { networkFetch } from '#/platform/networkFetch';
import { envServer } from '#/shared/env/utils/envServer';
import { languageGet } from '#/shared/localization/t';

/**
 * Reads a picture whose words are in the app's language. The image service gets none of the app's own
 * headers, which it may refuse at another address; this one it always takes.
 */
export function canvasRead(address: string, init?: RequestInit): Promise<Response> {
  const headers = { ...init?.headers, 'accept-language': languageGet() };
  return networkFetch(address, { ...init, headers }, true);
}

/** Lets the image service draw a picture of this kind. */
export function canvasFetch(
  kind: string,
  figures: object | undefined,
  init?: RequestInit,
): Promise<Response> {
  return canvasRead(`${envServer().bff}/v1/canvas/${kind}`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(figures),
    ...init,
  });
}

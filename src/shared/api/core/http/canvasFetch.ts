import { networkFetch } from '#/platform/networkFetch';
import { envServer } from '#/shared/env/utils/envServer';

/** Lets the image service draw a picture of this kind. */
export function canvasFetch(kind: string, figures: object | undefined): Promise<Response> {
  const init = {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(figures),
  };
  return networkFetch(`${envServer().bff}/v1/canvas/${kind}`, init, true);
}

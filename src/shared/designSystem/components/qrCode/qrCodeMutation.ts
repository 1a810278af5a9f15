import { networkFetch } from '#/platform/networkFetch';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { envRegion } from '#/shared/env/utils/envRegion';
import { envServer } from '#/shared/env/utils/envServer';
import { blobBase64Get } from '#/shared/other/core/blobBase64Get';

/** Lets the image service draw a QR code; gives the picture as base64 text. */
export function qrCodeMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(qrCodeMutation),
    mutationFn: async ({ url }: { url: string }) => {
      const response = await networkFetch(`${envServer().bff}/v1/canvas/qr`, {
        method: 'POST',
        headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify({ region: envRegion().id, skipDecode: true, url }),
      });
      if (!response.ok) throw new Error(`Failed to fetch QR code: ${response.status}`);
      return blobBase64Get(await response.blob());
    },
  });
}

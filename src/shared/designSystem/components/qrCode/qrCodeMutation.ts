/*
 * Builds the settings of a mutation that sends a text and the region's id to the image service and
 * turns the body of the answer into base64.
 */
import { canvasFetch } from '#/shared/api/core/http/canvasFetch';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { envRegion } from '#/shared/env/utils/envRegion';
import { blobBase64Get } from '#/shared/other/core/blobBase64Get';

/** Lets the image service draw a QR code; gives the picture as base64 text. */
export function qrCodeMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(qrCodeMutation),
    mutationFn: async ({ url }: { url: string }) => {
      const figures = { region: envRegion().id, skipDecode: true, url };
      const response = await canvasFetch('qr', figures);
      // Thrown so that the mutation ends as failed, and the body of a refusal never becomes a
      // picture.
      if (!response.ok) throw new Error(`Failed to fetch QR code: ${response.status}`);
      return blobBase64Get(await response.blob());
    },
    changes: [],
  });
}

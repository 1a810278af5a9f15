import { PixelRatio } from 'react-native';
import { envRegion } from '#/shared/env/utils/envRegion';
import { envServer } from '#/shared/env/utils/envServer';

/** Few sizes, so that the image service's copies are used again. */
const WIDTH_STEP = 50;

/** The address of a picture of the exchange's, resized for `width` points; another's is kept. */
export function getIpxImageUrl({
  imageUrl,
  width,
}: {
  imageUrl: string | null | undefined;
  width: number;
}): string {
  if (!imageUrl?.startsWith(envRegion().cdnUrl)) return imageUrl ?? '';
  const pixels = Math.ceil(PixelRatio.getPixelSizeForLayoutSize(width) / WIDTH_STEP) * WIDTH_STEP;
  return `${envServer().bff}/_ipx/w_${pixels}&f_webp&q_90/${encodeURIComponent(imageUrl)}`;
}

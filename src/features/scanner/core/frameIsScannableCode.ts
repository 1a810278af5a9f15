type Size = { width: number; height: number };
type Box = Size & { x: number; y: number };

type CameraOrientation = 'landscape-left' | 'landscape-right' | 'portrait' | 'portrait-upside-down';

/** Half the side of the square in the middle of the preview in which codes count, in points. */
const REACH = 125;

/** Whether the user aims at the code: its centre lies in the middle of the picture. */
export function frameIsScannableCode(
  camera: Size,
  code: Box,
  preview: Size,
  cameraOrientation: CameraOrientation,
): boolean {
  const isLandscape = cameraOrientation.startsWith('landscape');
  const width = isLandscape ? camera.height : camera.width;
  const height = isLandscape ? camera.width : camera.height;
  const reach = REACH * Math.min(height / preview.height, width / preview.width);

  const fromMiddleX = Math.abs(camera.width / 2 - (code.x + code.width / 2));
  const fromMiddleY = Math.abs(camera.height / 2 - (code.y + code.height / 2));
  return fromMiddleX < reach && fromMiddleY < reach;
}

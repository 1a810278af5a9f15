/** Above two pixels a point the eye sees no difference, and a surface costs twice the memory. */
const PIXEL_RATIO_MAX = 2;

/** Pixels for each point of the display, as far as drawing is worth it. */
export function displayPixelRatio(): number {
  return Math.min(PIXEL_RATIO_MAX, Math.max(1, window.devicePixelRatio || 1));
}

/** What is drawn into a picture. It has no element: neither fonts of the page nor events. */
export type PictureContext = CanvasRenderingContext2D | OffscreenCanvasRenderingContext2D;

/** A picture in memory. It holds that memory until `close`, so its owner must call it. */
export type DrawnPicture = ImageBitmap;

/** Begins a picture of whole pixels; `finish` hands it over and may be called once. */
export function pictureStart(
  width: number,
  height: number,
): { context: PictureContext; finish: () => DrawnPicture } {
  const canvas = new OffscreenCanvas(Math.max(1, Math.ceil(width)), Math.max(1, Math.ceil(height)));
  const context = canvas.getContext('2d');
  if (!context) throw new Error('The browser has no memory for a picture');
  return { context, finish: () => canvas.transferToImageBitmap() };
}

/** Draws a picture of whole pixels that surfaces can show with `drawImage`. */
export function pictureDraw(
  width: number,
  height: number,
  paint: (context: PictureContext) => void,
): DrawnPicture {
  const { context, finish } = pictureStart(width, height);
  paint(context);
  return finish();
}

/** A picture that is drawn again and again, for what must be mixed before it is shown. */
export type DrawnLayer = {
  image: CanvasImageSource;
  /** Clears the layer and draws on it, in pixels. */
  draw: (paint: (context: PictureContext) => void) => void;
  close: () => void;
};

export function layerMake(width: number, height: number): DrawnLayer {
  const canvas = new OffscreenCanvas(width, height);
  return {
    image: canvas,
    draw: (paint) => {
      const context = canvas.getContext('2d');
      if (!context) return;
      context.reset();
      paint(context);
    },
    close: () => {
      canvas.width = 0;
      canvas.height = 0;
    },
  };
}

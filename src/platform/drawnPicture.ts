/** Above two pixels a point the eye sees no difference, and a surface costs twice the memory. */
const PIXEL_RATIO_MAX = 2;

/** Pixels for each point of the display, as far as drawing is worth it. */
export function displayPixelRatio(): number {
  return Math.min(PIXEL_RATIO_MAX, Math.max(1, window.devicePixelRatio || 1));
}

/** What is drawn into a picture. It has no element: neither fonts of the page nor events. */
export type PictureContext = CanvasRenderingContext2D | OffscreenCanvasRenderingContext2D;

/** Older browsers draw no rectangles with round corners. */
function roundRect(
  this: PictureContext,
  x: number,
  y: number,
  width: number,
  height: number,
  radius: number,
): void {
  const corner = Math.min(radius, width / 2, height / 2);
  this.moveTo(x + corner, y);
  this.arcTo(x + width, y, x + width, y + height, corner);
  this.arcTo(x + width, y + height, x, y + height, corner);
  this.arcTo(x, y + height, x, y, corner);
  this.arcTo(x, y, x + width, y, corner);
  this.closePath();
}
for (const name of ['CanvasRenderingContext2D', 'OffscreenCanvasRenderingContext2D']) {
  const { prototype } = Reflect.get(globalThis, name) ?? {};
  if (prototype && !prototype.roundRect) prototype.roundRect = roundRect;
}

/** A surface in memory. Older iPhones only know those of the page. */
function canvasMake(width: number, height: number): OffscreenCanvas | HTMLCanvasElement {
  // biome-ignore lint/plugin: looked for
  if (typeof OffscreenCanvas !== 'undefined') return new OffscreenCanvas(width, height);
  return Object.assign(document.createElement('canvas'), { height, width });
}

function canvasFree(canvas: OffscreenCanvas | HTMLCanvasElement): void {
  canvas.width = 0;
  canvas.height = 0;
}

/** A picture in memory. It holds that memory until `close`, so its owner must call it. */
export type DrawnPicture = ImageBitmap | (HTMLCanvasElement & { close: () => void });

/** Begins a picture of whole pixels; `finish` hands it over and may be called once. */
export function pictureStart(
  width: number,
  height: number,
): { context: PictureContext; finish: () => DrawnPicture } {
  const canvas = canvasMake(Math.max(1, Math.ceil(width)), Math.max(1, Math.ceil(height)));
  const context = canvas.getContext('2d') as PictureContext | null;
  if (!context) throw new Error('The browser has no memory for a picture');
  const finish = () =>
    'transferToImageBitmap' in canvas
      ? canvas.transferToImageBitmap()
      : Object.assign(canvas, { close: () => canvasFree(canvas) });
  return { context, finish };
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
  const canvas = canvasMake(width, height);
  return {
    image: canvas,
    draw: (paint) => {
      const context = canvas.getContext('2d') as PictureContext | null;
      if (!context) return;
      // A width that is set clears everything, too, and takes longer.
      if ('reset' in context) context.reset();
      else canvas.width = width;
      paint(context);
    },
    close: () => canvasFree(canvas),
  };
}

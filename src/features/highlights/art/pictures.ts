import { type DrawnPicture, type PictureContext, pictureDraw } from '#/platform/drawnPicture';

/** A picture that is painted by code, always alike. */
export type HighlightsPicture = {
  width: number;
  height: number;
  /** Paints into a box of that size; an animated picture one of its frames. */
  paint: (context: PictureContext, frame: number) => void;
  /** Of an animated picture: its frames and the milliseconds from one to the next. */
  frames?: { count: number; duration: number };
};

const pictures = {
  baubleBlackChrome: { width: 240, height: 320, paint: () => {} },
  baubleLimeGloss: { width: 240, height: 320, paint: () => {} },
  branchLeft: { width: 600, height: 800, paint: () => {} },
  branchRight: { width: 600, height: 800, paint: () => {} },
  branchTop: { width: 900, height: 400, paint: () => {} },
  garlandStraight: { width: 1200, height: 160, paint: () => {} },
  starTurn: { width: 240, height: 240, frames: { count: 48, duration: 60 }, paint: () => {} },
} satisfies Record<string, HighlightsPicture>;

export type HighlightsPictureName = keyof typeof pictures;

export function highlightsPicture(name: HighlightsPictureName): HighlightsPicture {
  return pictures[name];
}

/**
 * The picture in memory, in pixels `scale` times its own size. Whoever asks for it frees it with
 * `close()`.
 */
export function highlightsPictureDraw(
  picture: HighlightsPicture,
  { frame = 0, scale = 1 }: { frame?: number; scale?: number } = {},
): DrawnPicture {
  return pictureDraw(picture.width * scale, picture.height * scale, (context) => {
    context.scale(scale, scale);
    picture.paint(context, frame);
  });
}

const waiting: (() => void)[] = [];
let isPainting = false;

function paintNext(): void {
  const paint = waiting.shift();
  isPainting = Boolean(paint);
  if (!paint) return;
  setTimeout(() => {
    paintNext();
    paint();
  });
}

/**
 * Paints the picture after those that were asked for before, each in a task of its own, so that the
 * story keeps moving meanwhile. Returns the way to free it, or to prevent it.
 */
export function highlightsPictureLoad(
  picture: HighlightsPicture,
  options: Parameters<typeof highlightsPictureDraw>[1],
  onLoad: (image: DrawnPicture) => void,
): () => void {
  let image: DrawnPicture | undefined;
  let isFreed = false;
  waiting.push(() => {
    if (isFreed) return;
    image = highlightsPictureDraw(picture, options);
    onLoad(image);
  });
  if (!isPainting) paintNext();
  return () => {
    isFreed = true;
    image?.close();
  };
}

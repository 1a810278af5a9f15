import { type DrawnPicture, type PictureContext, pictureStart } from '#/platform/drawnPicture';
import { promiseQueueMake } from '#/shared/other/core/promiseQueueMake';
import { sleep } from '#/shared/other/core/sleep';
import { BAUBLE_BLACK_CHROME, BAUBLE_LIME_GLOSS, baublePaint } from './baubles';
import { garlandPaint } from './garland';
import { starPaint } from './star';
import { boughParts, twigLeftParts, twigRightParts } from './twigs';

/** A picture that is painted by code, always alike. */
export type HighlightsPicture = {
  width: number;
  height: number;
  /** Paints into a box of that size; an animated picture one of its frames. */
  paint: (context: PictureContext, frame: number) => void;
  /** Of an animated picture: its frames and the milliseconds from one to the next. */
  frames?: { count: number; duration: number };
  /** Of a costly picture: all that `paint` does, in pieces that don't hold up a frame. */
  parts?: (context: PictureContext) => (() => void)[];
};

function inParts(
  width: number,
  height: number,
  parts: NonNullable<HighlightsPicture['parts']>,
): HighlightsPicture {
  const paint = (context: PictureContext) => {
    for (const part of parts(context)) part();
  };
  return { width, height, paint, parts };
}

const STAR_FRAMES = 90;

const pictures = {
  baubleBlackChrome: {
    width: 160,
    height: 195,
    paint: (context) => baublePaint(context, 160, BAUBLE_BLACK_CHROME),
  },
  baubleLimeGloss: {
    width: 160,
    height: 195,
    paint: (context) => baublePaint(context, 160, BAUBLE_LIME_GLOSS),
  },
  branchLeft: inParts(560, 480, twigLeftParts),
  branchRight: inParts(560, 480, twigRightParts),
  branchTop: inParts(840, 420, boughParts),
  garlandStraight: {
    width: 1000,
    height: 130,
    paint: (context) => garlandPaint(context, 1000, 130),
  },
  starTurn: {
    width: 300,
    height: 300,
    frames: { count: STAR_FRAMES, duration: 50 },
    // Its upper tip is where a thread would end; half a turn closes the loop.
    paint: (context, frame) =>
      starPaint(context, { x: 150, y: 183, radius: 120, turn: frame / STAR_FRAMES / 2 }),
  },
} satisfies Record<string, HighlightsPicture>;

export function highlightsPicture(name: keyof typeof pictures): HighlightsPicture {
  return pictures[name];
}

type PictureOptions = { frame?: number; scale?: number };

const queue = promiseQueueMake();
/** Milliseconds of painting that fit into a frame beside everything else. */
const SLICE = 5;

/**
 * Paints the picture soon. Costly ones take turns and are painted a part at a time, so that the story
 * keeps moving. Returns the way to free it, or to prevent it.
 */
export function highlightsPictureLoad(
  picture: HighlightsPicture,
  { frame = 0, scale = 1 }: PictureOptions,
  onLoad: (image: DrawnPicture) => void,
): () => void {
  let image: DrawnPicture | undefined;
  let isFreed = false;
  const load = async () => {
    if (isFreed) return;
    const { context, finish } = pictureStart(picture.width * scale, picture.height * scale);
    context.scale(scale, scale);
    const parts = picture.parts?.(context) ?? [() => picture.paint(context, frame)];
    let pausedAt = Number.NEGATIVE_INFINITY;
    for (const part of parts) {
      if (performance.now() - pausedAt > SLICE) {
        await sleep(0);
        if (isFreed) return;
        pausedAt = performance.now();
      }
      part();
    }
    image = finish();
    onLoad(image);
  };
  void (picture.parts ? queue.run(load) : load());
  return () => {
    isFreed = true;
    image?.close();
  };
}

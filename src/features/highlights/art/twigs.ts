/*
 * Composes twigs and baubles into lists of paint steps that the caller runs in order on the same
 * context. A later step covers an earlier one, which is why baubles stand between twigs: the next
 * twig can grow over the thread.
 */
import type { PictureContext } from '#/platform/drawnPicture';
import { BAUBLE_BLACK_CHROME, BAUBLE_LIME_GLOSS, type BaubleLook, baublePaint } from './baubles';
import { firTwigParts } from './fir';

function baubleHang(
  context: PictureContext,
  look: BaubleLook,
  { x, y, thread, width }: { x: number; y: number; thread: number; width: number },
): void {
  context.strokeStyle = 'rgba(190, 186, 220, 0.7)';
  context.lineWidth = 1.4;
  context.beginPath();
  context.moveTo(x, y);
  context.lineTo(x, y + thread);
  context.stroke();
  context.save();
  // Centres the bauble under its thread: with x 196, y 262, thread 44 and width 92 its corner is
  // at (150, 306).
  context.translate(x - width / 2, y + thread);
  baublePaint(context, width, look);
  context.restore();
}

/** Grows out of the left edge. */
export function twigLeftParts(context: PictureContext): (() => void)[] {
  // Starts outside the picture, so the cut end of the wood doesn't show.
  const twig = { x: -12, needle: 36, wood: 9 };
  return [
    ...firTwigParts(context, {
      ...twig,
      y: 150,
      angle: -0.22,
      bend: 0.42,
      length: 380,
      seed: 11,
      shoots: 10,
    }),
    () => baubleHang(context, BAUBLE_LIME_GLOSS, { x: 196, y: 262, thread: 44, width: 92 }),
    ...firTwigParts(context, {
      ...twig,
      y: 178,
      angle: 0.12,
      bend: 0.44,
      length: 520,
      seed: 7,
      shoots: 13,
    }),
  ];
}

/** Grows out of the right edge. */
export function twigRightParts(context: PictureContext): (() => void)[] {
  // Mirrors the context at once, before any step runs, and leaves it mirrored for the steps. Their
  // x therefore counts from the right edge: a bauble at 268 hangs at 560 - 268 = 292.
  context.translate(560, 0);
  context.scale(-1, 1);
  const twig = { x: -12, needle: 36, wood: 9 };
  return [
    ...firTwigParts(context, {
      ...twig,
      y: 190,
      angle: 0.42,
      bend: 0.3,
      length: 360,
      seed: 23,
      shoots: 10,
    }),
    () => baubleHang(context, BAUBLE_BLACK_CHROME, { x: 268, y: 262, thread: 46, width: 96 }),
    ...firTwigParts(context, {
      ...twig,
      y: 160,
      angle: -0.06,
      bend: 0.5,
      length: 520,
      seed: 31,
      shoots: 13,
    }),
  ];
}

/** Hangs in from above, to both sides. */
export function boughParts(context: PictureContext): (() => void)[] {
  // The three twigs share a start above the upper edge and differ in where they go.
  const twig = { y: -14, needle: 36, wood: 9, shoots: 12 };
  return [
    ...firTwigParts(context, { ...twig, x: 470, angle: 1.9, bend: 0.3, length: 300, seed: 41 }),
    () => baubleHang(context, BAUBLE_BLACK_CHROME, { x: 268, y: 150, thread: 40, width: 104 }),
    () => baubleHang(context, BAUBLE_LIME_GLOSS, { x: 590, y: 120, thread: 64, width: 88 }),
    ...firTwigParts(context, { ...twig, x: 412, angle: 2.72, bend: -0.3, length: 398, seed: 43 }),
    ...firTwigParts(context, { ...twig, x: 440, angle: 0.46, bend: 0.32, length: 420, seed: 47 }),
  ];
}

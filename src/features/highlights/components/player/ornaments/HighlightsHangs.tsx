import { useEffect, useState } from 'react';
import { type DrawnLayer, type DrawnPicture, layerMake } from '#/platform/drawnPicture';
import { useReducedMotion } from '#/platform/useReducedMotion';
import { colorWithOpacity } from '#/shared/designSystem';
import type { Live } from '#/shared/other/core/live';
import { type HighlightsPicture, highlightsPicture } from '../../../art/pictures';
import { useHighlightsPaint } from '../HighlightsCanvas';
import { useHighlightsFrame } from '../highlightsFrame';
import { HIGHLIGHTS_COLOR_DARK, HIGHLIGHTS_COLOR_WHITE } from '../highlightsLook';
import { useHighlightsImageLoop } from './highlightsImageLoop';
import { useHighlightsSwing } from './highlightsSwing';

const GARLAND = highlightsPicture('garlandStraight');
const STAR = highlightsPicture('starTurn');
const HIGHLIGHTS_WIRE_ASPECT = GARLAND.height / GARLAND.width;
/** In design points. */
const HIGHLIGHTS_GARLAND_BOB = 5;
const GARLAND_BOB_MS = 7000;
/** The largest angle of what hangs, in radians. */
const HIGHLIGHTS_HANG_SWING = 0.07;
export const HIGHLIGHTS_HANG_SWING_MS = 5200;
/** Between the swings of two neighbours. */
export const HIGHLIGHTS_HANG_SWING_STEP_MS = 900;

/** A third of the brightness, and a little more colour. */
const DIMMED = 'saturate(1.2) brightness(0.3)';

type HighlightsWireProps = {
  image: DrawnPicture;
  isDimmed?: boolean;
  top: number;
  width: number;
  x: number;
};

/** A garland that bobs gently, as an element of a canvas. */
export function HighlightsWire({ image, isDimmed = false, top, width, x }: HighlightsWireProps) {
  const swing = useHighlightsSwing(GARLAND_BOB_MS);
  const dimmed = useDimmed(image);
  useHighlightsPaint(
    (context) => {
      const shown = isDimmed ? dimmed?.image : image;
      const y = top + swing.get() * HIGHLIGHTS_GARLAND_BOB;
      if (shown) context.drawImage(shown, x, y, width, width * HIGHLIGHTS_WIRE_ASPECT);
    },
    [swing],
  );
  return null;
}

/** Made once: a filter takes longer than all the rest of a frame. */
function useDimmed(image: DrawnPicture): DrawnLayer | undefined {
  const [layer, setLayer] = useState<DrawnLayer>();
  useEffect(() => {
    const own = layerMake(image.width, image.height);
    own.draw((context) => {
      context.filter = DIMMED;
      context.drawImage(image, 0, 0);
    });
    setLayer(own);
    return own.close;
  }, [image]);
  return layer;
}

type HighlightsLoopImageProps = {
  source: HighlightsPicture;
  /** One copy for each, so many widths to the right. */
  tiles?: readonly number[];
  x: number;
  y: number;
  width: number;
  height: number;
  /** Draws what the picture hangs on, and moves the context to it; `follows` is what that reads. */
  hang?: (context: CanvasRenderingContext2D) => void;
  follows?: readonly Live<unknown>[];
};

/** An animated picture as an element of a canvas; its frames are stretched into the box. */
function HighlightsLoopImage(props: HighlightsLoopImageProps) {
  const { source, tiles = [0], x, y, width, height, hang, follows = [] } = props;
  const { from, to, progress } = useHighlightsImageLoop(source, useReducedMotion());
  const [layer, setLayer] = useState<DrawnLayer>();
  useEffect(() => {
    const own = layerMake(source.width, source.height);
    setLayer(own);
    return own.close;
  }, [source]);
  useHighlightsPaint(
    (context) => {
      const [first, second] = [from.get(), to.get()];
      if (!layer || !first) return;
      // The two frames are summed up apart from what lies beneath, so that the light doesn't dip.
      layer.draw((own) => {
        own.globalAlpha = 1 - progress.get();
        own.drawImage(first, 0, 0);
        own.globalAlpha = progress.get();
        own.globalCompositeOperation = 'lighter';
        if (second) own.drawImage(second, 0, 0);
      });
      hang?.(context);
      for (const tile of tiles) context.drawImage(layer.image, x + tile * width, y, width, height);
    },
    [from, to, progress, ...follows],
  );
  return null;
}

type HighlightsHangingStarProps = {
  /** The end of its thread. */
  tipX: number;
  tipY: number;
  width: number;
};

/** The thread ends at this share of the star's picture. */
const STAR_TIP = 0.21;

/** A turning star that swings on a thread from the screen's top edge. */
export function HighlightsHangingStar({ tipX, tipY, width }: HighlightsHangingStarProps) {
  const swing = useHighlightsSwing(HIGHLIGHTS_HANG_SWING_MS);
  const isStill = useReducedMotion();
  const { scale, top } = useHighlightsFrame();
  // The design may begin below the screen's edge, where the thread is fixed.
  const above = top / scale;
  const hang = (context: CanvasRenderingContext2D) => {
    context.translate(tipX, -above);
    context.rotate(isStill ? 0 : (2 * swing.get() - 1) * HIGHLIGHTS_HANG_SWING);
    context.strokeStyle = colorWithOpacity(HIGHLIGHTS_COLOR_DARK, 0.35);
    context.lineWidth = 1;
    context.beginPath();
    context.moveTo(0, 0);
    context.lineTo(0, above + tipY + 1);
    context.stroke();
  };
  return (
    <HighlightsLoopImage
      follows={[swing]}
      hang={hang}
      height={width}
      source={STAR}
      width={width}
      x={-width / 2}
      y={above + tipY - STAR_TIP * width}
    />
  );
}

type HighlightsBaubleHungProps = {
  /** Runs from 0 to 1 in `HIGHLIGHTS_HANG_SWING_MS`; at rest it is 0. */
  clock: Live<number>;
  image: DrawnPicture;
  /** On a dark slide its thread is light. */
  isOnDark?: boolean;
  /** The share of a swing by which it is ahead of its neighbours. */
  phase: number;
  /** Where its thread begins, and how long that is. */
  x: number;
  y: number;
  thread: number;
  width: number;
};

/** A bauble that swings on a thread, as an element of a canvas. */
export function HighlightsBaubleHung(props: HighlightsBaubleHungProps) {
  const { clock, image, isOnDark = false, phase, thread, width, x, y } = props;
  const isStill = useReducedMotion();
  useHighlightsPaint(
    (context) => {
      const angle = Math.sin(2 * Math.PI * (clock.get() + phase)) * HIGHLIGHTS_HANG_SWING;
      context.translate(x, y);
      context.rotate(isStill ? 0 : angle);
      context.strokeStyle = colorWithOpacity(
        isOnDark ? HIGHLIGHTS_COLOR_WHITE : HIGHLIGHTS_COLOR_DARK,
        0.35,
      );
      context.lineWidth = 1;
      context.beginPath();
      context.moveTo(0, 0);
      context.lineTo(0, thread + 1);
      context.stroke();
      context.drawImage(image, -width / 2, thread, width, (width * image.height) / image.width);
    },
    [clock],
  );
  return null;
}

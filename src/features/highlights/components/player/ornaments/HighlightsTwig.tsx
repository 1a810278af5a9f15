import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import { DrawingSurface, type DrawingSurfaceHandle } from '#/platform/DrawingSurface';
import { type DrawnPicture, displayPixelRatio } from '#/platform/drawnPicture';
import { useReducedMotion } from '#/platform/useReducedMotion';
import { Styles, useLiveStyle } from '#/shared/designSystem';
import { HighlightsMoving } from '../HighlightsMoving';
import {
  useHighlightsDirection,
  useHighlightsPalette,
  useHighlightsTilt,
  useHighlightsTwigImage,
} from '../highlightsContexts';
import { HighlightsSide, useHighlightsFrame } from '../highlightsFrame';
import { HIGHLIGHTS_TILT_DECOR_SHIFT, type HighlightsShadow } from '../highlightsLook';
import { highlightsDecorEntering, highlightsPieceExiting } from '../highlightsPresets';
import { useHighlightsSwing } from './highlightsSwing';

/** Degrees at the two ends of the swing. */
const SWAY_FROM = -1.2;
const SWAY_TO = 1.4;
const SWING_MS = 11_000;

/** In design points. */
export type HighlightsTwigPlace = {
  width: number;
  top: number;
  /** How far the twig reaches beyond the edge on its side. */
  overhang: number;
  /** Where it is attached, as a share of its height. */
  pivot: number;
  opacity: number;
};

type HighlightsTwigDecorProps = {
  /** The bough that hangs in from above. */
  isBough?: boolean;
  place: HighlightsTwigPlace;
  side: HighlightsSide;
};

/** A fir twig that reaches in from an edge of the screen and sways there. */
export function HighlightsTwigDecor({ isBough, place, side }: HighlightsTwigDecorProps) {
  const image = useHighlightsTwigImage(side, isBough);
  return (
    image && (
      <HighlightsDecor side={side}>
        <HighlightsTwig image={image} isBough={isBough} place={place} side={side} />
      </HighlightsDecor>
    )
  );
}

type HighlightsDecorProps = { children: ReactNode; side: HighlightsSide };

/** Lays decor over the slide; it comes from its side and gives way when the phone is tilted. */
export function HighlightsDecor({ children, side }: HighlightsDecorProps) {
  const { direction, hasExit } = useHighlightsDirection();
  const { scale } = useHighlightsFrame();
  const shifted = useRef<View>(null);
  useLiveStyle(shifted, useHighlightsTilt(), ({ x, y }) => {
    const shift = HIGHLIGHTS_TILT_DECOR_SHIFT * scale;
    return { transform: `translate(${x * shift}px, ${y * shift}px)` };
  });
  return (
    <HighlightsMoving
      entering={highlightsDecorEntering(direction, scale, side)}
      exiting={hasExit ? highlightsPieceExiting(direction, scale) : undefined}
      pointerEvents="none"
      style={Styles.absoluteFill}
    >
      <View ref={shifted} style={Styles.absoluteFill}>
        {children}
      </View>
    </HighlightsMoving>
  );
}

type HighlightsTwigProps = {
  image: DrawnPicture;
  isBough?: boolean;
  place: HighlightsTwigPlace;
  side: HighlightsSide;
};

/** The twig is drawn once, with its shadows; swaying only turns what is drawn. */
export function HighlightsTwig({ image, isBough = false, place, side }: HighlightsTwigProps) {
  const frame = useHighlightsFrame();
  const { decorShadows } = useHighlightsPalette();
  const isStill = useReducedMotion();
  const view = useRef<View>(null);
  const surface = useRef<DrawingSurfaceHandle>(null);

  const reach = shadowReach(decorShadows);
  const height = (place.width * image.height) / image.width;
  // The twig grows out of the screen's edge, also where the screen is wider than the design.
  const edge =
    side === HighlightsSide.Left
      ? 0
      : frame.width - (place.width - 2 * place.overhang) * frame.scale;
  const left = edge - place.overhang * frame.scale;

  useLayoutEffect(() => {
    surface.current?.draw((context) => {
      context.scale(frame.scale, frame.scale);
      const draw = (offset = 0) =>
        context.drawImage(image, reach + offset, reach, place.width, height);
      for (const shadow of decorShadows) shadowDraw(context, shadow, frame.scale, draw);
      draw();
    });
  }, [decorShadows, frame.scale, height, image, place.width, reach]);

  const swing = useHighlightsSwing(SWING_MS);
  useLiveStyle(view, swing, (value) => {
    const angle = isStill ? 0 : SWAY_FROM + (SWAY_TO - SWAY_FROM) * value;
    return { transform: `rotate(${angle}deg)`, willChange: 'transform' };
  });

  const pivotX = reach + (side === HighlightsSide.Left ? 0 : place.width);
  const pivotY = reach + height * place.pivot;
  return (
    <View
      ref={view}
      style={{
        left: left - reach * frame.scale,
        opacity: place.opacity,
        position: 'absolute',
        // A bough hangs from the screen's own edge.
        top: (isBough ? 0 : frame.top) + (place.top - reach) * frame.scale,
        transformOrigin: [pivotX * frame.scale, pivotY * frame.scale, 0],
      }}
    >
      <DrawingSurface
        height={(height + 2 * reach) * frame.scale}
        pixelRatio={displayPixelRatio()}
        ref={surface}
        width={(place.width + 2 * reach) * frame.scale}
      />
    </View>
  );
}

/** How far shadows reach beyond what casts them. */
function shadowReach(shadows: readonly HighlightsShadow[]): number {
  return Math.max(0, ...shadows.map(({ blur, offsetY }) => blur * 1.5 + Math.abs(offsetY)));
}

/** Far enough for what casts the shadow to lie outside the surface. */
const ASIDE = 4000;

/** Draws the shadow alone: what casts it would otherwise be drawn once for each of them. */
function shadowDraw(
  context: CanvasRenderingContext2D,
  { blur, color, offsetY }: HighlightsShadow,
  scale: number,
  draw: (offset: number) => void,
): void {
  // A shadow's measures are pixels, whatever the context's scale is.
  const pixels = scale * displayPixelRatio();
  context.save();
  context.shadowBlur = blur * pixels;
  context.shadowColor = color;
  context.shadowOffsetX = ASIDE * pixels;
  context.shadowOffsetY = offsetY * pixels;
  draw(-ASIDE);
  context.restore();
}

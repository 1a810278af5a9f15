import { createContext, use, useEffect, useEffectEvent } from 'react';
import type { DrawnPicture } from '#/platform/drawnPicture';
import { type FrameStep, framesRun } from '#/platform/frames';
import type { Live } from '#/shared/other/core/live';
import type { HighlightsNumberFonts } from '../../utils/highlightsNumbers';
import { HighlightsSide } from './highlightsFrame';
import type { HighlightsPalette } from './highlightsLook';

/** How far the phone is tilted, from −1 to 1 each way; at rest without a sensor. */
type HighlightsTilt = { x: number; y: number };

export type HighlightsDirection = {
  /** 1 when the story last moved on, −1 when it moved back. */
  direction: Live<number>;
  /** Pieces that leave play their exits. */
  hasExit: boolean;
  /** A wipe covers the change of slides. */
  isCut: Live<boolean>;
};

export type HighlightsSparkSprites = Record<
  'glow' | 'lime' | 'white',
  Live<DrawnPicture | undefined>
>;

/** Undefined until they are painted. */
type HighlightsTwigImages = Partial<Record<'left' | 'right' | 'top', DrawnPicture>>;

export const HighlightsTiltContext = createContext<Live<HighlightsTilt> | null>(null);
export const HighlightsDirectionContext = createContext<HighlightsDirection | null>(null);
/** False while a slide leaves, or while something covers the story. */
export const HighlightsShownContext = createContext(true);
/** True from the moment in which another slide takes over. */
export const HighlightsLeavingContext = createContext(false);
export const HighlightsPaletteContext = createContext<HighlightsPalette | null>(null);
export const HighlightsSparkSpritesContext = createContext<HighlightsSparkSprites | null>(null);
export const HighlightsTwigImagesContext = createContext<HighlightsTwigImages | null>(null);
export const HighlightsNumberFontsContext = createContext<HighlightsNumberFonts | null>(null);

function provided<Value>(value: Value | null, name: string, place = 'player'): Value {
  if (value === null) throw new Error(`${name} is used outside of the ${place}`);
  return value;
}

export function useHighlightsTilt(): Live<HighlightsTilt> {
  return provided(use(HighlightsTiltContext), 'useHighlightsTilt');
}

export function useHighlightsDirection(): HighlightsDirection {
  return provided(use(HighlightsDirectionContext), 'useHighlightsDirection');
}

export function useHighlightsPalette(): HighlightsPalette {
  return provided(use(HighlightsPaletteContext), 'useHighlightsPalette');
}

export function useHighlightsSparkSprites(): HighlightsSparkSprites {
  return provided(use(HighlightsSparkSpritesContext), 'useHighlightsSparkSprites', 'story');
}

export function useHighlightsTwigImage(
  side: HighlightsSide,
  isBough = false,
): DrawnPicture | undefined {
  const images = provided(use(HighlightsTwigImagesContext), 'useHighlightsTwigImage');
  if (isBough) return images.top;
  if (side === HighlightsSide.Left) return images.left;
  return side === HighlightsSide.Right ? images.right : undefined;
}

export function useHighlightsNumberFonts(): HighlightsNumberFonts {
  return provided(use(HighlightsNumberFontsContext), 'useHighlightsNumberFonts');
}

/** Calls `frameCallback` with every frame of the display, but only while its slide is shown. */
export function useHighlightsFrames(frameCallback: FrameStep, isActive = true): void {
  const isShown = use(HighlightsShownContext);
  const step = useEffectEvent(frameCallback);
  const isRunning = isActive && isShown;
  useEffect(
    () => (isRunning ? framesRun((sincePrevious) => step(sincePrevious)) : undefined),
    [isRunning],
  );
}

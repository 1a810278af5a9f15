/*
 * Asks once, on import, whether liquid glass is available, and builds the glass header's options
 * on top of the transparent one's.
 */
import { liquidGlassIsAvailable } from '#/platform/liquidGlass';
import type { StackScreenOptions } from './StackScreenOptions';

export const NAVIGATION_LIQUID_GLASS = liquidGlassIsAvailable();

/**
 * Spread over other options, the undefined keys clear a background set there.
 */
export const TRANSPARENT_HEADER = {
  headerBackground: undefined,
  headerBackgroundContainerStyle: undefined,
  headerStyle: { backgroundColor: 'transparent', elevation: 0, shadowOpacity: 0 },
  headerTransparent: true,
} satisfies StackScreenOptions;

export const GLASS_HEADER = {
  ...TRANSPARENT_HEADER,
  scrollEdgeEffects: { top: 'soft' },
} satisfies StackScreenOptions;

/*
 * Builds three sizes of shadow, each from two layers of translucent black that fall straight down.
 */
import type { BoxShadowValue } from 'react-native';
import { COLOR_BLACK, colorWithOpacity } from './color';

export type Shadow = { boxShadow?: BoxShadowValue[] };

function layer(offsetY: number, blurRadius: number, spreadDistance: number, opacity: number) {
  return {
    offsetX: 0,
    offsetY,
    blurRadius,
    spreadDistance,
    color: colorWithOpacity(COLOR_BLACK, opacity),
  };
}

export const SHADOW_S: Shadow = { boxShadow: [layer(1, 2, 0, 0.06), layer(1, 3, 0, 0.1)] };
/**
 * A negative spread shrinks the layer before it is blurred, so the shadow shows mostly below the
 * box.
 */
export const SHADOW_M: Shadow = { boxShadow: [layer(4, 6, -2, 0.03), layer(12, 16, -4, 0.08)] };
export const SHADOW_L: Shadow = { boxShadow: [layer(8, 8, -4, 0.03), layer(20, 24, -4, 0.08)] };

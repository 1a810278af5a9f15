import type { TransformsStyle } from 'react-native';

type TransformList = Exclude<TransformsStyle['transform'], string | undefined>;

/** How an element shows that it is pressed: the transforms of both states and the way between. */
export type PressIndicationStyle = {
  transform: { ':active-deepest': TransformList; default: TransformList };
  transitionProperty: string;
  transitionDuration: number;
  transitionDelay: number;
};

/** `size` is the element's larger side in points, 0 while it is unknown. */
export type PressIndication = (
  size: number,
  transform?: TransformsStyle['transform'],
) => PressIndicationStyle;

function indication(
  scale: number,
  transform: TransformsStyle['transform'] | undefined,
): PressIndicationStyle {
  const steps = Array.isArray(transform) ? transform : [];
  return {
    transform: {
      ':active-deepest': [...steps, { scale }],
      default: [...steps, { scale: 1 }],
    },
    transitionProperty: 'transform',
    transitionDuration: 100,
    transitionDelay: 0,
  };
}

/** Shrinks by about 5 points along the larger side, whatever the element's size. */
export const pressIndicationScale: PressIndication = (size, transform) =>
  indication(size <= 0 ? 0.97 : Math.min(0.99, Math.max(0.92, 1 - 5 / size)), transform);

export function pressIndicationScaleFixed(scale: number): PressIndication {
  return (_size, transform) => indication(scale, transform);
}

export const pressIndicationNone = pressIndicationScaleFixed(1);

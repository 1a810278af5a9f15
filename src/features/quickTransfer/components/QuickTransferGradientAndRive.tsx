/*
 * Draws a named Rive animation over a gradient on a rounded card. The gradient is an SVG rectangle
 * that fills the card, and the animation comes after it and so lies on top.
 */
import { type ComponentProps, useId } from 'react';
import { View } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import {
  AnimationRive,
  ColorName,
  colorByName,
  RADIUS,
  SPACE,
  Styles,
} from '#/shared/designSystem';

const GRADIENT_COLORS = [
  colorByName(ColorName.Green, '300'),
  colorByName(ColorName.Lime, '300'),
  colorByName(ColorName.Lime, '500'),
  colorByName(ColorName.Green, '400'),
];
/**
 * Paired with `GRADIENT_COLORS` by index, so both lists need the same length: 0.3 belongs to the
 * second colour. The offsets are also the React keys and must differ.
 */
const GRADIENT_LOCATIONS = [0, 0.3, 0.6, 1];
/**
 * Fractions of the filled rectangle: with a `y1` of -0.3 on a card 343 high, the gradient starts
 * about 103 above the top edge.
 */
const GRADIENT_START = { x1: 0.7, y1: -0.3 };
const GRADIENT_END = { x2: 1, y2: 1 };

type Props = { name: ComponentProps<typeof AnimationRive>['resourceName'] };

/** The card on which quick transfer introduces itself. */
export function QuickTransferGradientAndRive({ name }: Props) {
  // The rectangle finds its gradient by this id, so each card needs its own; a fixed one would
  // clash when two are mounted.
  const id = useId();
  return (
    <View style={styles.card}>
      <View style={Styles.absoluteFill}>
        <Svg height="100%" width="100%">
          <Defs>
            <LinearGradient id={id} {...GRADIENT_START} {...GRADIENT_END}>
              {GRADIENT_LOCATIONS.map((offset, index) => (
                <Stop key={offset} offset={offset} stopColor={GRADIENT_COLORS[index]} />
              ))}
            </LinearGradient>
          </Defs>
          <Rect fill={`url(#${id})`} height="100%" width="100%" />
        </Svg>
      </View>
      <AnimationRive alignment="bottomCenter" resourceName={name} />
    </View>
  );
}

/**
 * `overflow` cuts the gradient and the animation to the rounded corners.
 */
const styles = Styles.create({
  card: { borderRadius: RADIUS.xl, height: 343, marginBottom: SPACE.xl, overflow: 'hidden' },
});

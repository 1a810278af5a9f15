/*
 * Draws a donut as one SVG circle per sector, each showing a single dash of its outline. A new
 * plot isn't shown at once: it is blended from what is on screen over a number of frames, unless
 * the change is tiny or motion is reduced. Children are centred inside the ring.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { framesRun } from '#/platform/frames';
import { reducedMotion } from '#/platform/reducedMotion';
import { Styles, type ThemeColorName, useTheme } from '#/shared/designSystem';
import { type Plot, plotDonutInterpolate } from './plot';

/** By the key of the sector. */
export function liteBalanceChartColors(): Record<string, ThemeColorName> {
  return {
    '0': 'accentBlue',
    '1': 'accentGreen',
    '2': 'accentOrange',
    '3': 'accentViolet',
    '4': 'accentRose',
    '5': 'accentLime',
    other: 'iconSecondary',
  };
}

const SIZE = 176;
const THICKNESS = 18;
/**
 * A stroke is centred on its circle, so half the thickness is taken off each side: (176 - 18) / 2
 * = 79, and the outer edge lies at 88.
 */
const RADIUS = (SIZE - THICKNESS) / 2;
const LENGTH = 2 * Math.PI * RADIUS;
const GAP = 3;

const BLEND_DURATION = 400;
/** Rates move all the time, by less than an eye can see. */
const BLEND_MIN = 0.005;

/**
 * Compares by position, and a sector that the old plot lacks counts as 0. A move from 0.250 to
 * 0.254 is too small to animate.
 */
function isFar(from: Plot, to: Plot): boolean {
  const { sectors } = plotDonutInterpolate(from, to, 1);
  return sectors.some(
    ({ ratio }, index) => Math.abs(ratio - (from.sectors[index]?.ratio ?? 0)) > BLEND_MIN,
  );
}

/** The plot on its way from the previous one. */
function usePlotBlended(to: Plot): Plot {
  const [shown, setShown] = useState(to);
  // Holds the plot last shown, even halfway through a blend, so that a newer plot starts from
  // there without a jump.
  const latest = useRef(to);
  useEffect(() => {
    const show = (plot: Plot) => {
      latest.current = plot;
      setShown(plot);
    };
    const from = latest.current;
    if (reducedMotion() || !isFar(from, to)) {
      show(to);
      return undefined;
    }
    let time = 0;
    const stop = framesRun((sincePrevious = 0) => {
      time += sincePrevious;
      // The remaining share is cubed to slow down towards the end: after 200 ms it is 0.5, and the
      // blend is at 1 - 0.125 = 0.875. At zero the target itself is shown, free of rounding.
      const left = Math.max(1 - time / BLEND_DURATION, 0);
      show(left > 0 ? plotDonutInterpolate(from, to, 1 - left ** 3) : to);
      if (left === 0) stop();
    });
    // A new plot or an unmount ends the running blend, so two of them can't write to the state
    // together.
    return stop;
  }, [to]);
  return shown;
}

/** A ring of sectors, from the top and clockwise, around its children. */
export function LiteBalanceChart({ children, plot }: { children?: ReactNode; plot: Plot }) {
  const { color } = useTheme();
  const sectors = usePlotBlended(plot).sectors.filter(({ ratio }) => ratio > 0);
  const colors = liteBalanceChartColors();
  // A lone sector gets no gap and closes the ring.
  const gap = sectors.length > 1 ? GAP : 0;
  const startOf = (index: number) =>
    sectors.slice(0, index).reduce((sum, { ratio }) => sum + ratio, 0);
  return (
    <View style={styles.chart} testID="LiteBalanceChart">
      <Svg aria-hidden height={SIZE} style={styles.ring} width={SIZE}>
        {sectors.map(({ key, ratio }, index) => {
          // The gap may exceed a tiny sector: 0.004 of the ring is about 2 units, less than the
          // gap of 3. The minimum keeps it visible and the dash positive.
          const length = Math.max(ratio * LENGTH - gap, 1);
          return (
            <Circle
              cx={SIZE / 2}
              cy={SIZE / 2}
              fill="none"
              key={key}
              r={RADIUS}
              stroke={color[colors[key] ?? 'iconSecondary']}
              strokeDasharray={`${length} ${LENGTH - length}`}
              strokeDashoffset={-startOf(index) * LENGTH}
              strokeWidth={THICKNESS}
            />
          );
        })}
      </Svg>
      {children}
    </View>
  );
}

/**
 * A circle's outline starts at three o'clock, so the ring is turned back by a quarter to start at
 * the top.
 */
const styles = Styles.create({
  chart: {
    alignItems: 'center',
    alignSelf: 'center',
    height: SIZE,
    justifyContent: 'center',
    width: SIZE,
  },
  ring: { ...Styles.absoluteFill, transform: [{ rotate: '-90deg' }] },
});

/*
 * Pins down the calculations behind the ornaments: random numbers, snow, sparks and strokes. They
 * are plain functions of a seed, a progress or a time, so exact values can be expected without
 * drawing anything. Changing the generator or the order of its draws changes the expected snow.
 */
import { HighlightsLayout } from '../highlightsFrame';
import { highlightsRandom } from './highlightsRandom';
import { highlightsSnowSpeckAt, highlightsSnowSpecks } from './highlightsSnow';
import { HighlightsSparkColor, highlightsSparkAt } from './highlightsSparks';
import {
  highlightsStrokeBristleOutline,
  highlightsStrokeMake,
  highlightsStrokeSpeckAt,
} from './highlightsStroke';

const phone = { frameHeight: 844, layout: HighlightsLayout.Phone, left: 0, scale: 1, width: 390 };

it('draws the same numbers for a seed everywhere', () => {
  const random = highlightsRandom(1);
  expect([random(), random(), random()]).toEqual([
    0.2578987693414092, 0.18510598200373352, 0.7707627373747528,
  ]);
  // Seed 0 would make the state 0, so it starts at 1 instead: (1664525 + 1013904223) / 2 ** 32.
  expect(highlightsRandom(0)()).toBe(0.23645552527159452);
});

it('lets the same snow fall in a loop', () => {
  const specks = highlightsSnowSpecks(345, phone);
  expect(specks).toHaveLength(11);
  expect(specks.slice(0, 2)).toEqual([
    { size: 3.9, left: 25, top: 692, opacity: 0.29, duration: 19, delay: 2 },
    { size: 3.3, left: 354, top: 118, opacity: 0.4, duration: 20, delay: 16 },
  ]);
  const speck = specks[0]!;
  // At rest it gives the centre, half the size of 3.9 from the corner: 25 + 1.95 and 692 + 1.95.
  expect(highlightsSnowSpeckAt(speck)).toEqual({ opacity: 0.29, x: 26.95, y: 693.95 });
  // A fall begins unseen above the place of rest, and half of it later the speck is in full view.
  expect(highlightsSnowSpeckAt(speck, 17)).toEqual({ opacity: 0, x: 26.95, y: 663.95 });
  // 26.5 + 2 is 9.5 seconds into the second fall of 19, a share of 0.5: x gains 7 and y gains -30
  // + 60.
  expect(highlightsSnowSpeckAt(speck, 26.5)).toEqual({ opacity: 1, x: 33.95, y: 723.95 });
});

it('shows a spark from its delay until its life has run out', () => {
  const spark = {
    color: HighlightsSparkColor.Lime,
    decay: 0.012,
    delay: 6,
    gravity: 0,
    isStar: false,
    radius: 2,
    rotation: 0,
    velocityX: 1,
    velocityY: 0,
    x: 10,
    y: 20,
  };
  expect(highlightsSparkAt(spark, 5)).toBeUndefined();
  expect(highlightsSparkAt(spark, 6)).toEqual({ opacity: 1, size: 2, x: 10, y: 20 });
  // Drag already slows the first frame, so a speed of 1 covers 0.985.
  expect(highlightsSparkAt(spark, 7)?.x).toBeCloseTo(10.985);
  // After 84 frames the life is 1 - 84 * 0.012 = -0.008; after 83 a last 0.004 was left.
  expect(highlightsSparkAt(spark, 6 + 84)).toBeUndefined();
});

it('grows a stroke bristle by bristle, with glitter behind its head', () => {
  // With 101 points on a level line, x is the percentage of the length, and the normals leave it
  // unchanged.
  const points = Array.from({ length: 101 }, (_, x) => ({ x, y: 0 }));
  const brush = { seed: 153, starScale: 1, weight: 1 };
  const stroke = highlightsStrokeMake(points, brush);
  expect(highlightsStrokeMake(points, brush)).toEqual(stroke);
  const bristle = { offset: 0, width: 0.1, from: 0.2, to: 0.9, opacity: 1 };
  // The head is at point 22 and the bristle starts at 20; an outline needs at least 3 steps.
  expect(highlightsStrokeBristleOutline(stroke, bristle, 0.22)).toBeUndefined();
  const reach = (progress: number) =>
    Math.max(...highlightsStrokeBristleOutline(stroke, bristle, progress)!.map(({ x }) => x));
  expect(reach(0.5)).toBe(50);
  // The bristle's own end at 0.9 holds it back, though the head has reached 100.
  expect(reach(1)).toBe(90);

  const speck = { ...stroke.specks[0]!, isStar: true, share: 0.95, phase: 0, speed: 1 };
  expect(highlightsStrokeSpeckAt(speck, 0.9, 0)).toBeUndefined();
  // 0.01 behind the head, times 9, gives 0.09; a star's twinkle is 0.55 where the sine is 0.
  expect(highlightsStrokeSpeckAt(speck, 0.96, 0)?.opacity).toBeCloseTo(0.09 * 0.55);
  // A finished stroke drops the fade, which would otherwise still be 0.45 here.
  expect(highlightsStrokeSpeckAt(speck, 1, 0)?.opacity).toBeCloseTo(0.55);
});

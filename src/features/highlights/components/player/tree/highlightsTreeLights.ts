import { HIGHLIGHTS_TREE_LEVEL_COUNT } from './highlightsTreeLayout';
import { HIGHLIGHTS_TREE_SCENE_SPRITES, type HighlightsTreeRod } from './highlightsTreeScene';

/** What a level adds to the lights, and how bright its twinkling rods are at the moment. */
type HighlightsTreeLight = { weight: number; pulse: number };
/** One for each level. */
export type HighlightsTreeLightState = readonly HighlightsTreeLight[];

const PULSE_DEPTH = 0.34;
const PULSE_RATE = 1.7;

/** `stage` is the level, between two of them while the lights change. */
export function highlightsTreeLightState(
  stage: number,
  seconds: number,
  isStill: boolean,
): HighlightsTreeLightState {
  return Array.from({ length: HIGHLIGHTS_TREE_LEVEL_COUNT }, (_, level) => ({
    weight: Math.max(0, 1 - Math.abs(stage - level)),
    pulse: isStill ? 1 : 1 - PULSE_DEPTH * (0.5 + 0.5 * Math.sin(seconds * PULSE_RATE + level * 2)),
  }));
}

/** What every rod has while the knob lifts the tree, and what is left to it between brighter ones. */
export const HIGHLIGHTS_TREE_LIGHT_PREVIEW = 0.62;
export const HIGHLIGHTS_TREE_LIGHT_AMBIENT = 0.1;
export const HIGHLIGHTS_TREE_LIGHT_GLOW = 0.66;
export const HIGHLIGHTS_TREE_LIGHT_TWINKLE = 0.34;

/** How bright a rod is. The rods' shader counts the same. */
export function highlightsTreeLightFactor(
  { litFirst, litSecond }: Pick<HighlightsTreeRod, 'litFirst' | 'litSecond'>,
  state: HighlightsTreeLightState,
): number {
  return state.reduce((sum, { pulse, weight }, level) => {
    if (level === 0) return sum + weight * HIGHLIGHTS_TREE_LIGHT_PREVIEW;
    const own =
      HIGHLIGHTS_TREE_LIGHT_GLOW * (litFirst[level] ?? 0) +
      HIGHLIGHTS_TREE_LIGHT_TWINKLE * (litSecond[level] ?? 0) * pulse;
    return sum + weight * (HIGHLIGHTS_TREE_LIGHT_AMBIENT + own);
  }, 0);
}

const LIGHT_MIN = 0.06;
const FILLS_PER_SECOND = 1.9;

/**
 * How far the light has filled each rod. A list in which nothing changed is the previous one itself.
 * `values` holds a rod's own share of the light; after an infinite step every lit rod is full.
 */
export function highlightsTreeSceneLights(
  fills: readonly number[],
  state: HighlightsTreeLightState,
  values: readonly number[],
  seconds: number,
): { fills: readonly number[]; sum: number } {
  const factors = new Map<number, number>();
  let sum = 0;
  const next = HIGHLIGHTS_TREE_SCENE_SPRITES.map(({ rod }, index) => {
    const factor = factors.get(rod.lit) ?? highlightsTreeLightFactor(rod, state);
    factors.set(rod.lit, factor);
    const light = factor * (values[index] ?? 0);
    sum += light;
    return light > LIGHT_MIN ? Math.min(1, (fills[index] ?? 0) + seconds * FILLS_PER_SECOND) : 0;
  });
  const isSame = fills.length === next.length && next.every((fill, index) => fill === fills[index]);
  return { fills: isSame ? fills : next, sum };
}

/** The part of a sunk rod that shows, and how much of the rise passes until the last one starts. */
const SUNK = 0.13;
const STAGGER = 0.55;

/** How far a rod has come on its own way, from 0 to 1. */
function rodProgress({ delay }: Pick<HighlightsTreeRod, 'delay'>, rise: number): number {
  return Math.min(1, Math.max(0, (rise - delay * STAGGER) / (1 - STAGGER)));
}

/** Past its end and back: a rod overshoots a little, as if it floated up. */
function floatUp(progress: number): number {
  const left = progress - 1;
  return 1 + left * left * (1.9 * left + 0.9);
}

/** How much of a rod stands over the plinth; nothing while the tree is sunk. */
export function highlightsTreeRodRise(rod: Pick<HighlightsTreeRod, 'delay'>, rise: number): number {
  return rise > 0 ? SUNK + (1 - SUNK) * floatUp(rodProgress(rod, rise)) : 0;
}

/** The sunk tree, as its picture shows it. */
export const HIGHLIGHTS_TREE_RISE_SUNK = Number.MIN_VALUE;

/** The rods' own shares of the light: it comes as they rise. */
export function highlightsTreeRodValues(rise: number): number[] {
  return HIGHLIGHTS_TREE_SCENE_SPRITES.map(({ rod }) => rodProgress(rod, rise));
}

/** Of the light that the fullest tree gives. */
export function highlightsTreeBrightness(sum: number): number {
  return Math.min(1, sum / (HIGHLIGHTS_TREE_SCENE_SPRITES.length * 0.95));
}

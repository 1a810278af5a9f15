import { type HighlightsFrame, HighlightsLayout } from '../highlightsFrame';
import { highlightsTreePose } from './highlightsTreeLayout';
import {
  type HighlightsTreeLightState,
  highlightsTreeBrightness,
  highlightsTreeLightState,
  highlightsTreeRodValues,
  highlightsTreeSceneLights,
} from './highlightsTreeLights';

const STEP_MAX = 0.05;
const RISE_RATE = 7;
const STAGE_RATE = 3.2;
const POSE_RATE = 4.5;
const APPEAR_RATE = 3;
const APPEAR_DELAY = 0.35;
/** Seconds between two pictures of a resting tree. */
const HIGHLIGHTS_TREE_IDLE_TICK = 1 / 12;

export type HighlightsTreeInput = {
  isLit: boolean;
  /** Where the content under the lit tree begins, once that is known. */
  edge: number | null;
  /** The steps shown under the lit tree. */
  count: number;
  frame: Pick<HighlightsFrame, 'frameHeight' | 'layout'>;
  /** How far the knob has been dragged, from 0 to 1. */
  riseTo: number;
  /** Above 0 the lit tree rises to its full height. */
  trigger: number;
  /** The level at which a lit tree shines. */
  level: number;
  /** It begins where it belongs, in place of moving there. */
  isStartPlaced: boolean;
  /** Nothing moves by itself, and lights come at once. */
  isStill: boolean;
};

export type HighlightsTreeMoment = {
  appear: number;
  base: number;
  brightness: number;
  fills: readonly number[];
  lightState: HighlightsTreeLightState;
  rise: number;
  seconds: number;
  stage: number;
  zoom: number;
};

/** Nears a target at a rate per second, whatever the steps are, and ends exactly there. */
function approach(current: number, target: number, rate: number, seconds: number): number {
  const next = target + (current - target) * Math.exp(-rate * seconds);
  return Math.abs(next - target) < 0.0002 * Math.max(1, Math.abs(target)) ? target : next;
}

function riseTarget({ isLit, isStartPlaced, isStill, riseTo, trigger }: HighlightsTreeInput) {
  if (!isLit) return riseTo;
  return isStartPlaced || isStill || trigger > 0 ? 1 : undefined;
}

/** Moves the tree. Each step gives what is to be drawn, or nothing while it can stay as it is. */
export function highlightsTreeLoopMake(first: HighlightsTreeInput) {
  const { base, zoom } = highlightsTreePose(false, 0, first.frame);
  const now: HighlightsTreeMoment = {
    appear: 0,
    base,
    brightness: 0,
    fills: [],
    lightState: [],
    rise: first.isLit && first.isStartPlaced ? 1 : 0,
    seconds: 0,
    stage: 0,
    zoom,
  };
  let clock = 0;
  let isPlaced = false;
  let isStarted = false;
  let nextTick: number | undefined;
  let drawnPlace = '';
  let values: { at: number; list: number[] } | undefined;

  return (input: HighlightsTreeInput, elapsed: number): HighlightsTreeMoment | undefined => {
    const { count, edge, frame, isLit, isStartPlaced, isStill, level } = input;
    const seconds = Math.min(STEP_MAX, elapsed);
    const pose = highlightsTreePose(isLit, count, frame, edge);
    const isPoseFinal = frame.layout !== HighlightsLayout.Column || !isLit || edge !== null;

    const rise = riseTarget(input) ?? now.rise;
    now.rise = isStill ? rise : approach(now.rise, rise, RISE_RATE, seconds);
    const stage = isLit ? Math.max(1, level) : 0;
    now.stage = isStill ? stage : approach(now.stage, stage, STAGE_RATE, seconds);
    if (isStill || (isStartPlaced && !isPlaced)) {
      now.base = pose.base;
      now.zoom = pose.zoom;
      isPlaced = isPoseFinal;
    }
    now.base = approach(now.base, pose.base, POSE_RATE, seconds);
    now.zoom = approach(now.zoom, pose.zoom, POSE_RATE, seconds);
    clock += seconds;
    const appear = isLit || clock >= APPEAR_DELAY ? 1 : 0;
    now.appear = isStill ? 1 : approach(now.appear, appear, APPEAR_RATE, seconds);

    const isSettled =
      now.rise === rise &&
      now.stage === stage &&
      now.base === pose.base &&
      now.zoom === pose.zoom &&
      now.appear === (isStill ? 1 : appear);
    // What jumps to its place is settled in the same step.
    const place = [now.rise, now.stage, now.base, now.zoom, now.appear].join();
    const isTicking = isSettled && nextTick !== undefined && place === drawnPlace;
    if (isTicking && (isStill || clock < nextTick!)) return undefined;
    drawnPlace = place;
    now.seconds =
      nextTick !== undefined && isSettled ? nextTick + HIGHLIGHTS_TREE_IDLE_TICK : clock;

    const isInstant = !isStarted || isStill;
    isStarted = true;
    now.lightState = highlightsTreeLightState(now.stage, now.seconds, isStill);
    if (values?.at !== now.rise) {
      values = { at: now.rise, list: highlightsTreeRodValues(now.rise) };
    }
    const onTick = isTicking ? HIGHLIGHTS_TREE_IDLE_TICK : seconds;
    const lights = highlightsTreeSceneLights(
      now.fills,
      now.lightState,
      values.list,
      isInstant ? Number.POSITIVE_INFINITY : onTick,
    );
    const isDone = isSettled && (isTicking || lights.fills === now.fills);
    now.fills = lights.fills;
    now.brightness = highlightsTreeBrightness(lights.sum);
    nextTick = isDone ? now.seconds : undefined;
    return now;
  };
}

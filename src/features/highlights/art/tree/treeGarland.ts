import { colorRaw } from '#/shared/designSystem/core/theme/color';
import {
  HIGHLIGHTS_TREE_SCENE_AXIS,
  HIGHLIGHTS_TREE_SCENE_BASE,
  HIGHLIGHTS_TREE_SCENE_HEIGHT,
  HIGHLIGHTS_TREE_SCENE_WIDTH,
} from '../../components/player/tree/highlightsTreeCamera';
import type { HighlightsPicture } from '../pictures';
import { treeCoverHalfWidth } from './treeScene';

const FRAMES = 48;
const AXIS = HIGHLIGHTS_TREE_SCENE_AXIS;

/** The turns of the wire around the glass, from the lowest: where it begins and how far it sinks. */
const TURNS = [
  { height: 128, bulbs: 15 },
  { height: 236, bulbs: 12 },
  { height: 338, bulbs: 9 },
  { height: 432, bulbs: 6 },
];
const RISE = 46;

/** A place on the front of the glass, from its left edge to its right one. */
function placeAt(height: number, share: number) {
  const row = HIGHLIGHTS_TREE_SCENE_BASE - height - (share - 0.5) * RISE;
  const angle = Math.PI * share;
  const halfWidth = treeCoverHalfWidth(row);
  return {
    x: AXIS - halfWidth * Math.cos(angle),
    y: row + halfWidth * 0.2 * Math.sin(angle),
  };
}

/** Little lamps on a thin wire around the glass; they glow by turns. */
export const treeGarlandPicture: HighlightsPicture = {
  width: HIGHLIGHTS_TREE_SCENE_WIDTH,
  height: HIGHLIGHTS_TREE_SCENE_HEIGHT,
  frames: { count: FRAMES, duration: 1000 / 12 },
  paint: (context, frame) => {
    TURNS.forEach(({ bulbs, height }, turn) => {
      context.beginPath();
      for (let step = 0; step <= 40; step += 1) {
        const { x, y } = placeAt(height, step / 40);
        context.lineTo(x, y);
      }
      context.strokeStyle = colorRaw(150, 142, 206, 0.5);
      context.lineWidth = 1;
      context.stroke();
      for (let bulb = 0; bulb < bulbs; bulb += 1) {
        const { x, y } = placeAt(height, (bulb + 0.5) / bulbs);
        const phase = frame / FRAMES + bulb * 0.37 + turn * 0.21;
        const light = 0.5 + 0.5 * Math.sin(2 * Math.PI * phase);
        context.fillStyle = colorRaw(232, 248, 110, 0.1 + 0.16 * light);
        context.beginPath();
        context.arc(x, y + 3, 7.5, 0, 2 * Math.PI);
        context.fill();
        context.fillStyle = colorRaw(255, 255, 232, 0.55 + 0.45 * light);
        context.beginPath();
        context.arc(x, y + 3, 2.4, 0, 2 * Math.PI);
        context.fill();
      }
    });
  },
};

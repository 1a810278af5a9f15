/*
 * Checks the geometry, light and timing of the tree as plain functions, without rendering. Most
 * cases compare numbers worked out by hand or relations between two results. The cases of the
 * moving tree differ: a step function made by `highlightsTreeLoopMake` remembers its state, so
 * each run goes on from where the one before it ended, and their order matters.
 */
import { HighlightsLayout } from '../highlightsFrame';
import { highlightsCometMake, highlightsCometRibbon } from './highlightsComet';
import { highlightsTreeSceneParts } from './highlightsTreeBands';
import { HIGHLIGHTS_TREE_SCENE_DEPTH, highlightsTreeSceneRowAt } from './highlightsTreeCamera';
import { highlightsTreeDataImage } from './highlightsTreeData';
import { highlightsTreePose } from './highlightsTreeLayout';
import { highlightsTreeLightState, highlightsTreeSceneLights } from './highlightsTreeLights';
import { type HighlightsTreeInput, highlightsTreeLoopMake } from './highlightsTreeLoop';
import { highlightsTreeRods } from './highlightsTreeRods';
import { HIGHLIGHTS_TREE_SCENE_SPRITES, highlightsTreeSceneExposure } from './highlightsTreeScene';

const phone = { frameHeight: 844, layout: HighlightsLayout.Phone };
const column = { frameHeight: 900, layout: HighlightsLayout.Column };
const panels = { frameHeight: 640, layout: HighlightsLayout.Panels };
const sprites = HIGHLIGHTS_TREE_SCENE_SPRITES;

// On a phone, more steps move the lit tree up and make it smaller. The loop's cases below expect
// the pose of five steps with only three, so it no longer changes between those counts.
test.each([
  [phone, false, 0, { base: 672, zoom: 0.78 }],
  [phone, true, 1, { base: 630, zoom: 0.7 }],
  [phone, true, 2, { base: 560, zoom: 0.6 }],
  [phone, true, 5, { base: 486, zoom: 0.47 }],
  [column, false, 0, { base: 698, zoom: 0.86 }],
  [panels, false, 0, { base: 484, zoom: 0.55 }],
  [panels, true, 3, { base: 524, zoom: 0.6 }],
])(
  'in the layout of %j (lit: %s) with %i steps the tree stands at %j',
  (frame, isLit, count, pose) => {
    expect(highlightsTreePose(isLit, count, frame)).toEqual(pose);
  },
);

test('on a tablet the lit tree ends above its steps, wherever those begin', () => {
  // The foot of the tree in design rows: the scene's depth shrinks with the zoom and is added to
  // the base.
  const bottom = (edge: number) => {
    const { base, zoom } = highlightsTreePose(true, 3, column, edge);
    return base + HIGHLIGHTS_TREE_SCENE_DEPTH * zoom;
  };
  // The foot keeps 20 points above the edge, both for a high edge and for a low one.
  expect(bottom(600)).toBeCloseTo(580);
  expect(bottom(880)).toBeCloseTo(860);
  const zoom = (edge: number) => highlightsTreePose(true, 3, column, edge).zoom;
  // A higher edge leaves less room and shrinks the tree. Between 880 and 890 the zoom stays the
  // same, so there only the base can follow the edge.
  expect(zoom(500)).toBeLessThan(zoom(600));
  expect(zoom(880)).toBe(zoom(890));
});

test('farther rods are painted first, and the atlas has a place for each', () => {
  expect(sprites.length).toBeGreaterThanOrEqual(60);
  // Because of the slice, `index` is one behind the sprite's own position and so points at its
  // predecessor.
  sprites.slice(1).forEach(({ atlasX, rod }, index) => {
    const before = sprites[index]!;
    expect(rod.cameraZ).toBeLessThanOrEqual(before.rod.cameraZ);
    // The pictures lie side by side in paint order, without gap or overlap.
    expect(atlasX).toBe(before.atlasX + before.width);
  });
});

test('a rod shadows what lies behind it, seen from the light, and nothing else', () => {
  // The two neighbours stand at mirrored places, so only the side on which they stand can make the
  // difference.
  const rod = { height: 100, x: 0, z: 0 };
  const towardsLight = { height: 400, x: -31, z: 30 };
  const behind = { height: 400, x: 31, z: -30 };
  expect(highlightsTreeSceneExposure([rod, behind], rod, 0)).toBe(1);
  expect(highlightsTreeSceneExposure([rod, towardsLight], rod, 0)).toBeLessThan(0.5);
  // At height 500 the point is above the neighbour, which is 400 high, so the light reaches it
  // again.
  expect(highlightsTreeSceneExposure([rod, towardsLight], rod, 500)).toBe(1);
});

test('the dome moves with the rod while its body stays, and a strip fills the gap above it', () => {
  const sprite = sprites.at(-1)!;
  const { junction, rod, y } = sprite;
  const bottom = y + sprite.height;
  const at = (rise: number) => highlightsTreeSceneParts(sprite, rise);

  // At rest the body begins at the junction, and subtracting `y` turns its rows into rows of the
  // atlas.
  expect(at(1).body).toEqual({ from: junction, to: bottom, offset: -y });
  expect(at(1).dome).toMatchObject({ from: y, to: junction });
  expect(at(1).strip.from).toBe(at(1).strip.to);

  // Rows count downward, so a rod at half its height has its tip a positive distance lower. Dome
  // and body are both cut at the junction plus this shift, which leaves the strip empty.
  const shift = highlightsTreeSceneRowAt(rod, rod.height / 2) - sprite.tip;
  expect(shift).toBeGreaterThan(0);
  expect(at(0.5).dome.from).toBeCloseTo(y + shift);
  expect(at(0.5).body.from).toBeCloseTo(junction + shift);
  expect(at(0.5).strip.from).toBe(at(0.5).strip.to);

  // Beyond its full height the dome rises off the junction while the body stays there. The strip
  // covers exactly the rows between them.
  const stretched = at(1.05);
  expect(stretched.strip.from).toBe(stretched.dome.to);
  expect(stretched.strip.to).toBe(stretched.body.from);
  expect(stretched.strip.from).toBeLessThan(stretched.strip.to);

  // Sunk this far, the junction would lie below the picture. The limit at `bottom` leaves an empty
  // body instead of a reversed one.
  expect(at(-1).body).toMatchObject({ from: bottom, to: bottom });
});

test('a data image keeps numbers to 1/512 in three bytes', () => {
  const { height, pixels, width } = highlightsTreeDataImage([[0, -0.5, 611.25], []], 4);
  expect({ height, width }).toEqual({ height: 2, width: 4 });
  // Each number is stored as (value + 8192) × 512 with the highest byte first. Zero gives
  // 4,194,304, which is 64, 0, 0; -0.5 gives 256 less, which is 63, 255, 0. The fourth byte is an
  // opaque alpha.
  expect([...pixels.slice(0, 8)]).toEqual([64, 0, 0, 255, 63, 255, 0, 255]);
  const [red = 0, green = 0, blue = 0] = pixels.slice(8, 11);
  expect((red * 65_536 + green * 256 + blue) / 512 - 8192).toBe(611.25);
  // The unused fourth pixel and the whole empty second row stay zero, alpha included.
  expect(pixels.slice(12).every((byte) => byte === 0)).toBe(true);
});

test('the light shines in strips of eight columns, the last one as wide as is left', () => {
  expect([0, 1, 2, 3, 4].map((level) => highlightsTreeRods(level).length)).toEqual([
    0, 12, 31, 38, 0,
  ]);
  // This row is lit from 233 to 258, which is 25 columns: three strips of eight and one of a
  // single column.
  const run = highlightsTreeRods(2).filter(({ top }) => top === 319);
  expect(run.map(({ left, right }) => [left, right])).toEqual([
    [233, 241],
    [241, 249],
    [249, 257],
    [257, 258],
  ]);
});

test('light fills a rod step by step and leaves it at once', () => {
  const state = highlightsTreeLightState(3, 0, true);
  const lit = sprites.map(() => 1);
  // An empty list of fills counts as dark, so a tenth of a second brings the first rod only part
  // of the way.
  const first = highlightsTreeSceneLights([], state, lit, 0.1).fills;
  expect(first[0]).toBeGreaterThan(0);
  expect(first[0]).toBeLessThan(1);
  // An infinite time step completes each fill without overshooting 1.
  const full = highlightsTreeSceneLights(first, state, lit, Number.POSITIVE_INFINITY).fills;
  expect(new Set(full)).toEqual(new Set([1]));
  // The same array comes back when nothing changes, so this compares identity, not just content.
  expect(highlightsTreeSceneLights(full, state, lit, 0.1).fills).toBe(full);
  const dark = highlightsTreeSceneLights(full, state, [0, ...lit.slice(1)], 0.1).fills;
  expect(dark.slice(0, 2)).toEqual([0, 1]);
});

describe('the moving tree', () => {
  const unlit: HighlightsTreeInput = {
    count: 3,
    edge: null,
    frame: phone,
    isLit: false,
    isStartPlaced: false,
    isStill: false,
    level: 1,
    riseTo: 0,
    trigger: 0,
  };
  // Plays five seconds at 60 frames each. A step that returns nothing has nothing new to draw, so
  // `last` keeps the latest drawn moment and `drawn` counts the others.
  const run = (step: ReturnType<typeof highlightsTreeLoopMake>, input: HighlightsTreeInput) => {
    let last: ReturnType<typeof step>;
    let drawn = 0;
    for (let frame = 0; frame < 300; frame += 1) {
      const moment = step(input, 1 / 60);
      if (moment) drawn += 1;
      last = moment ?? last;
    }
    return { ...last!, drawn };
  };

  test('follows the knob, waits for the lighting, then rises fully and stands still', () => {
    const step = highlightsTreeLoopMake(unlit);
    expect(run(step, { ...unlit, riseTo: 0.6 }).rise).toBe(0.6);
    const lit = { ...unlit, isLit: true };
    // Being lit moves the tree to its new pose, but the rise stays at 0.6 while `trigger` is 0.
    expect(run(step, lit)).toMatchObject({ rise: 0.6, base: 486, zoom: 0.47, stage: 1 });
    expect(run(step, { ...lit, trigger: 0.01 }).rise).toBe(1);
    // Five seconds at twelve pictures each.
    expect(run(step, { ...lit, trigger: 0.01 }).drawn).toBeLessThanOrEqual(61);
  });

  test('begins where it belongs when it was lit before', () => {
    const lit = { ...unlit, isLit: true, isStartPlaced: true };
    const first = highlightsTreeLoopMake(lit)(lit, 1 / 60);
    expect(first).toMatchObject({ base: 486, rise: 1, zoom: 0.47 });
  });

  test('with reduced motion it jumps to each new place and is drawn only then', () => {
    const still = { ...unlit, isStill: true };
    const step = highlightsTreeLoopMake(still);
    // Settles the loop first, so that the next step shows the effect of the new `riseTo` alone.
    run(step, still);
    expect(step({ ...still, riseTo: 0.5 }, 1 / 60)).toMatchObject({ rise: 0.5 });
    expect(run(step, { ...still, riseTo: 0.5 }).drawn).toBeLessThanOrEqual(2);
  });
});

test('a comet is a point at its tail and round at its head', () => {
  // With 101 points spaced by 1, a point's index equals its `x`, and a share of 0.5 ends at index
  // 50.
  const points = Array.from({ length: 101 }, (_, x) => ({ x, y: 0 }));
  const options = { halfWidthAt: () => 10, seed: 1, specks: 0, starScale: 1 };
  const comet = highlightsCometMake(points, options);
  const ribbon = highlightsCometRibbon(comet, { from: 0, to: 0.5 }, 1)!;
  const half = (x: number) => Math.max(...ribbon.filter((at) => at.x === x).map(({ y }) => y));
  expect(half(0)).toBe(0);
  // At the head the taper is 1 and the rounding factor is at its minimum of 0.35, so a half width
  // of 10 gives 3.5.
  expect(half(50)).toBeCloseTo(3.5);
  // At 45 the rounding is already complete and about 9.1 remains, against about 4.4 at 20.
  expect(half(45)).toBeGreaterThan(half(20));
  expect(highlightsCometRibbon(comet, { from: 0.5, to: 0.5 }, 1)).toBeUndefined();
});

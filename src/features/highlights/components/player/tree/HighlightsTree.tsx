/*
 * Draws the tree on four stacked surfaces: the ground, the rods drawn by a shader, their bloom and
 * the front. On each frame the loop is stepped with the props and the live values, and what it
 * returns goes two ways: the moment asks for a new drawing, and the pose moves the whole scene by
 * a transform. Neither needs a render. Changes of the pictures and of the shader's surface ask for
 * the same drawing, which repaints the ground and the front only when what they show has changed.
 */
import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';
import { DrawingSurface, type DrawingSurfaceHandle } from '#/platform/DrawingSurface';
import { framePaint } from '#/platform/frames';
import { ShaderSurface, type ShaderSurfaceHandle } from '#/platform/ShaderSurface';
import { useReducedMotion } from '#/platform/useReducedMotion';
import { Styles, useLiveStyle } from '#/shared/designSystem';
import { endAll } from '#/shared/other/core/endAll';
import { type Live, liveMake } from '#/shared/other/core/live';
import type { HighlightsPicture } from '../../../art/pictures';
import { useHighlightsFrames } from '../highlightsContexts';
import { useHighlightsFrame } from '../highlightsFrame';
import {
  HIGHLIGHTS_TREE_SCENE_AXIS,
  HIGHLIGHTS_TREE_SCENE_BASE,
  HIGHLIGHTS_TREE_SCENE_HEIGHT,
  HIGHLIGHTS_TREE_SCENE_WIDTH,
} from './highlightsTreeCamera';
import { highlightsTreeDataImage } from './highlightsTreeData';
import { highlightsTreeCenter } from './highlightsTreeLayout';
import {
  type HighlightsTreeInput,
  type HighlightsTreeMoment,
  highlightsTreeLoopMake,
} from './highlightsTreeLoop';
import {
  highlightsTreeBloomPaint,
  highlightsTreeFrontOf,
  highlightsTreeFrontPaint,
  highlightsTreeRodsPaint,
} from './highlightsTreePaint';
import {
  HIGHLIGHTS_TREE_SHADER,
  highlightsTreeSceneMeshMake,
  highlightsTreeSceneRodsData,
  highlightsTreeShaderInput,
} from './highlightsTreeShader';
import {
  HIGHLIGHTS_TREE_GLASS_COVER,
  HIGHLIGHTS_TREE_GLOW,
  HIGHLIGHTS_TREE_PLINTH,
  HIGHLIGHTS_TREE_ROD_SPRITES,
  HIGHLIGHTS_TREE_SHEEN,
  HIGHLIGHTS_TREE_STAR_LIT,
  HIGHLIGHTS_TREE_STAR_OFF,
  HIGHLIGHTS_TREE_SUNK,
  highlightsTreeTexture,
  useHighlightsTreeDensity,
  useHighlightsTreeGarland,
  useHighlightsTreeTextures,
} from './highlightsTreeTextures';

const size = { height: HIGHLIGHTS_TREE_SCENE_HEIGHT, width: HIGHLIGHTS_TREE_SCENE_WIDTH };
/**
 * Made once for the module and shared by the trees that are mounted.
 */
const mesh = highlightsTreeSceneMeshMake();
/** Blurred light needs few pixels: the browser smooths them as it enlarges them. */
const BLOOM_DENSITY = 0.25;

type HighlightsTreeProps = Pick<
  HighlightsTreeInput,
  'count' | 'edge' | 'isLit' | 'isStartPlaced' | 'level'
> & {
  /** How far the knob has been dragged, from 0 to 1. */
  riseTo: Live<number>;
  /** Above 0 the lit tree rises to its full height. */
  trigger: Live<number>;
};

/** The tree of glass rods. It must begin in the corner of the drawing area. */
export function HighlightsTree({ riseTo, trigger, ...given }: HighlightsTreeProps) {
  const frame = useHighlightsFrame();
  const isStill = useReducedMotion();
  const density = useHighlightsTreeDensity();
  // A function, so that each frame reads the live values as they are then; dragging the knob
  // reaches the loop without a render.
  const input = () => ({
    ...given,
    frame,
    isStill,
    riseTo: riseTo.get(),
    trigger: trigger.get(),
  });
  // Made from the first input and kept over renders. Later props reach it through the input of
  // each step.
  const [step] = useState(() => highlightsTreeLoopMake(input()));
  const [moment] = useState(() => liveMake<HighlightsTreeMoment | null>(null));
  // A zoom of 0 scales the scene to nothing, so the tree can't be seen before the loop gives its
  // first pose.
  const [pose] = useState(() => liveMake({ base: 0, zoom: 0 }));
  const ground = useRef<DrawingSurfaceHandle>(null);
  const rods = useRef<ShaderSurfaceHandle>(null);
  const bloom = useRef<DrawingSurfaceHandle>(null);
  const front = useRef<DrawingSurfaceHandle>(null);
  const drawSoon = useDrawing({ bloom, front, ground, rods }, moment, density);

  useHighlightsFrames((sincePrevious) => {
    // The first frame has no previous one to measure from and steps nothing. The loop takes
    // seconds, the frames give milliseconds.
    const next = sincePrevious === undefined ? undefined : step(input(), sincePrevious / 1000);
    if (!next) return;
    // The copy makes each moment a new object, which the comparison by identity in the drawing
    // relies on.
    moment.set({ ...next });
    // The transform is written only when the scene has moved, not when its lights alone change.
    if (next.base !== pose.get().base || next.zoom !== pose.get().zoom) {
      pose.set({ base: next.base, zoom: next.zoom });
    }
  });

  const view = useRef<View>(null);
  useLiveStyle(view, pose, ({ base, zoom }) => {
    const scale = zoom * frame.scale;
    const left = frame.left + highlightsTreeCenter(frame) * frame.scale;
    const top = frame.top + base * frame.scale;
    // Scaling is done from the corner, so the tree's axis lands at x plus the axis times the
    // scale. Were the axis at 300, the scale 1 and left 500, x would be 200 and the axis would
    // stand at 200 + 300 = 500. The base is placed the same way.
    const x = left - HIGHLIGHTS_TREE_SCENE_AXIS * scale;
    const y = top - HIGHLIGHTS_TREE_SCENE_BASE * scale;
    return { transform: `translate(${x}px, ${y}px) scale(${scale})` };
  });

  // Later layers cover earlier ones. The bloom is blended as a screen, so it can only lighten the
  // ground and the rods, and the front stays above its light.
  return (
    <View pointerEvents="none" ref={view} style={styles.tree} testID="HighlightsTree">
      <DrawingSurface {...size} pixelRatio={density} ref={ground} />
      <View style={styles.layer}>
        <ShaderSurface
          {...size}
          mesh={mesh}
          onChange={drawSoon}
          pixelRatio={density}
          ref={rods}
          shader={HIGHLIGHTS_TREE_SHADER}
        />
      </View>
      <View style={[styles.layer, styles.bloom]}>
        <DrawingSurface {...size} pixelRatio={BLOOM_DENSITY} ref={bloom} />
      </View>
      <View style={styles.layer}>
        <DrawingSurface {...size} pixelRatio={density} ref={front} />
      </View>
    </View>
  );
}

type Surfaces = Record<'bloom' | 'front' | 'ground', RefObject<DrawingSurfaceHandle | null>> & {
  rods: RefObject<ShaderSurfaceHandle | null>;
};

/** Draws the tree whenever it or one of its pictures changes; gives the way to ask for it. */
function useDrawing(
  surfaces: Surfaces,
  moment: Live<HighlightsTreeMoment | null>,
  density: number,
): () => void {
  const textures = useHighlightsTreeTextures();
  const garland = useHighlightsTreeGarland();
  // React calls the maker once and keeps the function it returns, and with it what that function
  // remembers; the next line works alike.
  const [rodsInput] = useState(rodsInputMake);
  const [isNew] = useState(changesMake);

  // An effect event sees the latest density and pictures without being a dependency, so the
  // listeners below aren't set up again for them.
  const draw = useEffectEvent(() => {
    const now = moment.get();
    if (!now) return;
    const picture = (source: HighlightsPicture) =>
      highlightsTreeTexture(textures, source).get() ?? null;
    const atlas = picture(HIGHLIGHTS_TREE_ROD_SPRITES);
    const glow = picture(HIGHLIGHTS_TREE_GLOW);
    // Until its rods are painted the tree stays sunk.
    const isSunk = now.rise === 0 || !atlas;
    // While the sunk picture isn't there, the plain plinth stands in for it.
    const plinth = (isSunk && picture(HIGHLIGHTS_TREE_SUNK)) || picture(HIGHLIGHTS_TREE_PLINTH);

    // The rods go first, because the ground has to know whether the shader drew them. If it didn't
    // and the sprites are there, they are painted flat on the ground.
    const isShaded = Boolean(atlas && surfaces.rods.current?.draw(rodsInput(atlas, now)));
    const isFlat = atlas !== null && !isShaded;
    // While the shader draws, the last entry stays false and the ground is left alone until the
    // density or the plinth changes. Painted flat, it holds the moment and the ground is redrawn
    // with each one. Going back to the shader changes the entry too, so the flat rods are wiped.
    if (isNew('ground', [density, plinth, isFlat && now])) {
      surfaces.ground.current?.draw((context) => {
        if (plinth) context.drawImage(plinth, 0, 0, size.width, size.height);
        if (isFlat) highlightsTreeRodsPaint(context, atlas, now);
      });
    }
    // Redrawn at every request, unlike the ground and the front.
    surfaces.bloom.current?.draw((context) => {
      if (glow) highlightsTreeBloomPaint(context, glow, now);
    });
    const front = highlightsTreeFrontOf(garland, now);
    const pictures = {
      cover: picture(HIGHLIGHTS_TREE_GLASS_COVER),
      garland,
      sheen: picture(HIGHLIGHTS_TREE_SHEEN),
      starLit: picture(HIGHLIGHTS_TREE_STAR_LIT),
      starOff: picture(HIGHLIGHTS_TREE_STAR_OFF),
    };
    if (isNew('front', [density, ...Object.values(front), ...Object.values(pictures)])) {
      surfaces.front.current?.draw((context) => highlightsTreeFrontPaint(context, pictures, front));
    }
  });

  // One object for the component's life, so the surface and the listeners hold the same request. A
  // request made before the effect connects, or after its cleanup, does nothing.
  const [drawSoon] = useState(() => {
    let paint: (() => void) | undefined;
    return {
      connect: (to: () => void) => {
        paint = to;
        return () => {
          paint = undefined;
        };
      },
      request: () => {
        if (paint) framePaint(paint);
      },
    };
  });
  useEffect(() => {
    // A plain function is handed on because React doesn't keep an effect event's identity.
    const paint = () => draw();
    const sources = [moment, ...textures.values()];
    return endAll([
      drawSoon.connect(paint),
      ...sources.map((source) => source.listen(drawSoon.request)),
    ]);
  }, [drawSoon, moment, textures]);

  return drawSoon.request;
}

/** Tells whether what a surface shows differs from what was last drawn on it. */
function changesMake() {
  const drawn = new Map<string, readonly unknown[]>();
  return (surface: string, shown: readonly unknown[]) => {
    const before = drawn.get(surface);
    // Asking also records the list as drawn, so a caller told true has to draw. Lists are compared
    // place by place and must keep their order and length for each surface.
    drawn.set(surface, shown);
    return !before || shown.some((value, index) => !Object.is(value, before[index]));
  };
}

/** The shader's data, made anew only when the rods have moved or their lights have filled. */
function rodsInputMake() {
  let bands: { at: number; image: ReturnType<typeof highlightsTreeDataImage> } | undefined;
  let fills:
    | { of: readonly number[]; image: ReturnType<typeof highlightsTreeDataImage> }
    | undefined;
  return (atlas: ImageBitmap, now: HighlightsTreeMoment) => {
    if (bands?.at !== now.rise) {
      bands = { at: now.rise, image: highlightsTreeSceneRodsData(now.rise) };
    }
    // Compared by identity, not by content: the fills count as changed only when the moment
    // carries another array. Each fill becomes a row of its own, so [0, 0.5] is passed as [[0],
    // [0.5]].
    if (fills?.of !== now.fills) {
      fills = {
        of: now.fills,
        image: highlightsTreeDataImage(
          now.fills.map((fill) => [fill]),
          1,
        ),
      };
    }
    // The images come after the spread, so that the image replaces the moment's plain array of
    // fills.
    return highlightsTreeShaderInput({ ...now, atlas, bands: bands.image, fills: fills.image });
  };
}

/**
 * The origin in the corner is what the transform above reckons with; scaling from the centre would
 * shift the tree.
 */
const styles = Styles.create({
  tree: { ...size, left: 0, position: 'absolute', top: 0, transformOrigin: '0 0' },
  layer: { left: 0, position: 'absolute', top: 0 },
  bloom: { mixBlendMode: 'screen' },
});

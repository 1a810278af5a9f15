/*
 * Draws the rods as textured quads whose light is worked out in GLSL. The mesh gives each sprite
 * four vertices, and the vertex shader divides the vertex number by four to find the rod's row in
 * the data images `bands`, `fills` and `rods`. It hands what it reads to the fragment shader as
 * flat values, which then picks an atlas row and a colour for each pixel. Mesh and data images
 * must therefore keep the same order of sprites.
 */
import type { ShaderInput, ShaderMesh, ShaderSource } from '#/platform/ShaderSurface';
import { HIGHLIGHTS_TREE_ATLAS_HEIGHT, highlightsTreeSceneBands } from './highlightsTreeBands';
import { highlightsTreeSceneImageColumn, highlightsTreeSceneSpan } from './highlightsTreeCamera';
import { highlightsTreeDataDecoder, highlightsTreeDataImage } from './highlightsTreeData';
import { HIGHLIGHTS_TREE_LEVEL_COUNT } from './highlightsTreeLayout';
import {
  HIGHLIGHTS_TREE_LIGHT_AMBIENT,
  HIGHLIGHTS_TREE_LIGHT_GLOW,
  HIGHLIGHTS_TREE_LIGHT_PREVIEW,
  HIGHLIGHTS_TREE_LIGHT_TWINKLE,
  type HighlightsTreeLightState,
} from './highlightsTreeLights';
import {
  HIGHLIGHTS_TREE_EXPOSURE_AT,
  HIGHLIGHTS_TREE_ROD_RADIUS,
  HIGHLIGHTS_TREE_SCENE_SPRITES,
} from './highlightsTreeScene';

const sprites = HIGHLIGHTS_TREE_SCENE_SPRITES;

/** One quad for each rod, which reaches as high as the rod may; its places are the atlas's columns. */
export function highlightsTreeSceneMeshMake(): ShaderMesh {
  const corners = new Float32Array(sprites.length * 8);
  const places = new Float32Array(sprites.length * 8);
  const triangles = new Uint16Array(sprites.length * 6);
  sprites.forEach(({ atlasX, height, highest, width, x, y }, index) => {
    // The quad reaches half a unit past the rod at both ends; rows that lie in no band are
    // discarded by the fragment shader.
    const top = highest - 0.5;
    const bottom = y + height + 0.5;
    const quad = (left: number) => [
      left,
      top,
      left + width,
      top,
      left + width,
      bottom,
      left,
      bottom,
    ];
    // Both quads share their top and bottom, so a place has the atlas's x but the scene's y. The
    // fragment shader turns that y into an atlas row with the band's offset.
    corners.set(quad(x), index * 8);
    places.set(quad(atlasX), index * 8);
    // Sprite 2 starts at vertex 8 and gives the triangles 8, 9, 10 and 8, 10, 11. Sprites can't
    // share vertices, or `gl_VertexID / 4` would name the wrong rod.
    const first = index * 4;
    triangles.set([first, first + 1, first + 2, first, first + 2, first + 3], index * 6);
  });
  return { corners, places, triangles };
}

/**
 * Three bands (body, strip, dome) of three numbers each; the vertex shader reads them from columns
 * 0, 3 and 6.
 */
const BANDS_WIDTH = 9;

/** The rods' bands at a rise, a row for each rod; an empty one hides it. */
export function highlightsTreeSceneRodsData(rise: number) {
  const rows = highlightsTreeSceneBands(rise).map((bands) =>
    bands.flatMap(({ from, to, offset }) => [from, to, offset]),
  );
  return highlightsTreeDataImage(rows, BANDS_WIDTH);
}

const LEVELS = HIGHLIGHTS_TREE_LEVEL_COUNT;
/**
 * The vertex shader reads the exposures from columns 3 to 6 into a `vec4`, so the list must have
 * four entries; the lights begin right after them.
 */
const EXPOSURES = HIGHLIGHTS_TREE_EXPOSURE_AT.length;

/** What stays of each rod: its middle in the atlas, its half width, its height, exposures, lights. */
const rods = highlightsTreeDataImage(
  sprites.map(({ atlasX, height, rod, tip, x, y }) => [
    atlasX + highlightsTreeSceneImageColumn(rod.cameraX, rod.cameraZ) - x,
    highlightsTreeSceneSpan(HIGHLIGHTS_TREE_ROD_RADIUS, rod.cameraZ),
    y + height - tip,
    ...rod.exposures,
    ...rod.litFirst,
    ...rod.litSecond,
  ]),
  3 + EXPOSURES + 2 * LEVELS,
);

/**
 * Writes one GLSL line for each stretch between two places. A line leaves the exposure alone below
 * its stretch and replaces it above, so their order matters: with places 0, 0.5 and 1, a share of
 * 0.75 first becomes `exposures[1]`, then goes halfway to `exposures[2]`.
 */
const exposureSteps = HIGHLIGHTS_TREE_EXPOSURE_AT.slice(1).map((share, index) => {
  const from = HIGHLIGHTS_TREE_EXPOSURE_AT[index] ?? 0;
  // `toFixed` keeps the decimal point, without which GLSL ES would take a whole number for an int
  // and refuse to mix it with floats.
  const run = (share - from).toFixed(3);
  return `exposure = mix(exposure, exposures[${index + 1}], clamp((share - ${from.toFixed(3)}) / ${run}, 0.0, 1.0));`;
});

/** What a pixel must know of its rod; it is found out once for each corner. */
const rodFields = (way: 'in' | 'out') => `
flat ${way} vec3 body;
flat ${way} vec3 strip;
flat ${way} vec3 dome;
flat ${way} vec4 exposures;
flat ${way} vec3 shape;
flat ${way} vec2 lights;`;

/**
 * The `#version` line must come first in the string. Level 0 adds only its preview light; each
 * later level adds ambient light for every rod, plus glow and twinkle as the rod's own columns
 * say. The light constants are pasted in as they print, so they need a fraction to count as
 * floats. The shimmer stays between 0.9 and 1, shifted from rod to rod. The last line flips y, as
 * clip space points up.
 */
const vertex = `#version 300 es
precision highp float;
precision highp sampler2D;

uniform vec2 surfaceSize;
uniform float time;
uniform float weights[${LEVELS}];
uniform float pulses[${LEVELS}];
uniform sampler2D bands;
uniform sampler2D fills;
uniform sampler2D rods;

in vec2 corner;
in vec2 place;
out vec2 at;
${rodFields('out')}
${['bands', 'fills', 'rods'].map(highlightsTreeDataDecoder).join('\n')}

vec3 bandOf(float rod, float first) {
  return vec3(bandsValue(rod, first), bandsValue(rod, first + 1.0), bandsValue(rod, first + 2.0));
}

float lightOf(float rod) {
  float light = weights[0] * ${HIGHLIGHTS_TREE_LIGHT_PREVIEW};
  for (int level = 1; level < ${LEVELS}; level++) {
    float glows = rodsValue(rod, ${3 + EXPOSURES}.0 + float(level));
    float twinkles = rodsValue(rod, ${3 + EXPOSURES + LEVELS}.0 + float(level));
    light += weights[level] * (${HIGHLIGHTS_TREE_LIGHT_AMBIENT} + ${HIGHLIGHTS_TREE_LIGHT_GLOW} * glows
      + ${HIGHLIGHTS_TREE_LIGHT_TWINKLE} * twinkles * pulses[level]);
  }
  return light;
}

void main() {
  float rod = float(gl_VertexID / 4);
  at = place;
  body = bandOf(rod, 0.0);
  strip = bandOf(rod, 3.0);
  dome = bandOf(rod, 6.0);
  exposures = vec4(rodsValue(rod, 3.0), rodsValue(rod, 4.0), rodsValue(rod, 5.0), rodsValue(rod, 6.0));
  shape = vec3(rodsValue(rod, 0.0), rodsValue(rod, 1.0), rodsValue(rod, 2.0));
  float shimmer = 0.95 + 0.05 * sin(time * 2.3 + rod * 1.7);
  lights = vec2(fillsValue(rod, 0.0), lightOf(rod) * shimmer);
  vec2 share = corner / surfaceSize;
  gl_Position = vec4(share.x * 2.0 - 1.0, 1.0 - share.y * 2.0, 0.0, 1.0);
}`;

/**
 * A row is looked for in the body, then the strip, then the dome; row 100 in a band with offset
 * -20 reads atlas row 80. Light climbs from the bottom with a soft edge 0.16 high, and the factor
 * 1.16 lets a fill of 1 reach the very top. A fill of 0.5 gives 0.58 - height: full light up to
 * height 0.42, none from 0.58. `round` is 1 along the rod's middle and 0 at its edges, where `max`
 * keeps the root from a negative number.
 */
const fragment = `#version 300 es
precision highp float;
precision highp sampler2D;

uniform float atlasHeight;
uniform float amount;
uniform sampler2D atlas;

in vec2 at;
out vec4 color;
${rodFields('in')}

bool isIn(vec3 band) {
  return at.y >= band.x && at.y < band.y;
}

void main() {
  float row = at.y;
  float source = isIn(body) ? row + body.z : isIn(strip) ? row + strip.z : row + dome.z;
  if (!isIn(body) && !isIn(strip) && !isIn(dome)) discard;

  vec2 size = vec2(textureSize(atlas, 0));
  vec4 glass = texture(atlas, vec2(at.x, source) * (size.y / atlasHeight) / size);

  float bottom = body.y;
  float top = dome.x;
  float across = (at.x - shape.x) / shape.y;
  float share = clamp((bottom - row) / shape.z, 0.0, 1.0);
  float exposure = exposures[0];
  ${exposureSteps.join('\n  ')}

  float height = (bottom - row) / (bottom - top);
  float light = lights.y * smoothstep(0.0, 0.16, lights.x * 1.16 - height);

  float round = sqrt(max(0.0, 1.0 - across * across));
  // A lamp in the tip shines down the rod: the body fades into green glass.
  float lamp = exp(-(row - top) / 130.0);
  float shade = mix(0.4, 1.0, exposure);
  vec3 deep = vec3(0.05, 0.11, 0.02);
  vec3 green = vec3(0.42, 0.60, 0.03);
  vec3 lime = vec3(0.867, 0.949, 0.094);
  vec3 hot = vec3(1.0, 1.0, 0.88);
  vec3 tube = mix(deep, mix(green, lime, lamp), smoothstep(0.15, 1.0, round) * (0.45 + 0.55 * lamp));
  float core = exp(-across * across * 9.0);
  tube = mix(tube, hot, core * clamp(0.22 + 0.9 * lamp * light, 0.0, 1.0));
  tube *= shade;

  // The light of the others shines through the glass, most at its edges.
  vec3 dark = glass.rgb * shade;
  dark += glass.a * green * amount * (0.03 + 0.34 * pow(1.0 - round, 1.5)) * shade;
  float shown = smoothstep(0.0, 0.7, light);
  color = vec4(mix(dark, tube * glass.a, shown) + glass.rgb * glass.rgb * shown * 0.45, glass.a);
}`;

/**
 * Glass cylinders that fill with light from below. Each rod learns its bands and lights from the
 * data images; a pixel then finds the band of its row, which says where in the atlas the glass is.
 */
export const HIGHLIGHTS_TREE_SHADER: ShaderSource = { vertex, fragment };

/** All that the shader needs; `bands` and `fills` are data images, made anew when they change. */
export function highlightsTreeShaderInput({
  atlas,
  bands,
  brightness,
  fills,
  lightState,
  seconds,
}: {
  atlas: ImageBitmap;
  bands: ReturnType<typeof highlightsTreeDataImage>;
  /**
   * Becomes `amount`, which scales the green light that shines through unlit glass.
   */
  brightness: number;
  /**
   * A row for each rod, read at column 0: 0 leaves the rod dark, 1 lights it to the top.
   */
  fills: ReturnType<typeof highlightsTreeDataImage>;
  /**
   * One entry for each level, in order, as the shader indexes weights and pulses by level.
   */
  lightState: HighlightsTreeLightState;
  seconds: number;
}): ShaderInput {
  // `rods` is the same image on each call, since nothing in it depends on the rise or the lights.
  return {
    values: {
      atlasHeight: HIGHLIGHTS_TREE_ATLAS_HEIGHT,
      time: seconds,
      amount: brightness,
      weights: lightState.map(({ weight }) => weight),
      pulses: lightState.map(({ pulse }) => pulse),
    },
    textures: { atlas, bands, fills, rods },
  };
}

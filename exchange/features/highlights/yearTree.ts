/** A tree of upright glass rods under a bell, in points of its own: its axis is at 0, its foot too. */

/** From the outermost ring inwards. */
const RINGS = [
  { radius: 141, rods: 26 },
  { radius: 113, rods: 21 },
  { radius: 85, rods: 16 },
  { radius: 57, rods: 11 },
  { radius: 29, rods: 6 },
  { radius: 0, rods: 1 },
];
/** The scene is seen a little from above. */
const FLAT = 0.17;
/**
 * Also the corner radius of a rod, which makes its ends round.
 */
const HALF_WIDTH = 7.4;
/**
 * The foot is a half width and the top a height. bellAt() gives 168 at height 0 and closes to 0 at
 * 548; above the top it would raise a negative number to a fraction and give NaN.
 */
const BELL = { foot: 168, top: 548 };
/**
 * Height of the star's centre. The middle rod is 560 high, so its tip ends behind the star.
 */
const STAR = 556;
/** The share of the rods that glow at each level of the tree. */
const GLOWING = [0, 0.46, 0.74, 1];
/**
 * Fractional part of the golden ratio. Its multiples, taken modulo 1, spread evenly over 0 to 1,
 * so lit rods are scattered around the rings instead of standing in one block.
 */
const GOLDEN = 0.618_034;

type Rod = { x: number; z: number; height: number; isGlowing: boolean };

/**
 * Lays out the 81 rods ring by ring, marks those that glow by their index in that order, and only
 * then sorts them for drawing.
 */
function rodsOf(level: number): Rod[] {
  const rods = RINGS.flatMap(({ radius, rods: count }, ring) =>
    Array.from({ length: count }, (_, place) => {
      // Each ring is turned a little against the one before, so that the rods don't line up in
      // spokes.
      const turn = (place / count) * 2 * Math.PI + ring * 0.37;
      // Runs from 0 to 2 in five waves around the ring. It shortens an outermost rod by up to 22
      // %, from about 134 to 105, and does less the closer a ring is to the middle; the rod at
      // radius 0 keeps its full 560.
      const ripple = 1 + Math.sin(turn * 5 + ring * 1.9);
      return {
        height: (560 - 3.02 * radius) * (1 - 0.11 * (radius / 141) * ripple),
        x: radius * Math.cos(turn),
        z: radius * Math.sin(turn),
      };
    }),
  );
  // A rod glows when its fraction is below the share of the level. Rod 2 has 0.236 and glows from
  // level 1, rod 1 has 0.618 and waits for level 2. Shares grow with the level, so a lit rod stays
  // lit. The middle rod comes last in RINGS and glows at every level above 0, whatever the shares
  // are.
  const glows = (index: number) =>
    (index * GOLDEN) % 1 < GLOWING[level]! || (level > 0 && index === rods.length - 1);
  // Marking has to come before sorting, because the index means the place in the rings. SVG paints
  // later shapes over earlier ones, so the rods go from the back, with the smallest z, to the
  // front.
  return rods
    .map((rod, index) => ({ ...rod, isGlowing: glows(index) }))
    .sort((one, other) => one.z - other.z);
}

function rodSvg({ x, z, height, isGlowing }: Rod): string {
  // SVG's y grows downwards: a nearer rod stands lower on the picture, and heights are subtracted.
  const foot = z * FLAT;
  // Opacity by depth: 0.4 at the back (z = -141), 0.7 in the middle and 1 at the front.
  const near = 0.4 + 0.6 * ((z + 141) / 282);
  // The inset shortens the bar at both ends, which keeps the bright core inside the rounded rod.
  const bar = (half: number, fill: string, opacity: number, inset = 0) =>
    `<rect x="${x - half}" y="${foot - height + inset}" width="${2 * half}" height="${height - 2 * inset}"
    rx="${half}" fill="${fill}" opacity="${opacity}"/>`;
  // A dark bar lies under the gradient in either case, so that a see-through rod at the back
  // doesn't let those behind it shine through.
  if (!isGlowing) {
    return `${bar(HALF_WIDTH, '#171231', 0.92)}${bar(HALF_WIDTH, 'url(#glass)', near)}`;
  }
  return `<ellipse cx="${x}" cy="${foot - height + 12}" rx="26" ry="34" fill="url(#tip)" opacity="${near}"/>
  ${bar(HALF_WIDTH, '#1d2508', 1)}${bar(HALF_WIDTH, 'url(#lamp)', near)}
  ${bar(HALF_WIDTH * 0.3, 'url(#core)', near, 4)}`;
}

/** The bell's half width at a height: slender, with a round top. */
const bellAt = (height: number) => BELL.foot * (1 - (height / BELL.top) ** 1.12) ** 0.86;

function bellSvg(isLit: boolean): string {
  const heights = Array.from({ length: 41 }, (_, step) => (step / 40) * BELL.top);
  // Points of one edge from the foot up. The right edge is reversed when the two are joined, so
  // that the outline goes up one side and down the other without crossing itself.
  const side = (sign: number) => heights.map((height) => `${sign * bellAt(height)},${-height}`);
  const turns = [128, 236, 338, 432].map((height, turn) => {
    // A point on a wire, from the left edge at share 0 to the right edge at share 1. It climbs 46
    // on the way and hangs lowest against that slope in the middle, as if passing in front of the
    // bell.
    const at = (share: number) => {
      const row = height + (share - 0.5) * 46;
      const half = bellAt(row);
      return [-half * Math.cos(Math.PI * share), half * 0.2 * Math.sin(Math.PI * share) - row];
    };
    const wire = Array.from({ length: 25 }, (_, step) => at(step / 24).join());
    // Going up, the wires have 15, 12, 9 and 6 bulbs. Array.from passes just two arguments, so
    // count takes its default; the added half keeps bulbs off the wire's ends.
    const bulbs = Array.from({ length: 15 - 3 * turn }, (_, bulb, count = 15 - 3 * turn) => {
      const [x, y] = at((bulb + 0.5) / count);
      return `<circle cx="${x}" cy="${y}" r="8" fill="url(#tip)"/><circle cx="${x}" cy="${y}" r="2.4" fill="#ffffe8"/>`;
    });
    return `<polyline points="${wire.join(' ')}" fill="none" stroke="#968ece" stroke-opacity="0.5"/>
    <g opacity="${isLit ? 1 : 0.35}">${bulbs.join('')}</g>`;
  });
  return `<polygon points="${[...side(-1), ...side(1).reverse()].join(' ')}" fill="url(#bell)"
  stroke="#b4acf0" stroke-opacity="0.55" stroke-width="1.4"/>${turns.join('')}`;
}

function starSvg(isLit: boolean): string {
  // Ten corners, 36 degrees apart from the top, long and short by turns. Corner 10 falls on corner
  // 0, which closes the last facet.
  const at = (index: number) => {
    const radius = index % 2 === 0 ? 38 : 16;
    const angle = (index / 10) * 2 * Math.PI - Math.PI / 2;
    return `${radius * Math.cos(angle)},${radius * Math.sin(angle) - STAR}`;
  };
  // Each point has a light and a dark half.
  const facets = Array.from({ length: 10 }, (_, index) => {
    const [light, dark] = isLit ? ['#f6ff9a', '#b9d00c'] : ['#8f83d6', '#4a3f8c'];
    const fill = index % 2 === 0 ? dark : light;
    return `<polygon points="0,${-STAR} ${at(index)} ${at(index + 1)}" fill="${fill}"/>`;
  });
  const shine = isLit
    ? `<circle cy="${-STAR}" r="110" fill="url(#tip)"/>
    <g fill="#f6ff9a" opacity="0.7"><ellipse cy="${-STAR}" rx="96" ry="1.8"/>
    <ellipse cy="${-STAR}" rx="1.8" ry="96"/></g>`
    : '';
  return `${shine}${facets.join('')}`;
}

/** The tree at one of its four levels, from dark glass to all of its rods alight. */
export function yearTree(level: number): string {
  const isLit = level > 0;
  // Takes a whole level from 0 to 3. The share of lit rods also serves as the opacity of the glow
  // on the base, which is thus invisible at level 0.
  const light = GLOWING[level]!;
  const disc = (y: number, reach: number, rest: string) =>
    `<ellipse cy="${y}" rx="${reach}" ry="${reach * FLAT}" ${rest}/>`;
  // The result is a fragment that needs an svg element around it, with room above y = 0. Later
  // parts cover earlier ones: base, rods, bell, star.
  return `<defs>
    <linearGradient id="glass"><stop offset="0" stop-color="#8f84dc"/><stop offset="0.2" stop-color="#2a2358"/>
      <stop offset="0.32" stop-color="#cdc8ff"/><stop offset="0.46" stop-color="#1b1638"/>
      <stop offset="0.85" stop-color="#1b1638"/><stop offset="1" stop-color="#7468c4"/></linearGradient>
    <linearGradient id="lamp" x2="0" y2="1"><stop offset="0" stop-color="#e8fa4a"/>
      <stop offset="0.5" stop-color="#a9c215"/><stop offset="1" stop-color="#56690c"/></linearGradient>
    <linearGradient id="core" x2="0" y2="1"><stop offset="0" stop-color="#ffffe8"/>
      <stop offset="1" stop-color="#e4f46a" stop-opacity="0.4"/></linearGradient>
    <linearGradient id="bell"><stop offset="0" stop-color="#cfc8ff" stop-opacity="0.16"/>
      <stop offset="0.2" stop-color="#cfc8ff" stop-opacity="0.02"/><stop offset="0.8" stop-color="#cfc8ff" stop-opacity="0"/>
      <stop offset="1" stop-color="#cfc8ff" stop-opacity="0.12"/></linearGradient>
    <radialGradient id="tip"><stop offset="0" stop-color="#e8fa4a" stop-opacity="0.5"/>
      <stop offset="0.4" stop-color="#ddf218" stop-opacity="0.16"/><stop offset="1" stop-color="#ddf218" stop-opacity="0"/></radialGradient>
  </defs>
  ${disc(24, 184, 'fill="#0a0816" opacity="0.6"')}
  ${disc(14, 178, 'fill="#3b3273"')}
  ${disc(2, 178, 'fill="#221b48" stroke="#8f84dc" stroke-width="2"')}
  ${disc(2, 178, `fill="url(#tip)" opacity="${light}"`)}
  ${rodsOf(level).map(rodSvg).join('')}
  ${bellSvg(isLit)}
  ${starSvg(isLit)}`;
}

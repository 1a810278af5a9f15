import { HighlightsGoal as Goal } from '#/features/highlights/core/api/highlightsEnums';
import { textEscape } from '../../pictures/drawing';

const WIDTH = 1080;
const HEIGHT = 1920;
const AXIS = WIDTH / 2;
const TREE = { top: 400, bottom: 1130, rows: 17, reach: 330 };
/** How strongly the rods of a tree shine at each of its levels. */
const GLOW = [0, 0.45, 0.72, 1];
const TEXT_MOST = 60;

const GOALS: Record<Exclude<Goal, 'own_goal'>, string> = {
  [Goal.Invest]: 'Grow my money',
  [Goal.Profit]: 'Profit from trading',
  [Goal.Passive]: 'Earn passive income',
  [Goal.Protect]: 'Protect my savings',
  [Goal.Big]: 'Save up for something big',
};

const STATS: Record<string, string> = {
  daysWithKorvex: 'with Korvex',
  favouritePair: 'favourite pair',
  tradingVolume: 'traded',
  lendingEarned: 'earned in plans',
};

const words = (value: unknown) => textEscape(String(value).slice(0, TEXT_MOST));

function line(content: string, y: number, size: number, fill: string, weight = 600): string {
  return `<text x="${AXIS}" y="${y}" text-anchor="middle" font-family="Inter"
  font-weight="${weight}" font-size="${size}" fill="${fill}">${content}</text>`;
}

/** A glass rod on the tree's cone, seen from the side: nearer ones are longer, brighter and last. */
function rod(row: number, turn: number, glow: number): { depth: number; svg: string } {
  const part = row / (TREE.rows - 1);
  const y = TREE.top + part * (TREE.bottom - TREE.top);
  const reach = (0.12 + 0.88 * part) * TREE.reach;
  const depth = Math.cos(turn);
  const x = AXIS + Math.sin(turn) * reach;
  const tilt = 14 * depth;
  const strength = (0.3 + 0.7 * ((depth + 1) / 2)) * (0.35 + 0.65 * glow);
  const shape = `x1="${AXIS + Math.sin(turn) * 14}" y1="${y - 26}" x2="${x}" y2="${y + tilt}" stroke-linecap="round"`;
  const halo =
    glow > 0 ? `<line ${shape} stroke="#ddf218" stroke-width="30" opacity="${0.1 * glow}"/>` : '';
  const tip =
    glow > 0
      ? `<circle cx="${x}" cy="${y + tilt}" r="${6 + 5 * glow}" fill="#fff" opacity="${strength}"/>`
      : '';
  const color = glow > 0 ? 'url(#rod)' : '#4a4370';
  return {
    depth,
    svg: `${halo}<line ${shape} stroke="${color}" stroke-width="11" opacity="${strength}"/>
    <line ${shape} stroke="#fff" stroke-width="2.5" opacity="${strength * 0.7}"/>${tip}`,
  };
}

function tree(glow: number): string {
  const rods = Array.from({ length: TREE.rows }, (_, row) =>
    Array.from({ length: 4 + Math.floor(row / 2) }, (_, place, count = 4 + Math.floor(row / 2)) =>
      rod(row, row * 2.4 + (place / count) * 2 * Math.PI, glow),
    ),
  ).flat();
  const drawn = rods.sort((a, b) => a.depth - b.depth).map(({ svg }) => svg);
  const star = Array.from({ length: 10 }, (_, index) => {
    const radius = index % 2 === 0 ? 58 : 24;
    const angle = (index / 10) * 2 * Math.PI - Math.PI / 2;
    return `${AXIS + radius * Math.cos(angle)},${TREE.top - 70 + radius * Math.sin(angle)}`;
  });
  return `<ellipse cx="${AXIS}" cy="${TREE.bottom + 60}" rx="${TREE.reach}" ry="46" fill="#241e4a"/>
  <ellipse cx="${AXIS}" cy="${TREE.bottom + 46}" rx="${TREE.reach - 30}" ry="36" fill="#342b66"/>
  <line x1="${AXIS}" y1="${TREE.top - 40}" x2="${AXIS}" y2="${TREE.bottom + 50}" stroke="#5a5086" stroke-width="12"/>
  ${drawn.join('')}
  <polygon points="${star.join(' ')}" fill="${glow > 0 ? '#ddf218' : '#5a5086'}" stroke="#fff" stroke-opacity="0.5" stroke-width="3" stroke-linejoin="round"/>`;
}

/** One pill under another, as wide as its words. */
function goalPills(goals: string[], top: number): string {
  return goals
    .map((goal, index) => {
      const width = Math.min(Math.max(goal.length * 21 + 88, 260), WIDTH - 120);
      const y = top + index * 84;
      return `<rect x="${AXIS - width / 2}" y="${y}" width="${width}" height="68" rx="34"
      fill="#ddf218"/>${line(words(goal), y + 46, 34, '#0f0c1c')}`;
    })
    .join('');
}

function statCells(stats: [name: string, value: string][], top: number): string {
  return stats
    .map(([name, value], index) => {
      const isAlone = stats.length % 2 === 1 && index === stats.length - 1;
      const x = isAlone ? AXIS : index % 2 === 0 ? 300 : 780;
      const y = top + Math.floor(index / 2) * 128;
      return `<g transform="translate(${x - AXIS} 0)">${line(words(value), y, 48, '#fff')}
      ${line(STATS[name]!, y + 44, 28, '#a9a2cf', 400)}</g>`;
    })
    .join('');
}

/** The picture of a user's year and goals. All that it shows comes from outside. */
export function yearPicture(body: Record<string, unknown>): string {
  const glow = GLOW[Number(body.level)] ?? 0;
  const wanted: unknown[] = Array.isArray(body.goals) ? body.goals : [];
  const own = typeof body.ownGoal === 'string' && wanted.includes(Goal.Own) ? [body.ownGoal] : [];
  const named = Object.entries(GOALS).filter(([goal]) => wanted.includes(goal));
  const goals = [...named.map(([, name]) => name), ...own].slice(0, 3);
  const given = (body.variant === 'stats' && (body.stats as Record<string, unknown>)) || {};
  const stats = Object.keys(STATS).flatMap((name): [string, string][] =>
    typeof given[name] === 'string' ? [[name, given[name]]] : [],
  );
  const statsTop = HEIGHT - 110 - Math.ceil(stats.length / 2) * 128;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}">
  <defs>
    <radialGradient id="sky" cx="0.5" cy="0.42" r="0.62">
      <stop offset="0" stop-color="#241e4a"/><stop offset="1" stop-color="#0f0c1c"/>
    </radialGradient>
    <radialGradient id="halo"><stop offset="0" stop-color="#ddf218" stop-opacity="${0.34 * glow}"/>
      <stop offset="1" stop-color="#ddf218" stop-opacity="0"/></radialGradient>
    <linearGradient id="rod" gradientUnits="userSpaceOnUse" x1="${AXIS - TREE.reach}" y1="0" x2="${AXIS + TREE.reach}" y2="0">
      <stop offset="0" stop-color="#eefb6a"/><stop offset="0.5" stop-color="#ddf218"/><stop offset="1" stop-color="#eefb6a"/>
    </linearGradient>
  </defs>
  <rect width="100%" height="100%" fill="url(#sky)"/>
  <circle cx="${AXIS}" cy="780" r="620" fill="url(#halo)"/>
  ${line('Korvex', 130, 44, '#ddf218')}
  ${line(body.variant === 'stats' ? 'My year' : 'My first day', 222, 84, '#fff')}
  ${tree(glow)}
  ${goalPills(goals, 1250)}
  ${statCells(stats, statsTop)}
</svg>`;
}

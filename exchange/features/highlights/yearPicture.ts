import { HighlightsGoal as Goal } from '#/features/highlights/core/api/highlightsEnums';
import { textEscape } from '../../pictures/drawing';
import { yearTree } from './yearTree';

const WIDTH = 1080;
const HEIGHT = 1920;
const AXIS = WIDTH / 2;
const LEVELS = 4;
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

/** One pill under another, as wide as its words. */
function goalPills(goals: string[], top: number): string {
  return goals
    .map((goal, index) => {
      const width = Math.min(Math.max(goal.length * 21 + 88, 260), WIDTH - 120);
      const y = top + index * 84;
      return `<rect x="${AXIS - width / 2}" y="${y}" width="${width}" height="68" rx="34"
      fill="#ddf218"/>${line(words(goal), y + 46, Math.min(34, 1500 / goal.length), '#0f0c1c')}`;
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
  const given = Number(body.level);
  const level = Number.isInteger(given) && given > 0 && given < LEVELS ? given : 0;
  const wanted: unknown[] = Array.isArray(body.goals) ? body.goals : [];
  const own = typeof body.ownGoal === 'string' && wanted.includes(Goal.Own) ? [body.ownGoal] : [];
  const named = Object.entries(GOALS).filter(([goal]) => wanted.includes(goal));
  const goals = [...own, ...named.map(([, name]) => name)].slice(0, 3);
  const told = (body.variant === 'stats' && (body.stats as Record<string, unknown>)) || {};
  const stats = Object.keys(STATS).flatMap((name): [string, string][] =>
    typeof told[name] === 'string' ? [[name, told[name]]] : [],
  );
  const statsTop = HEIGHT - 20 - Math.ceil(stats.length / 2) * 128;
  // With less to tell, the tree has more room.
  const foot = (stats.length ? 1392 : 1560) - goals.length * 84;
  const size = Math.min((foot - 340) / 600, 1.7);
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}">
  <defs>
    <radialGradient id="sky" cx="0.5" cy="0.42" r="0.62">
      <stop offset="0" stop-color="#241e4a"/><stop offset="1" stop-color="#0f0c1c"/>
    </radialGradient>
    <radialGradient id="halo"><stop offset="0" stop-color="#ddf218" stop-opacity="${0.12 * level}"/>
      <stop offset="1" stop-color="#ddf218" stop-opacity="0"/></radialGradient>
  </defs>
  <rect width="100%" height="100%" fill="url(#sky)"/>
  <circle cx="${AXIS}" cy="${foot - 300 * size}" r="620" fill="url(#halo)"/>
  ${line('Korvex', 130, 44, '#ddf218')}
  ${line(body.variant === 'stats' ? 'My year' : 'My first day', 222, 84, '#fff')}
  <g transform="translate(${AXIS} ${foot}) scale(${size})">${yearTree(level)}</g>
  ${goalPills(goals, foot + 110)}
  ${statCells(stats, statsTop)}
</svg>`;
}

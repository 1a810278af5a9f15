/*
 * Draws the picture that a user shares as an SVG of 1080 by 1920: a heading, a tree on a glowing
 * ground, the goals as pills and a few figures at the bottom. yearPicture takes each field from
 * the request body only if its type fits and otherwise goes without it. It then works out where
 * the tree stands from the number of goals and figures, and the helpers lay out their parts from
 * the heights that it hands them. Text from the body passes through words, which shortens and
 * escapes it, before line puts it into markup.
 */
import { HighlightsGoal as Goal } from '#/features/highlights/core/api/highlightsEnums';
import type { Language, Phrase } from '../../engine/languages';
import { textEscape } from '../../pictures/drawing';
import { yearTree } from './yearTree';

const WIDTH = 1080;
const HEIGHT = 1920;
const AXIS = WIDTH / 2;
/**
 * Levels run from 0 to 3.
 */
const LEVELS = 4;
const TEXT_MOST = 60;

/**
 * The own goal is left out because its words come from the user. The order here is the order of
 * the pills.
 */
const GOALS: Record<Exclude<Goal, 'own_goal'>, Phrase> = {
  [Goal.Invest]: { en: 'Grow my money', uk: 'Примножити гроші', zh: '让资产增值' },
  [Goal.Profit]: { en: 'Profit from trading', uk: 'Заробляти на торгівлі', zh: '通过交易盈利' },
  [Goal.Passive]: {
    en: 'Earn passive income',
    uk: 'Отримувати пасивний дохід',
    zh: '赚取被动收入',
  },
  [Goal.Protect]: { en: 'Protect my savings', uk: 'Захистити заощадження', zh: '守护我的积蓄' },
  [Goal.Big]: {
    en: 'Save up for something big',
    uk: 'Заощадити на щось велике',
    zh: '为大目标存钱',
  },
};

const YEAR: Phrase = { en: 'My year', uk: 'Мій рік', zh: '我的一年' };
const FIRST_DAY: Phrase = { en: 'My first day', uk: 'Мій перший день', zh: '我的第一天' };

/**
 * The keys are also the list of figures that are accepted, in the order in which they are shown.
 */
const STATS: Record<string, Phrase> = {
  daysWithKorvex: { en: 'with Korvex', uk: 'з Korvex', zh: '与 Korvex 相伴' },
  favouritePair: { en: 'favourite pair', uk: 'улюблена пара', zh: '最爱交易对' },
  tradingVolume: { en: 'traded', uk: 'обсяг торгівлі', zh: '交易量' },
  lendingEarned: { en: 'earned in plans', uk: 'зароблено у планах', zh: '理财收益' },
};

/**
 * These are replacement patterns for the English ending: "$&" puts back what was matched, so "12
 * days" stays as it is in English and becomes "12 дн." in Ukrainian.
 */
const DAYS: Phrase = { en: '$&', uk: ' дн.', zh: ' 天' };

/**
 * Cutting comes before escaping, so that the cut can't fall inside an entity such as &amp; and
 * leave broken markup.
 */
const words = (value: unknown) => textEscape(String(value).slice(0, TEXT_MOST));

/**
 * The content goes in as it is, so callers must escape it or pass fixed words. The y is the
 * baseline of the text, not its top.
 */
function line(content: string, y: number, size: number, fill: string, weight = 600): string {
  return `<text x="${AXIS}" y="${y}" text-anchor="middle" font-family="Inter"
  font-weight="${weight}" font-size="${size}" fill="${fill}">${content}</text>`;
}

/** One pill under another, as wide as its words. */
function goalPills(goals: string[], top: number): string {
  return goals
    .map((goal, index) => {
      // Chinese letters are as wide as they are high.
      const length = goal.length * 21 + (goal.match(/\p{Script=Han}/gu)?.length ?? 0) * 13;
      // Leaves 44 on either side of the words and keeps the pill between 260 and 960 wide. "Grow
      // my money" has 13 letters, so 273 + 88 = 361; five Chinese letters give 170 + 88 = 258,
      // which is raised to 260.
      const width = Math.min(Math.max(length + 88, 260), WIDTH - 120);
      // Each pill is 68 high and has 16 of space below it.
      const y = top + index * 84;
      // Long words are set smaller so that they fit the widest pill: 60 Latin letters count as
      // 1260, which gives a size of 25 instead of 34.
      return `<rect x="${AXIS - width / 2}" y="${y}" width="${width}" height="68" rx="34"
      fill="#ddf218"/>${line(words(goal), y + 46, Math.min(34, 31_500 / length), '#0f0c1c')}`;
    })
    .join('');
}

function statCells(
  language: Language,
  stats: [name: string, value: string][],
  top: number,
): string {
  return stats
    .map(([name, value], index) => {
      // Cells stand in two columns, and a last one without a partner moves to the middle.
      const isAlone = stats.length % 2 === 1 && index === stats.length - 1;
      const x = isAlone ? AXIS : index % 2 === 0 ? 300 : 780;
      const y = top + Math.floor(index / 2) * 128;
      // Since line always centres on the axis, the whole group is shifted instead, by 240 to the
      // left or right or not at all.
      return `<g transform="translate(${x - AXIS} 0)">${line(words(value), y, 48, '#fff')}
      ${line(STATS[name]![language], y + 44, 28, '#a9a2cf', 400)}</g>`;
    })
    .join('');
}

/** The picture of a user's year and goals. All that it shows comes from outside. */
export function yearPicture(language: Language, body: Record<string, unknown>): string {
  const given = Number(body.level);
  // A missing level turns into NaN and, like 1.5 or 4, falls back to 0.
  const level = Number.isInteger(given) && given > 0 && given < LEVELS ? given : 0;
  const wanted: unknown[] = Array.isArray(body.goals) ? body.goals : [];
  const own = typeof body.ownGoal === 'string' && wanted.includes(Goal.Own) ? [body.ownGoal] : [];
  // Going through GOALS rather than the given list drops unknown goals and shows a repeated one
  // once.
  const named = Object.entries(GOALS).filter(([goal]) => wanted.includes(goal));
  // The own goal stands first, so the limit of three never cuts it off.
  const goals = [...own, ...named.map(([, name]) => name[language])].slice(0, 3);
  // Any variant but "stats", or one sent without figures, leaves an empty object and so no cells.
  const told = (body.variant === 'stats' && (body.stats as Record<string, unknown>)) || {};
  // The app counts the days in English.
  const stats = Object.keys(STATS).flatMap((name): [string, string][] =>
    typeof told[name] === 'string' ? [[name, told[name].replace(/ days?$/, DAYS[language])]] : [],
  );
  // Measured up from the bottom: three or four figures take two rows, so they start at 1920 - 20 -
  // 256 = 1644.
  const statsTop = HEIGHT - 20 - Math.ceil(stats.length / 2) * 128;
  // With less to tell, the tree has more room.
  const foot = (stats.length ? 1392 : 1560) - goals.length * 84;
  // Each goal raises the foot of the tree by the 84 that its pill takes, so the last pill ends at
  // the same height for any number of them. Three goals with figures put the foot at 1140 and the
  // scale at 800 / 600, about 1.33; with neither, the scale would be 2.03 and is held at 1.7.
  const size = Math.min((foot - 340) / 600, 1.7);
  // The halo grows stronger with the level, from invisible at 0 to an opacity of 0.36 at 3, and
  // its centre moves with the size of the tree.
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
  ${line((body.variant === 'stats' ? YEAR : FIRST_DAY)[language], 222, 84, '#fff')}
  <g transform="translate(${AXIS} ${foot}) scale(${size})">${yearTree(level)}</g>
  ${goalPills(goals, foot + 110)}
  ${statCells(language, stats, statsTop)}
</svg>`;
}

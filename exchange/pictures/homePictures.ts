/**
 * Builds the home screen's pictures as SVG texts once, when the module loads, and keeps them in a
 * map by file name. Slides share a backdrop of two faint circles and have no fill of their own
 * behind them; tiles bring their own gradient and differ only in two colours and one line drawing.
 */
const LINE = 'fill="none" stroke="#fff" stroke-linecap="round" stroke-linejoin="round"';

/** For the home screen's gradient. */
const slide = (body: string) => `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 342 310">
<circle cx="171" cy="155" r="140" fill="#fff" opacity=".06"/>
<circle cx="171" cy="155" r="96" fill="#fff" opacity=".08"/>${body}</svg>`;

/**
 * The gradient runs from the top left corner to the bottom right. Each tile calls it "g", which
 * works while each is a document of its own; put inline into one page, the ids would clash.
 */
const tile = (
  from: string,
  to: string,
  path: string,
) => `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 120">
<linearGradient id="g" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>
<rect width="120" height="120" rx="14" fill="url(#g)"/><circle cx="60" cy="60" r="44" fill="#fff" opacity=".14"/>
<path d="${path}" ${LINE} stroke-width="3.5"/></svg>`;

/**
 * The wick reaches 16 beyond the body at both ends and is centred on it. For x 82, y 170 and
 * height 48, the body spans 82 to 108 across, and the wick 93 to 97 across and 154 to 234 down.
 */
const candle = (x: number, y: number, height: number, color: string) =>
  `<rect x="${x + 11}" y="${y - 16}" width="4" height="${height + 32}" rx="2" fill="${color}"/>
<rect x="${x}" y="${y}" width="26" height="${height}" rx="6" fill="${color}"/>`;

/**
 * Candles stand 38 apart and are 26 wide, which leaves gaps of 12. Together they span 82 to 260,
 * centred on the slide's middle at 171.
 */
const TRADE = [
  candle(82, 170, 48, '#fff'),
  candle(120, 140, 52, '#4ade80'),
  candle(158, 148, 30, '#fff'),
  candle(196, 104, 66, '#4ade80'),
  candle(234, 68, 58, '#4ade80'),
];

/**
 * Both cards turn around the centre of the slide's circles. The pale one is drawn first, 20
 * further right and 20 higher, so that it shows from behind the dark one.
 */
const CARD = `<g transform="rotate(-12 171 155)"><rect x="81" y="82" width="200" height="126" rx="16" fill="#fff" opacity=".3"/>
<rect x="61" y="102" width="200" height="126" rx="16" fill="#11121c"/><rect x="81" y="146" width="34" height="26" rx="6" fill="#f2c879"/>
<path d="M83 204h40m14 0h40M224 120a22 22 0 0 1 0 24m12-30a34 34 0 0 1 0 36" ${LINE} stroke-width="5"/></g>`;

/** The pictures of the home screen's slides and banners, by their file names. */
export const HOME_PICTURES = new Map([
  ['trade.svg', slide(TRADE.join(''))],
  ['card.svg', slide(CARD)],
  [
    'schedule.svg',
    tile(
      '#3b82f6',
      '#6d5cf0',
      'M42 41h36a4 4 0 0 1 4 4v33a4 4 0 0 1-4 4H42a4 4 0 0 1-4-4V45a4 4 0 0 1 4-4zM38 53h44M49 36v9M71 36v9M51 67l6 6 12-12',
    ),
  ],
  [
    'earn.svg',
    tile(
      '#10b981',
      '#0e7490',
      'M41 81V69M54 81V61M67 81V65M80 81V54M39 56l15-13 12 8 15-14M71 37h10v10',
    ),
  ],
  [
    'friends.svg',
    tile(
      '#fb923c',
      '#e11d74',
      'M44 49a9 9 0 1 0 18 0 9 9 0 1 0-18 0M36 81c0-21 34-21 34 0M78 50v16M70 58h16',
    ),
  ],
  [
    'cardTile.svg',
    tile(
      '#4f46e5',
      '#11121c',
      'M36 44h48a4 4 0 0 1 4 4v26a4 4 0 0 1-4 4H36a4 4 0 0 1-4-4V48a4 4 0 0 1 4-4zM32 55h56M40 69h12',
    ),
  ],
  [
    'pay.svg',
    tile(
      '#0ea5e9',
      '#1d4ed8',
      'M48 34h24a4 4 0 0 1 4 4v44a4 4 0 0 1-4 4H48a4 4 0 0 1-4-4V38a4 4 0 0 1 4-4zM53 61l5 5 10-11M57 79h6',
    ),
  ],
  ['year.svg', tile('#7c3aed', '#1e1b4b', 'M60 34l7 19 19 7-19 7-7 19-7-19-19-7 19-7z')],
]);

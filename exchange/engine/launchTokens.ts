type Row = [ticker: string, name: string, price: number, color: string, summary: string];

const ROWS: Row[] = [
  [
    'LUMQ',
    'Lumiq',
    0.25,
    '#5b5bd6',
    'A marketplace where rooftop solar owners sell spare power to their neighbours.',
  ],
  [
    'ORVN',
    'Orvane',
    0.08,
    '#0f9d8a',
    'Cargo insurance that pays out by itself when a ship is late.',
  ],
  [
    'TESK',
    'Teskra',
    1.2,
    '#d9662b',
    'Rents idle graphics cards to animation studios by the minute.',
  ],
  [
    'VELM',
    'Velmora',
    0.5,
    '#b23a7a',
    'Splits music royalties among everybody on a track, every day.',
  ],
  [
    'QIRO',
    'Qiron',
    0.04,
    '#2878c8',
    'Weather stations run by farmers, who are paid for their readings.',
  ],
  ['BRAQ', 'Braqet', 0.6, '#7a8b1e', 'Tickets that can be resold only at their face value.'],
  ['NUVK', 'Nuvik', 0.15, '#3f7f93', 'Encrypted storage spread over thousands of home servers.'],
  ['SLVN', 'Solvenna', 2, '#c0392b', 'Short loans to small exporters, backed by their invoices.'],
  ['HADR', 'Hadrix', 0.32, '#6c4ab6', 'Proves where a spare part was made and who has owned it.'],
  ['PELQ', 'Pelquin', 0.1, '#1f8f4e', 'Street maps kept up to date by delivery riders.'],
  ['ZOMR', 'Zomira', 0.75, '#c98a12', 'Game items that players carry from one world to the next.'],
  [
    'KELV',
    'Kelvara',
    0.2,
    '#2b6cb0',
    'Tracks the temperature of medicines from factory to pharmacy.',
  ],
  [
    'DRUV',
    'Druvo',
    0.05,
    '#8a5a2b',
    'Shares the income of charging points with those who fund them.',
  ],
  ['FENQ', 'Fenqo', 0.4, '#d1495b', 'Pays translators for each sentence as it is accepted.'],
  [
    'MIRV',
    'Mirvane',
    1.5,
    '#00798c',
    'Lets researchers buy health data with the consent of its owners.',
  ],
  [
    'OSTQ',
    'Ostiq',
    0.12,
    '#55606e',
    'Door keys that landlords hand out and take back from a phone.',
  ],
  [
    'YARV',
    'Yarvel',
    0.9,
    '#9c3fb0',
    'A register of carbon credits in which none can be sold twice.',
  ],
];

/** Invented tokens that the launchpad sells. None of them has a market or a network yet. */
export const LAUNCH_TOKENS = ROWS.map(([ticker, name, price, color, summary]) => ({
  ticker,
  name,
  price,
  color,
  summary,
  slug: name.toLowerCase(),
}));

/** The launchpad's first project was the exchange's own token. */
export const KXT_LAUNCH = {
  ticker: 'KXT',
  name: 'Korvex Token',
  price: 20,
  summary: 'The exchange’s own token: it lowers fees and opens the launchpad.',
  slug: 'korvex-token',
};

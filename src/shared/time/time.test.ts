import { i18n } from '#/shared/localization/core/i18n';
import { localizationDateUpdate } from '#/shared/localization/localizationDateUpdate';
import { t } from '#/shared/localization/t';
import { fileNameDays } from '#/shared/other/utils/files/fileNameDays';
import { dateFromSeconds, dateInternalReinterpret } from './date';
import { dateAlignToEndOf, dateAlignToStartOf, dateIsSameDay } from './dateAlign';
import { dateFormat, dateFormatWithMask } from './dateFormat';
import { dateRangeFormat, dateRangeFromDate } from './dateRange';
import { dateRangeBounds } from './dateRangeBounds';
import {
  DURATION_DAY,
  DURATION_HOUR,
  DURATION_MINUTE,
  durationFromLiteral,
  durationFromSeconds,
} from './duration';
import { durationFormat, durationFormatExplicit } from './durationFormat';
import { TimeUnit } from './TimeUnit';
import { TimeZone } from './TimeZone';

const utc = { timeZone: TimeZone.Utc };

const languages: [language: string, texts: string[]][] = [
  [
    'en',
    [
      '7 Mar 2025, 09:05',
      'Friday, 7 Mar',
      'March 2025',
      '07.03',
      '09:05',
      '07 Mar 2025',
      '07-17 Mar 2025',
      '07 Mar - 01 Apr 2025',
      '07 Mar 2025 - 02 Jan 2026',
    ],
  ],
  [
    'uk',
    [
      '7 бер. 2025, 09:05',
      'П’ятниця, 7 бер.',
      'Березень 2025',
      '07.03',
      '09:05',
      '07 бер. 2025',
      '07-17 бер. 2025',
      '07 бер. - 01 квіт. 2025',
      '07 бер. 2025 - 02 січ. 2026',
    ],
  ],
  [
    'zh_Hans',
    [
      '2025年3月7日 09:05',
      '3月7日 星期五',
      '2025年3月',
      '03.07',
      '09:05',
      '2025年3月7日',
      '2025年3月7日-17日',
      '2025年3月7日 - 4月1日',
      '2025年3月7日 - 2026年1月2日',
    ],
  ],
];

afterEach(async () => {
  await i18n.changeLanguage('en');
  localizationDateUpdate();
});

test.each(languages)('dates in "%s" have its order and names', async (language, texts) => {
  const { textsNest } = await import('../../../scripts/texts');
  if (language !== 'en') {
    const file = await import(`../../../exchange/texts/${language}/shared.json`);
    i18n.addResourceBundle(
      language.slice(0, 2),
      'translation',
      textsNest(Object.entries(file.default)),
    );
  }
  await i18n.changeLanguage(language);
  localizationDateUpdate();
  const date = new Date('2025-03-07T09:05:30Z');
  const range = (to: string) => dateRangeFormat({ from: date, to: new Date(to) }, utc);
  const written = [
    dateFormat(date, utc),
    dateFormatWithMask(date, { ...utc, mask: 'dddd, D MMM' }),
    dateFormatWithMask(date, { ...utc, mask: 'MMMM YYYY' }),
    dateFormatWithMask(date, { ...utc, mask: 'DD.MM' }),
    dateFormatWithMask(date, { ...utc, mask: 'HH:mm' }),
    ...['2025-03-07T23:00Z', '2025-03-17', '2025-04-01', '2026-01-02'].map(range),
  ];
  expect(written.map((text) => text.replaceAll('\u00a0', ' ').replaceAll('\u2060', ''))).toEqual(
    texts,
  );

  expect(fileNameDays([new Date('2025-03-07T12:00')])).toBe(texts[0]!.split(/,? 09/)[0]);
});

test('a line may end only between the day and the time', () => {
  expect(dateFormat(new Date('2025-03-07T09:05Z'), utc)).toBe('7\u00a0Mar\u00a02025, 09:05');
});

test('alignment changes the date in place', () => {
  const date = new Date('2024-02-10T09:05:30Z');
  expect(dateAlignToEndOf(date, TimeUnit.Month, utc)).toBe(date);
  expect(date.toISOString()).toBe('2024-02-29T23:59:59.999Z');
  dateAlignToStartOf(date, TimeUnit.Day, utc);
  expect(date.toISOString()).toBe('2024-02-29T00:00:00.000Z');
  expect(dateIsSameDay(date, new Date('2024-02-29T23:59Z'), utc)).toBe(true);
  expect(dateIsSameDay(date, new Date('2024-03-01T00:00Z'), utc)).toBe(false);
});

test('a wall clock of UTC becomes the same wall clock here', () => {
  const date = new Date('2025-07-01T00:30:00.005Z');
  dateInternalReinterpret(date, { referenceTimeZone: TimeZone.Utc });
  expect(date).toEqual(new Date(2025, 6, 1, 0, 30, 0, 5));
});

test.each([
  [3 * DURATION_MINUTE + 4999, undefined, '03:04'],
  [DURATION_HOUR, undefined, '01:00:00'],
  [5 * DURATION_MINUTE, TimeUnit.Hour, '00:05:00'],
  [2 * DURATION_DAY + DURATION_MINUTE, undefined, '2d 00:01:00'],
  [-5, undefined, '00:00'],
])('%s ms with %s at least reads %s', (duration, unitMin, text) => {
  expect(durationFormat(duration, { unitMin })).toBe(text);
});

test.each([
  [durationFromLiteral(1, TimeUnit.Day) + 3 * DURATION_HOUR, '1 day 3 hours'],
  [DURATION_DAY + DURATION_MINUTE, '1 day'],
  [45 * DURATION_MINUTE, '45 minutes'],
  [0, '0 seconds'],
])('%s ms in words: %s', (duration, text) => {
  expect(durationFormatExplicit(duration, t)).toBe(text);
});

test('the second day of a range lies within the longest duration from the first', () => {
  const day = dateRangeFromDate(
    new Date('2025-03-10T00:00:00.000Z'),
    new Date('2025-03-10T23:59:59.999Z'),
  );
  const dateMax = new Date('2025-03-12T10:00:00.000Z');
  expect(dateRangeBounds(day, 7 * DURATION_DAY, { dateMax, ...utc })).toEqual({
    dateMin: new Date('2025-03-04T00:00:00.000Z'),
    dateMax,
  });
  expect(dateRangeBounds(day, 2 * DURATION_DAY, { dateMax, ...utc }).dateMax).toEqual(
    new Date('2025-03-11T23:59:59.999Z'),
  );
  expect(dateRangeBounds(undefined, DURATION_DAY, { dateMax })).toEqual({ dateMax });
});

test('a moment or a span that isn’t told is unknown, and neither 1970 nor nothing', () => {
  expect(dateFormat(dateFromSeconds(null))).toBe('–');
  expect(durationFormat(durationFromSeconds(undefined))).toBe('–');
});

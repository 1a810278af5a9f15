/*
 * Turns the records of the slides built around one figure into the props of HighlightsSlideStat,
 * which lays them out. The views hold no state: they format the figure, choose the texts and
 * gather the facts shown beside it. Values that may be missing are dealt with here, by dropping a
 * fact or, for the activity, by turning to another view. Counts go to the translations as raw
 * numbers, so that the wording can follow them, and are formatted apart for display.
 */
import { CURRENCY_USDT } from '#/shared/currency/core/currencyConstants';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import type { HighlightsSlideOf } from '../../../core/api/highlights';
import { HighlightsPotential, HighlightsSlideKind } from '../../../core/api/highlightsEnums';
import { highlightsFormatNumber, highlightsPercent } from '../../../utils/highlightsNumbers';
import { HighlightsSide } from '../highlightsFrame';
import { HighlightsSlideStat } from './HighlightsSlideStat';

type Kind = typeof HighlightsSlideKind;
/**
 * Name is a key of the enum, so a misspelt kind doesn't compile, and the slide's fields follow
 * from it.
 */
type SlideProps<Name extends keyof Kind> = { slide: HighlightsSlideOf<Kind[Name]> };

/** Where the active days aren't counted, it tells of the days since the user came. */
export function HighlightsSlideActivityView({ slide }: SlideProps<'Activity'>) {
  const { activeDays, daysWithKorvex, operations } = slide;
  // The loose comparison catches both null and undefined; 0 active days is a value and is shown.
  if (activeDays == null) {
    // A record of the Joined kind is made on the spot, with 0 where the days since joining are
    // missing too.
    const joined = { days: daysWithKorvex ?? 0, type: HighlightsSlideKind.Joined };
    return <HighlightsSlideJoinedView slide={joined} />;
  }
  // False when the operations aren't known, which leaves the facts empty. A count of 0 still makes
  // a fact.
  const fact = operations != null && {
    text: t('highlights.activity.fact.operations', { count: operations }),
    title: highlightsFormatNumber(operations),
  };
  return (
    <HighlightsSlideStat
      facts={fact ? [fact] : []}
      figure={highlightsFormatNumber(activeDays)}
      label={t('highlights.activity.label')}
      lead={t('highlights.activity.lead')}
      tag={t('highlights.activity.tag')}
      twigSide={HighlightsSide.Right}
      unit={t('highlights.activity.unit', { count: activeDays })}
    />
  );
}

/**
 * It reads nothing but days, so the activity view can hand it a record of its own making. It is
 * the one view here that names the period.
 */
export function HighlightsSlideJoinedView({ slide: { days } }: SlideProps<'Joined'>) {
  return (
    <HighlightsSlideStat
      dates={t('highlights.period')}
      figure={highlightsFormatNumber(days)}
      label={t('highlights.joined.label')}
      lead={t('highlights.joined.lead')}
      tag={t('highlights.joined.tag')}
      twigSide={HighlightsSide.Right}
      unit={t('highlights.joined.unit', { count: days })}
    />
  );
}

export function HighlightsSlideZephraView({ slide }: SlideProps<'Zephra'>) {
  const { cashback, payments } = slide;
  // One amount for each entry, joined into a single title, so cashback in two currencies is still
  // one fact. An empty list would give an empty title, hence the check of the length below.
  const title = cashback.map(({ amount, ticker }) => formatMoney(amount, ticker)).join(' · ');
  return (
    <HighlightsSlideStat
      facts={cashback.length ? [{ text: t('highlights.zephra.fact.cashback'), title }] : []}
      figure={highlightsFormatNumber(payments)}
      label={t('highlights.zephra.label')}
      lead={t('highlights.zephra.lead')}
      tag={t('highlights.zephra.tag')}
      twigSide={HighlightsSide.Left}
      unit={t('highlights.zephra.unit', { count: payments })}
    />
  );
}

export function HighlightsSlideReferralView({ slide }: SlideProps<'Referral'>) {
  const { friendsJoined, friendsTraded, rewards } = slide;
  // Null means the number isn't known and drops the fact, while 0 keeps it: 5 joined and null
  // traded leave one fact. The const assertions keep the keys literal, as the typed translation
  // call needs them.
  const facts = [
    { key: 'highlights.referral.fact.joined', value: friendsJoined } as const,
    { key: 'highlights.referral.fact.traded', value: friendsTraded } as const,
  ].flatMap(({ key, value }) =>
    value === null ? [] : { text: t(key, { count: value }), title: highlightsFormatNumber(value) },
  );
  // The figure is the money earned, and the friends are only facts beside it.
  return (
    <HighlightsSlideStat
      facts={facts}
      figure={highlightsFormatNumber(rewards)}
      label={t('highlights.referral.label')}
      lead={t('highlights.referral.lead')}
      tag={t('highlights.referral.tag')}
      twigSide={HighlightsSide.Left}
      unit={CURRENCY_USDT}
    />
  );
}

/**
 * The volume is the figure; the number of deals stands as the fact and is there even when it is 0.
 */
export function HighlightsSlideTradeView({ slide: { deals, volume } }: SlideProps<'Trade'>) {
  return (
    <HighlightsSlideStat
      facts={[
        {
          text: t('highlights.trade.fact.deals', { count: deals }),
          title: highlightsFormatNumber(deals),
        },
      ]}
      figure={highlightsFormatNumber(volume)}
      label={t('highlights.trade.label')}
      lead={t('highlights.trade.lead')}
      tag={t('highlights.trade.tag')}
      twigSide={HighlightsSide.Left}
      unit={CURRENCY_USDT}
    />
  );
}

/**
 * The figure is a gain, so this view alone asks for the plus.
 */
export function HighlightsSlideLendingView({ slide: { earned, plans } }: SlideProps<'Lending'>) {
  return (
    <HighlightsSlideStat
      facts={[
        {
          text: t('highlights.lending.fact.plans', { count: plans }),
          title: highlightsFormatNumber(plans),
        },
      ]}
      figure={highlightsFormatNumber(earned)}
      hasPlus
      label={t('highlights.lending.label')}
      lead={t('highlights.lending.lead')}
      tag={t('highlights.lending.tag')}
      twigSide={HighlightsSide.Right}
      unit={CURRENCY_USDT}
    />
  );
}

/**
 * The figure is the sum put in, not what it is worth now; the purchases behind it are the fact.
 */
export function HighlightsSlideAutoInvestView({ slide }: SlideProps<'AutoInvest'>) {
  const { invested, purchases } = slide;
  return (
    <HighlightsSlideStat
      facts={[
        {
          text: t('highlights.autoInvest.fact.purchases', { count: purchases }),
          title: highlightsFormatNumber(purchases),
        },
      ]}
      figure={highlightsFormatNumber(invested)}
      label={t('highlights.autoInvest.label')}
      lead={t('highlights.autoInvest.lead')}
      tag={t('highlights.autoInvest.tag')}
      twigSide={HighlightsSide.Right}
      unit={CURRENCY_USDT}
    />
  );
}

/** In whole coins: an example needs no cents. */
const roundFormat = (amount: Decimal.Value) =>
  formatNumber(new Decimal(amount).toDecimalPlaces(0, Decimal.ROUND_HALF_UP));

export function HighlightsSlidePotentialView({ slide }: SlideProps<'Potential'>) {
  // Anything but Lending is told as auto-invest. The name becomes part of the translation keys, so
  // both names need a label, a lead and a note; the tag is common to them.
  const name = slide.potential === HighlightsPotential.Lending ? 'lending' : 'autoInvest';
  const rate = formatNumber(highlightsPercent(slide.ratio), { prec: 2 });
  // The sum with its yield: an amount of 1000 at a ratio of 0.125 gives 1.125 × 1000 = 1125.
  // Rounding waits until display, where a half goes up, so 1000.5 reads as 1001.
  const worth = new Decimal(slide.ratio).plus(1).times(slide.amount);
  return (
    <HighlightsSlideStat
      figure={roundFormat(worth)}
      label={t(`highlights.potential.${name}.label`, { invested: roundFormat(slide.amount), rate })}
      lead={t(`highlights.potential.${name}.lead`)}
      note={t(`highlights.potential.${name}.note`)}
      tag={t('highlights.potential.tag')}
      twigSide={HighlightsSide.Left}
      unit={CURRENCY_USDT}
    />
  );
}

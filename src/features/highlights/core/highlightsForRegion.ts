/*
 * Cuts the exchange's story and tree down to what this user can be shown. Tables tie each product,
 * step and slide kind to the feature it depends on, and `isOffered` judges that feature for all of
 * them. Slides go through further checks for missing values, while steps are also held against the
 * lite mode. Both exported functions return new records and leave the given ones as they were,
 * since those are query data that others may read.
 */
import type { FeatureKey, FeatureMap } from '#/shared/other/features/FeatureMap';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';
import type {
  HighlightsRecord,
  HighlightsSlideOf,
  HighlightsSlideRecord,
  HighlightsTreeRecord,
} from './api/highlights';
import {
  HighlightsPotential,
  HighlightsProduct,
  HighlightsSlideKind,
  HighlightsStep,
} from './api/highlightsEnums';

/**
 * `undefined` marks a product that needs no feature. An unknown product would read as `undefined`
 * too, so look for the key itself before using this table.
 */
const PRODUCT_FEATURES: Record<HighlightsProduct, FeatureKey | undefined> = {
  [HighlightsProduct.AutoInvest]: 'autoInvest',
  [HighlightsProduct.Bots]: 'tradingBot',
  [HighlightsProduct.Futures]: 'futures',
  [HighlightsProduct.Lending]: 'earn',
  [HighlightsProduct.Margin]: 'margin',
  [HighlightsProduct.Zephra]: 'cryptoCard',
  [HighlightsProduct.Referral]: 'referral',
  [HighlightsProduct.Spot]: undefined,
  [HighlightsProduct.Cognara]: 'aiTradingBot',
};

/**
 * A step without `feature` is open in every region; one without `isInLite` is left out in lite
 * mode, even when its feature is on.
 */
const STEPS: Record<HighlightsStep, { feature?: FeatureKey; isInLite?: boolean }> = {
  [HighlightsStep.AutoInvest]: { feature: 'autoInvest', isInLite: true },
  [HighlightsStep.Bot]: { feature: 'tradingBot' },
  [HighlightsStep.Demo]: { feature: 'tradingBot' },
  [HighlightsStep.Deposit]: { feature: 'deposit', isInLite: true },
  [HighlightsStep.TopUp]: { feature: 'deposit', isInLite: true },
  [HighlightsStep.Invite]: { feature: 'referral' },
  [HighlightsStep.Kyc]: { isInLite: true },
  [HighlightsStep.PickAssets]: {},
  [HighlightsStep.Lending]: { feature: 'earn', isInLite: true },
  [HighlightsStep.TakeProfit]: { feature: 'futures' },
  [HighlightsStep.Cognara]: { feature: 'aiTradingBot' },
};

/** The kinds that the app can show, each with the feature without which it has no place. */
const SLIDE_FEATURES: Record<HighlightsSlideKind, FeatureKey | undefined> = {
  [HighlightsSlideKind.Activity]: undefined,
  [HighlightsSlideKind.AutoInvest]: 'autoInvest',
  [HighlightsSlideKind.Cover]: undefined,
  [HighlightsSlideKind.Goal]: undefined,
  [HighlightsSlideKind.Joined]: undefined,
  [HighlightsSlideKind.Lending]: 'earn',
  [HighlightsSlideKind.Zephra]: 'cryptoCard',
  [HighlightsSlideKind.ZephraTop]: 'cryptoCard',
  [HighlightsSlideKind.PairQuiz]: undefined,
  [HighlightsSlideKind.Persona]: undefined,
  [HighlightsSlideKind.Potential]: undefined,
  [HighlightsSlideKind.Products]: undefined,
  [HighlightsSlideKind.Referral]: 'referral',
  [HighlightsSlideKind.Trade]: undefined,
  [HighlightsSlideKind.Tree]: undefined,
};

/** What each kind's view draws: without one of these the story goes on with the next slide. */
const SLIDE_FIELDS: { [Type in HighlightsSlideKind]: (keyof HighlightsSlideOf<Type>)[] } = {
  [HighlightsSlideKind.Activity]: [],
  [HighlightsSlideKind.AutoInvest]: ['invested', 'purchases'],
  [HighlightsSlideKind.Cover]: [],
  [HighlightsSlideKind.Goal]: [],
  [HighlightsSlideKind.Joined]: ['days'],
  [HighlightsSlideKind.Lending]: ['earned', 'plans'],
  [HighlightsSlideKind.Zephra]: ['cashback', 'payments'],
  [HighlightsSlideKind.ZephraTop]: ['categories'],
  [HighlightsSlideKind.PairQuiz]: ['correctPair', 'pairs'],
  [HighlightsSlideKind.Persona]: ['persona', 'value'],
  [HighlightsSlideKind.Potential]: ['amount', 'potential', 'ratio'],
  [HighlightsSlideKind.Products]: ['products'],
  [HighlightsSlideKind.Referral]: ['rewards'],
  [HighlightsSlideKind.Trade]: ['deals', 'volume'],
  [HighlightsSlideKind.Tree]: [],
};

const POTENTIAL_FEATURES: Record<HighlightsPotential, FeatureKey> = {
  [HighlightsPotential.AutoInvest]: 'autoInvest',
  [HighlightsPotential.Lending]: 'earn',
};

function isOffered(features: FeatureMap, key: FeatureKey | undefined): boolean {
  // No key means that nothing can hide it. A feature that is hidden only for now, or only in lite
  // mode, still counts as offered.
  return !key || !featureIsHiddenForever(features[key]);
}

function highlightsProductFeature(product: HighlightsProduct): FeatureKey | undefined {
  return PRODUCT_FEATURES[product];
}

/**
 * Returns the slide, a smaller copy of it, or undefined when it has to go. The check for a known
 * kind must stay first, because the tables below have no row for other kinds and reading `some` of
 * a missing row would throw.
 */
function slideForRegion(
  slide: HighlightsSlideRecord,
  features: FeatureMap,
): HighlightsSlideRecord | undefined {
  // A newer exchange may tell what this app can't.
  if (!Object.hasOwn(SLIDE_FEATURES, slide.type)) return undefined;
  if (!isOffered(features, SLIDE_FEATURES[slide.type])) return undefined;
  // Only null and undefined count as missing: zero purchases or an empty list pass. `Reflect.get`
  // reads a field by name where the union of slides has no common one.
  if (SLIDE_FIELDS[slide.type].some((field) => (Reflect.get(slide, field) ?? null) === null))
    return undefined;
  // Either number is enough, which a list of required fields can't express. With `activeDays`
  // absent and `daysWithKorvex` 9 the slide stays; a zero keeps it too.
  if (slide.type === HighlightsSlideKind.Activity) {
    return (slide.activeDays ?? slide.daysWithKorvex) == null ? undefined : slide;
  }
  // The kind itself needs no feature, but its example does: one about lending goes when `earn` is
  // hidden.
  if (slide.type === HighlightsSlideKind.Potential) {
    return isOffered(features, POTENTIAL_FEATURES[slide.potential]) ? slide : undefined;
  }
  if (slide.type === HighlightsSlideKind.Products) {
    // Without the `hasOwn` check an unknown product would pass, since its missing feature reads as
    // one that isn't needed.
    const products = slide.products.filter(
      (product) =>
        Object.hasOwn(PRODUCT_FEATURES, product) &&
        isOffered(features, highlightsProductFeature(product)),
    );
    // With no product left the whole slide goes, not just its list.
    return products.length ? { ...slide, products } : undefined;
  }
  return slide;
}

/** The story without what the user's region doesn't offer. */
export function highlightsForRegion(
  highlights: HighlightsRecord,
  features: FeatureMap,
): HighlightsRecord {
  // The empty list makes `flatMap` skip a dropped slide; the others keep their order.
  const slides = highlights.slides.flatMap((slide) => slideForRegion(slide, features) ?? []);
  return { ...highlights, slides };
}

/** The tree without the steps that the user can't reach. */
export function highlightsTreeForRegion(
  tree: HighlightsTreeRecord,
  features: FeatureMap,
  isLite: boolean,
): HighlightsTreeRecord {
  const steps = tree.steps.filter(({ step }) => {
    // `hasOwn` keeps names that every object inherits, such as `constructor`, from passing for
    // rules. A step without a rule stays in the full mode and goes in lite mode.
    const rule = Object.hasOwn(STEPS, step) ? STEPS[step] : undefined;
    return isOffered(features, rule?.feature) && (!isLite || rule?.isInLite === true);
  });
  return { ...tree, steps };
}

/*
 * Turns highlight enum values into translated texts. Goals, steps, personas and products pass
 * through a table that gives the middle piece of a translation key, and `known` returns undefined
 * for a value that its table lacks, which the title, step, persona and name functions hand on to
 * their callers. Product descriptions are narrower, since a separate list decides which products
 * have one. Card categories and pair names use no table.
 */
import type { CryptoCardTransactionCategory } from '#/shared/api/core/enums/cryptoCardEnums';
import type { Translator } from '#/shared/localization/t';
import { t } from '#/shared/localization/t';
import {
  HighlightsGoal,
  HighlightsPersona,
  HighlightsProduct,
  HighlightsStep,
} from '../core/api/highlightsEnums';

/**
 * The strings are pieces of translation keys, so they must change together with the translations.
 * `Record` over the enum makes the compiler demand an entry for a newly added goal.
 */
const GOALS: Record<HighlightsGoal, string> = {
  [HighlightsGoal.Big]: 'big',
  [HighlightsGoal.Invest]: 'invest',
  [HighlightsGoal.Own]: 'own',
  [HighlightsGoal.Passive]: 'passive',
  [HighlightsGoal.Profit]: 'profit',
  [HighlightsGoal.Protect]: 'protect',
};

const STEPS: Record<HighlightsStep, string> = {
  [HighlightsStep.AutoInvest]: 'autoInvest',
  [HighlightsStep.Bot]: 'bot',
  [HighlightsStep.Demo]: 'demo',
  [HighlightsStep.Deposit]: 'deposit',
  [HighlightsStep.Invite]: 'invite',
  [HighlightsStep.Kyc]: 'kyc',
  [HighlightsStep.Lending]: 'lending',
  [HighlightsStep.PickAssets]: 'pickAssets',
  [HighlightsStep.TakeProfit]: 'takeProfit',
  [HighlightsStep.TopUp]: 'topUp',
  [HighlightsStep.Cognara]: 'cognara',
};

const PERSONAS: Record<HighlightsPersona, string> = {
  [HighlightsPersona.ChartNinja]: 'chartNinja',
  [HighlightsPersona.CryptoClockwork]: 'cryptoClockwork',
  [HighlightsPersona.EverydayCryptonaut]: 'everydayCryptonaut',
  [HighlightsPersona.ProtocolMaestro]: 'protocolMaestro',
  [HighlightsPersona.SocialButterfly]: 'socialButterfly',
  [HighlightsPersona.ZenLender]: 'zenLender',
};

const PRODUCTS: Record<HighlightsProduct, string> = {
  [HighlightsProduct.AutoInvest]: 'autoInvest',
  [HighlightsProduct.Bots]: 'bots',
  [HighlightsProduct.Futures]: 'futures',
  [HighlightsProduct.Lending]: 'lending',
  [HighlightsProduct.Margin]: 'margin',
  [HighlightsProduct.Zephra]: 'zephra',
  [HighlightsProduct.Referral]: 'referral',
  [HighlightsProduct.Spot]: 'spot',
  [HighlightsProduct.Cognara]: 'cognara',
};

/** The others' names say enough. */
const PRODUCTS_WITH_TEXT: readonly HighlightsProduct[] = [
  HighlightsProduct.AutoInvest,
  HighlightsProduct.Bots,
  HighlightsProduct.Lending,
  HighlightsProduct.Cognara,
];

/** A newer exchange may name what this app has no words for. */
const known = <Value extends string>(names: Record<Value, string>, value: Value) =>
  Object.hasOwn(names, value) ? names[value] : undefined;

export function highlightsGoalTitle(goal: HighlightsGoal): string | undefined {
  const name = known(GOALS, goal);
  // `HighlightsGoal.Big` gives "big" and so the key "highlights.goal.option.big"; an unknown goal
  // stops at `name` and no key is built.
  return name && t(`highlights.goal.option.${name}`);
}

/**
 * Gives all three texts or undefined, never a part of them, so one check is enough for the caller.
 */
export function highlightsStepTexts(step: HighlightsStep) {
  const name = known(STEPS, step);
  return (
    name && {
      button: t(`highlights.tree.step.${name}.button`),
      text: t(`highlights.tree.step.${name}.text`),
      title: t(`highlights.tree.step.${name}.title`),
    }
  );
}

/** `count` is how often the user did what the persona does. */
export function highlightsPersonaTexts(persona: HighlightsPersona, t: Translator, count = 0) {
  // The `t` used below is the parameter, which hides the imported one, so these texts come from
  // the caller's translator.
  const name = known(PERSONAS, persona);
  return (
    name && {
      label: t(`highlights.persona.${name}.label`),
      name: t(`highlights.persona.${name}.name`),
      text: t(`highlights.persona.${name}.text`),
      unit: t(`highlights.persona.${name}.unit`, { count }),
    }
  );
}

export function highlightsProductName(product: HighlightsProduct): string | undefined {
  const name = known(PRODUCTS, product);
  return name && t(`highlights.products.${name}.name`);
}

export function highlightsProductText(product: HighlightsProduct): string | undefined {
  // The list check also covers the direct `PRODUCTS` lookup, which bypasses `known`. Spot, for
  // one, has a name but gets undefined here.
  return PRODUCTS_WITH_TEXT.includes(product)
    ? t(`highlights.products.${PRODUCTS[product]}.text`)
    : undefined;
}

export function highlightsZephraCategoryDescription(
  category: CryptoCardTransactionCategory,
): string {
  // The enum's own value ends the key, so a changed value needs a changed translation key.
  return t(`highlights.zephraTop.category.${category}`);
}

/** "BTC/USDT" for "BTC_USDT". */
export function highlightsPairText(pair: string): string {
  // A string pattern replaces the first underscore only; a pair without one comes back unchanged.
  return pair.replace('_', '/');
}

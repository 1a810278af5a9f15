import type { EnumValue } from '#/shared/other/core/EnumValue';

export const LiteHistoryCategory = {
  Card: 'card',
  Convert: 'convert',
  Earn: 'earn',
  MoneyInOut: 'moneyInOut',
  /** Leads to the history of the pro presentation. */
  Pro: 'pro',
} as const;
export type LiteHistoryCategory = EnumValue<typeof LiteHistoryCategory>;

export const LiteHistoryConvertSubTab = { AutoBuy: 'autoBuy', Convert: 'convert' } as const;
export type LiteHistoryConvertSubTab = EnumValue<typeof LiteHistoryConvertSubTab>;

export type LiteHistoryTarget = {
  category: LiteHistoryCategory;
  convertTab?: LiteHistoryConvertSubTab;
};

const TARGETS = new Map<string | undefined, LiteHistoryTarget>([
  ['investment', { category: LiteHistoryCategory.Earn }],
  ['flexEarn', { category: LiteHistoryCategory.Earn }],
  [
    'convert',
    { category: LiteHistoryCategory.Convert, convertTab: LiteHistoryConvertSubTab.Convert },
  ],
  [
    'autoInvest',
    { category: LiteHistoryCategory.Convert, convertTab: LiteHistoryConvertSubTab.AutoBuy },
  ],
]);

/** Where the lite history shows what a tab of the pro history does. */
export function liteHistoryTargetFromHistory(tab: string, subTab?: string): LiteHistoryTarget {
  const category = tab === 'main' ? LiteHistoryCategory.MoneyInOut : LiteHistoryCategory.Pro;
  return TARGETS.get(subTab) ?? { category };
}

const MONEY = new Set<string | undefined>([
  undefined,
  'code',
  'deposit',
  'miningPool',
  'transfer',
  'withdraw',
]);

/** The same for a history button, which may name its list alone. */
export function liteHistoryTargetFromButton(subTab?: string): LiteHistoryTarget {
  return liteHistoryTargetFromHistory(MONEY.has(subTab) ? 'main' : 'spot', subTab);
}

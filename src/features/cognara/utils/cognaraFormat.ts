/*
 * Turns amounts, profits, risks and sort keys into the texts and colour names that the interface
 * shows. Whole and split money amounts share one precision constant, so the two forms show the
 * same number of decimals.
 */
import type { ThemeColorName } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { type FormatValue, formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import type { CognaraRisk, CognaraTemplateSort } from '../core/api/cognaraEnums';

/** Of the money that a strategy is given and gives back. */
export const COGNARA_MONEY_DECIMALS = 2;

export function cognaraMoneyFormat(amount: FormatValue, asset: string, signed = false): string {
  return formatMoney(amount, asset, { exact: true, prec: COGNARA_MONEY_DECIMALS, sign: signed });
}

export function cognaraPriceFormat(price: FormatValue, asset: string): string {
  return formatMoney(price, asset, { prec: 10 });
}

export function cognaraAmountParts(amount: FormatValue): { whole: string; fraction?: string } {
  // Formatted text of `12.50` gives whole `12` and fraction `50`. Text without a point leaves
  // `fraction` undefined, which callers must handle.
  const [whole = '', fraction] = formatNumber(amount, { prec: COGNARA_MONEY_DECIMALS }).split('.');
  return { whole, fraction };
}

export function cognaraPnlColor(amount: string | null | undefined): ThemeColorName {
  const value = convertDecimal(amount);
  // A missing amount and a zero both get the neutral colour, so only values below zero reach the
  // error colour: `-0.5` does, `0.00` doesn't.
  if (!value || value.isZero()) return 'textHead';
  return value.gt(0) ? 'conditionSuccess' : 'conditionError';
}

export function cognaraRiskTitle(risk: CognaraRisk): string {
  return t(`cognara.risk.${risk}.title`);
}

export function cognaraTemplateSortTitle(key: CognaraTemplateSort): string {
  return t(`cognara.templates.sort.by.${key}`);
}

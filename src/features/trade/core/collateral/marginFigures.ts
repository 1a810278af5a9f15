import { tradeCollateralInfoQuery } from './tradeCollateralInfoQuery';
import { tradeCollateralMaxAmountQuery } from './tradeCollateralMaxAmountQuery';

/** The figures of the margin account: money that moves into or out of it changes them. */
export const MARGIN_FIGURES = [tradeCollateralInfoQuery, tradeCollateralMaxAmountQuery];

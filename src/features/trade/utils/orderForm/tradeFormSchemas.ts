import { z } from 'zod';
import { tradeFormGuardIsValid } from './tradeFormRules';

/** A take-profit or stop-loss. */
export const tradeFormPositiveOrEmpty = z
  .string()
  .refine(tradeFormGuardIsValid, 'validation.aboveZero');

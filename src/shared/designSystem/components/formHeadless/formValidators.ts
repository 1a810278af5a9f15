import { z } from 'zod';

type Context = z.RefinementCtx;

export const numeric: z.ZodString = z.string();
export const numericOrEmpty: z.ZodString = z.string();
export const email: z.ZodString = z.string();
export const password: z.ZodString = z.string();

export function isFieldEmpty(_value: unknown): boolean {
  throw new Error('not built yet');
}
/** Refinements: `z.string().optional().superRefine(validationNotEmpty)`. */
export function validationNotEmpty(_value: unknown, _context: Context): void {}
export function validationLatin(_value: string | undefined, _context: Context): void {}
/** Refuses a text of digits only. */
export function validateOnlyDigits(_value: string | undefined, _context: Context): void {}
export function validationCardNumber(_value: string | undefined, _context: Context): void {}
export function validationCardExpiryDate(_value: string | undefined, _context: Context): void {}

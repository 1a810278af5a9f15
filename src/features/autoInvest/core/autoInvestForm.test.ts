/*
 * Runs a plan's settings through autoInvestFormValues and the form's schema, as an edit would, to
 * show that an unlisted interval raises no error.
 */
import type { AutoInvestInterval } from './autoInvestEnums';
import { autoInvestCreateSchema, autoInvestFormValues } from './autoInvestForm';
import { scheduleOfNewPlan } from './autoInvestSchedule';

test('a plan with an interval that the app doesn’t offer can be edited', () => {
  // The limits, count and name are left out, so they become empty strings, which the schema
  // accepts.
  const params = { amount: '20', giveCurrency: 'USDT', receiveCurrency: 'BTC' };
  const schedule = { ...scheduleOfNewPlan(), interval: '2h' as AutoInvestInterval };
  const { error } = autoInvestCreateSchema.safeParse(autoInvestFormValues(params, schedule));
  expect(error).toBeUndefined();
});

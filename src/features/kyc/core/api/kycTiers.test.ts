/*
 * Checks that step names are recognised in any case, with `FORMA` becoming `form_a`.
 */
import { kycStepTypeRead } from './kycTiers';

test.each([
  ['sumsub', 'sumsub'],
  ['SumSub', 'sumsub'],
  ['FORMA', 'form_a'],
  ['FormA', 'form_a'],
  ['video_call', 'video_call'],
])('the step %s is %s', (sent, type) => {
  expect(kycStepTypeRead(sent)).toBe(type);
});

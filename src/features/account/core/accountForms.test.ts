/*
 * Checks which fields the three password schemas complain about, and which message a nickname
 * gets. The password rows compare field names only, so the wording of the password rules can
 * change without touching them.
 */
import {
  nicknameSchema,
  passwordBlurSchema,
  passwordChangeSchema,
  passwordCreateSchema,
} from './accountForms';

const GOOD = 'Another-2468';
const SCHEMAS = {
  blur: passwordBlurSchema,
  change: passwordChangeSchema,
  create: passwordCreateSchema,
};

test.each([
  ['blur', '', '', []],
  ['blur', 'short', '', ['newPassword']],
  ['blur', GOOD, 'other', ['passwordConfirmation']],
  ['create', '', '', ['newPassword', 'passwordConfirmation']],
  ['create', GOOD, GOOD, []],
  ['change', GOOD, GOOD, ['oldPassword']],
] as const)('%s: "%s" and "%s" fail in %j', (mode, newPassword, passwordConfirmation, fields) => {
  const { error } = SCHEMAS[mode].safeParse({ oldPassword: '', newPassword, passwordConfirmation });
  // One field can gather several issues; the set keeps one of each, in the order they were raised.
  expect([...new Set(error?.issues.map(({ path }) => path[0]))]).toEqual(fields);
});

// The empty nickname gets one message, not two, because the pattern also accepts an empty text.
test.each([
  ['Ann_2', []],
  ['', ['validation.required']],
  ['ann-2', ['validation.alphanumeric']],
  ['Änn', ['validation.alphanumeric']],
])('the nickname "%s" gets %j', (nickname, messages) => {
  const issues = nicknameSchema.safeParse({ nickname }).error?.issues ?? [];
  expect(issues.map(({ message }) => message)).toEqual(messages);
});

/*
 * Holds the checks of the password forms and the nickname form. `newPasswordIssues` lists what is
 * wrong with the new password and its confirmation; the blur, create and change schemas each
 * filter, reuse or extend that list, and `passwordSchemaMake` turns it into issues on the fields.
 */
import { z } from 'zod';
import { requiredKey } from '#/shared/designSystem/components/formHeadless/formRequired';
import { password } from '#/shared/designSystem/components/formHeadless/formValidators';

const NOT_SAME = 'validation.sameAsPassword';

/**
 * Shared by all three schemas, so a form that only creates a password must still carry
 * `oldPassword` as a string.
 */
const passwords = z.object({
  oldPassword: z.string(),
  newPassword: z.string(),
  passwordConfirmation: z.string(),
});

export type PasswordValues = z.infer<typeof passwords>;

type Issue = [field: keyof PasswordValues, message: string];

function passwordSchemaMake(issuesOf: (values: PasswordValues) => (Issue | false)[]) {
  return passwords.superRefine((values, context) => {
    for (const issue of issuesOf(values)) {
      // Skipping `false` lets the rules be written as `condition && issue`.
      if (issue) context.addIssue({ code: 'custom', path: [issue[0]], message: issue[1] });
    }
  });
}

/**
 * An empty confirmation beside a filled password gives two issues, the required one first. With
 * both empty they are equal, so only the required one is left.
 */
function newPasswordIssues({ newPassword, passwordConfirmation }: PasswordValues) {
  const unmet = password.safeParse(newPassword).error?.issues ?? [];
  const issues: (Issue | false)[] = [
    ...unmet.map(({ message }): Issue => ['newPassword', message]),
    passwordConfirmation === '' && ['passwordConfirmation', requiredKey],
    passwordConfirmation !== newPassword && ['passwordConfirmation', NOT_SAME],
  ];
  return issues;
}

/** Fields that are still empty are left alone. */
export const passwordBlurSchema = passwordSchemaMake((values) =>
  newPasswordIssues(values).filter((issue) => issue && values[issue[0]] !== ''),
);

export const passwordCreateSchema = passwordSchemaMake(newPasswordIssues);

export const passwordChangeSchema = passwordSchemaMake((values) => [
  values.oldPassword === '' && ['oldPassword', requiredKey],
  ...newPasswordIssues(values),
]);

/** The exchange decides about the length. */
export const nicknameSchema = z.object({
  nickname: z.string().min(1, requiredKey).regex(/^\w*$/, 'validation.alphanumeric'),
});

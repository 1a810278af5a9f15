import { CodeError } from '#/shared/api/core/error/CodeError';

/** Why a check that the user asked for gave no answer. */
export class CodePushUpdateError extends CodeError {
  override name = 'CodePushUpdateError';

  static VersionMismatch = () =>
    new CodePushUpdateError(1, 'The newest update is for another version of the app');
  static Unknown = (cause?: unknown) => new CodePushUpdateError(0, cause);
}

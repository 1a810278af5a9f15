import { CodeError } from '#/shared/api/core/error/CodeError';

/** Why a package that the user asked for isn't installed. */
export class CodePushInstallError extends CodeError {
  override name = 'CodePushInstallError';

  static FailedToDownload = () => new CodePushInstallError(1, 'Failed to download');
  static SignatureInvalid = () => new CodePushInstallError(2, 'Update signature is invalid');
  static Unknown = (cause?: unknown) => new CodePushInstallError(0, cause);
}

/*
 * Gives camera failures a numeric code that the error panel can show: 1 for a CameraRuntimeError,
 * whose own code goes into the message, and 0 for everything else.
 */
import type { CameraRuntimeError } from '#/platform/camera';
import { CodeError } from '#/shared/api/core/error/CodeError';

/**
 * A value that is neither an Error nor a string gives an empty message.
 */
function messageOf(error: unknown): string {
  if (error instanceof Error) return error.message;
  return typeof error === 'string' ? error : '';
}

export class CameraPermissionError extends CodeError {
  override name = 'CameraPermissionError';

  static Runtime({ code }: CameraRuntimeError): CameraPermissionError {
    return new CameraPermissionError(1, `Error ${code}`);
  }

  static Unknown(error: unknown): CameraPermissionError {
    return new CameraPermissionError(0, messageOf(error));
  }
}

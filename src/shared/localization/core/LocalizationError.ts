/*
 * Gives each reason for missing texts its own number, which callers tell apart by `code`:
 * `serveComposite` goes on after 404 and throws what carries another.
 */
import { CodeError } from '#/shared/api/core/error/CodeError';

/** Why texts couldn't be had. */
export class LocalizationError extends CodeError {
  override name = 'LocalizationError';

  static Unknown(cause?: unknown) {
    return new LocalizationError(0, cause);
  }

  static Unreachable() {
    return new LocalizationError(1, 'Network error');
  }

  static Storage() {
    return new LocalizationError(2, 'Invalid JSON');
  }

  static Network() {
    return new LocalizationError(3, 'Network request failed');
  }

  static NotFound() {
    return new LocalizationError(404, "CDN project for this region doesn't exist");
  }

  /** Keeps an error of this kind, wraps any other. */
  static from(error: unknown) {
    // Goes by class, so an error from elsewhere becomes code 0 even if it has a code.
    return error instanceof LocalizationError ? error : LocalizationError.Unknown(error);
  }
}

/*
 * Turns the yes-or-no answer that `isLiteMode` selects from `liteStore` into a `LiteAppMode` for
 * components.
 */
import { useStore } from '#/shared/designSystem';
import { isLiteMode } from './isLiteMode';
import { LiteAppMode, liteStore } from './liteStore';

/** The presentation in force. */
export function useLiteAppMode(): LiteAppMode {
  return useStore(liteStore, isLiteMode) ? LiteAppMode.Lite : LiteAppMode.Pro;
}

import { use } from 'react';
import { HeaderHeightContext } from '#/shared/navigation/core/headerContexts';
import { useInsets } from '../insets/useInsets';

/** How much of the screen's top the overlaid header and the status bar cover. */
export function useHeaderOverlayHeight(): number {
  const { safeArea } = useInsets();
  return use(HeaderHeightContext) || safeArea.top;
}

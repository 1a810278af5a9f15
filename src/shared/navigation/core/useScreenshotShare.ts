import { use, useEffect } from 'react';
import { ScreenshotModule } from '#/platform/ScreenshotModule';
import { PinActiveContext } from '#/shared/designSystem';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';

/** Lets the screen in front answer a screenshot, such as by offering a better picture. */
export function useScreenshotShare(onScreenshot: (() => void) | undefined): void {
  const isLazy = useIsLazy();
  const isPinActive = use(PinActiveContext);
  useEffect(() => {
    if (isLazy || isPinActive || !onScreenshot) return;
    ScreenshotModule.setOnScreenshot(onScreenshot);
    return () => ScreenshotModule.setOnScreenshot();
  }, [isLazy, isPinActive, onScreenshot]);
}

import type { ComponentType, RefObject } from 'react';
import type { View } from 'react-native';
import type { ThemeColorName } from '../../core/theme/designSystemColor';
import { modalShow } from '../../store/modal/modalPresent';
import type { PopoverModalPayload } from './internal/PopoverModal';
import type { Rect } from './popoverLayout';
import { PopoverPlacement } from './popoverPlacement';

type PopoverOptions = {
  /** The view that the panel points at. */
  from: RefObject<View | null>;
  placement?: PopoverPlacement;
  isBackdropFaded?: boolean;
  /** The panel's own background, so that the arrow continues the panel. */
  arrowColor?: ThemeColorName;
  /** Points added to the anchor's place. */
  offsetY?: number;
};

function rectInWindow(view: View): Promise<Rect> {
  return new Promise((resolve) => {
    view.measureInWindow((x, y, width, height) => resolve({ x, y, width, height }));
  });
}

/** Shows `Component` in a panel that points at a view; resolves when the panel has been closed. */
export async function popoverPresent<Props extends object>(
  Component: ComponentType<Props & { onClose: () => void }>,
  props: Props,
  {
    from,
    placement = PopoverPlacement.Auto,
    isBackdropFaded = true,
    arrowColor,
    offsetY = 0,
  }: PopoverOptions,
): Promise<void> {
  if (!from.current) return;
  const [rect, { PopoverModal }] = await Promise.all([
    rectInWindow(from.current),
    import('./internal/PopoverModal'),
  ]);
  const payload: PopoverModalPayload = {
    arrowColor,
    Component,
    from: from.current,
    fromRect: { ...rect, y: rect.y + offsetY },
    isBackdropFaded,
    placement,
    props,
  };
  await modalShow(PopoverModal, payload, { disableFreeze: true, disableLazy: true });
}

// biome-ignore-all lint/correctness/noComponentHookFactories: each is made once, while its module loads.
import type { FunctionComponent } from 'react';
import { Icon, type IconDrawing, type IconProps } from './Icon';

type IconVariantProps = Omit<IconProps, 'Icon'> & { width?: number };

/** An icon component with a fixed drawing and colours that its users can't change. */
export function iconVariant(
  Drawing: IconDrawing,
  fixed: Partial<IconProps>,
): FunctionComponent<IconVariantProps> {
  function IconVariant({ width, size, ...props }: IconVariantProps) {
    return <Icon Icon={Drawing} {...props} size={size ?? width} {...fixed} />;
  }
  IconVariant.displayName = Drawing.displayName ?? Drawing.name;
  return IconVariant;
}

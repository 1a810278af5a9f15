/*
 * Fills a given badge from plain props. The parts are taken from `Badge` itself, so their colour
 * and size follow the chosen variant. A missing icon renders nothing and leaves no gap, while the
 * text element is there even when `text` is absent.
 */
import type { ReactNode } from 'react';
import type { IconDrawing } from '../icon/Icon';
import type { BadgeMember, BadgeProps } from './badgeVariant';

type BadgeSimpleProps = Omit<BadgeProps, 'children'> & {
  Badge: BadgeMember;
  text?: ReactNode;
  IconLeft?: IconDrawing;
  IconRight?: IconDrawing;
};

/** A badge with a text and an icon on either side. */
export function BadgeSimple({ Badge, text, IconLeft, IconRight, ...props }: BadgeSimpleProps) {
  return (
    <Badge {...props}>
      {IconLeft && <Badge.Icon Icon={IconLeft} />}
      <Badge.Text testID="BadgeText">{text}</Badge.Text>
      {IconRight && <Badge.Icon Icon={IconRight} />}
    </Badge>
  );
}

import { type ReactNode, use } from 'react';
import { ScreenContentCover } from './ScreenContentCover';
import { ScreenCoverContext } from './ScreenContext';
import { useScreenRegister } from './useScreenRegister';

type ScreenCoverProps = {
  children?: ReactNode;
  /** The cover is dark whatever the theme. */
  dark?: boolean;
};

/** The first part of a screen's content that reaches under the overlaid header. */
export function ScreenCover({ children, dark = false }: ScreenCoverProps) {
  const cover = use(ScreenCoverContext);
  useScreenRegister(cover?.setFromTopCount ?? null);
  if (!cover) return children;
  return (
    <ScreenContentCover isDark={dark} scrollRef={cover.scrollRef}>
      {children}
    </ScreenContentCover>
  );
}

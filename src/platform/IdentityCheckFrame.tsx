import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import type { IdentityCheckPage } from './identityCheck';

type IdentityCheckFrameProps = {
  page: IdentityCheckPage;
  /** What a screen reader calls the page. */
  title: string;
  colorScheme: 'dark' | 'light';
  /** The page has loaded and answers. */
  onReady: () => void;
};

/** The identity check's page. It may use the camera, and can't lead the app's window elsewhere. */
export function IdentityCheckFrame({ page, title, colorScheme, onReady }: IdentityCheckFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const readyTell = useEffectEvent(onReady);
  // Before the page can have said that it is ready.
  useLayoutEffect(() => page.connect(frame.current, () => readyTell()), [page]);
  return (
    <iframe
      allow="camera; microphone"
      ref={frame}
      sandbox="allow-forms allow-popups allow-same-origin allow-scripts"
      src={page.url}
      style={{ border: 0, colorScheme, display: 'block', flex: 1, width: '100%' }}
      title={title}
    />
  );
}

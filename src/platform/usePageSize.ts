import { useSyncExternalStore } from 'react';

function resizeListen(listener: () => void): () => void {
  window.addEventListener('resize', listener);
  return () => window.removeEventListener('resize', listener);
}

const widthGet = () => document.documentElement.clientWidth;
const heightGet = () => document.documentElement.clientHeight;

/** The size of the page in points. Unlike the window's, it stays when the keyboard covers a part. */
export function usePageSize(): { width: number; height: number } {
  return {
    width: useSyncExternalStore(resizeListen, widthGet),
    height: useSyncExternalStore(resizeListen, heightGet),
  };
}

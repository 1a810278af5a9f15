import {
  type CSSProperties,
  type Ref,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
} from 'react';
import { frameInnerStyle, frameMessageListen } from './webViewFrame';

export type PageFrameHandle = {
  /** Sends a text to the page. */
  send: (text: string) => void;
  /** Adds styles to a frame that the page holds. */
  innerStyle: (css: string) => void;
};

type PageFrameProps = {
  ref: Ref<PageFrameHandle>;
  /** The path of a page that belongs to the app. */
  path: string;
  /** What a screen reader calls the page. */
  title: string;
  /** Hears the texts that the page sends, and nobody else's. */
  onMessage: (text: string) => void;
};

const frameStyle: CSSProperties = { border: 0, display: 'block', height: '100%', width: '100%' };

/** A page of the app's own that draws a part of a screen and speaks with the app in texts. */
export function PageFrame({ ref, path, title, onMessage }: PageFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);

  useImperativeHandle(ref, () => ({
    send: (text) => frame.current?.contentWindow?.postMessage(text, window.location.origin),
    innerStyle: (css) => frame.current && frameInnerStyle(frame.current, css),
  }));

  const messageTell = useEffectEvent((text: string, origin: string) => {
    if (origin === window.location.origin) onMessage(text);
  });
  useEffect(() => frameMessageListen(frame.current, messageTell), []);

  return <iframe ref={frame} src={path} style={frameStyle} title={title} />;
}

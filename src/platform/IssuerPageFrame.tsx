import { useEffect, useEffectEvent, useRef } from 'react';
import { frameMessageListen } from './webViewFrame';

type IssuerPageFrameProps = {
  baseUrl: string;
  html: string;
  /** What a screen reader calls the page. */
  title: string;
  /** Hears what the page wants copied. */
  onCopy: (text: string) => void;
};

const COPY_SCRIPT =
  'function copy(){parent.postMessage(document.getElementById("copy-target").innerHTML,"*")}';

/** The page with its base address and the function that its copy controls call. Nothing of it runs here. */
function pagePrepare(html: string, baseUrl: string): string {
  const page = new DOMParser().parseFromString(html, 'text/html');
  page.head.prepend(Object.assign(page.createElement('base'), { href: baseUrl }));
  page.body.append(Object.assign(page.createElement('script'), { textContent: COPY_SCRIPT }));
  return `<!doctype html>${page.documentElement.outerHTML}`;
}

/**
 * A bank's own HTML. It runs without an origin, so it reaches nothing of the app's. Its scripts stand
 * within it, which the app's own pages may not have: the page that takes it in has rules of its own.
 */
export function IssuerPageFrame({ baseUrl, html, onCopy, title }: IssuerPageFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const isFilled = useRef(false);
  const fill = () => {
    // What is written into the page counts as loaded, too.
    if (isFilled.current) return;
    isFilled.current = true;
    frame.current?.contentWindow?.postMessage(pagePrepare(html, baseUrl), '*');
  };
  const copyTell = useEffectEvent(onCopy);
  useEffect(() => frameMessageListen(frame.current, (text) => copyTell(text)), []);
  return (
    <iframe
      onLoad={fill}
      ref={frame}
      referrerPolicy="no-referrer"
      sandbox="allow-scripts"
      scrolling="no"
      src="/issuer.html"
      style={{ border: 0, display: 'block', height: '100%', width: '100%' }}
      title={title}
    />
  );
}

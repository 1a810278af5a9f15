import {
  type CSSProperties,
  type Ref,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { networkIsReachable } from './network';
import {
  frameLinksWatch,
  frameMessageListen,
  framePageIsSound,
  framePageOf,
  framePlaceShow,
  frameScriptRun,
} from './webViewFrame';
import {
  type WebViewPages,
  webViewPagesArrive,
  webViewPagesBack,
  webViewPagesOpen,
  webViewPagesReload,
  webViewPagesStart,
} from './webViewPages';

/** How a page came to ask for another one. */
type WebViewNavigationType = 'backforward' | 'click' | 'formresubmit' | 'formsubmit' | 'other';

export type WebViewRequest = {
  url: string;
  navigationType: WebViewNavigationType;
  isTopFrame: boolean;
};

export type WebViewState = { url: string; title: string; canGoBack: boolean; loading: boolean };

/** A text that a page sent, and where the page comes from. */
export type WebViewMessage = { data: string; url: string };

export type WebViewHandle = { goBack: () => void; reload: () => void };

type WebViewProps = {
  ref?: Ref<WebViewHandle>;
  url: string;
  /** What a screen reader calls the page. */
  title: string;
  /** A page that knows both takes the app's; any other gets the white ground that it expects. */
  colorScheme: 'dark' | 'light';
  /** Asked before a page leads elsewhere. Browsers tell this of the exchange's own pages only. */
  onRequest: (request: WebViewRequest) => boolean;
  onMessage: (message: WebViewMessage) => void;
  onStateChange: (state: WebViewState) => void;
  onError: () => void;
  /** Runs in each of the exchange's own pages. */
  script?: string;
  /** Anything but a sound page of the exchange is an error, and runs no script. */
  isStrict?: boolean;
  /** The page may ask for the camera, whatever site it is of. */
  isCameraAllowed?: boolean;
};

const frameStyle: CSSProperties = { border: 0, display: 'block', height: '100%', width: '100%' };

/**
 * What pages may do: anything but put themselves in the place of the app. It holds for the exchange's
 * own, too, since any page can lead on to another site's.
 */
const ALLOWED =
  'allow-downloads allow-forms allow-modals allow-popups allow-popups-to-escape-sandbox allow-same-origin allow-scripts';

/**
 * A page without the browser around it. It remembers the way back itself: what the browser
 * remembers of it would lie between the app's screens.
 */
export function WebView(props: WebViewProps) {
  const { ref, url, title, onRequest, onMessage, onStateChange, onError, script } = props;
  const view = useRef<HTMLIFrameElement>(null);
  const [pages, setPages] = useState(() => webViewPagesStart(url));
  const { source, visit } = pages;

  useImperativeHandle(ref, () => ({
    goBack: () => setPages(webViewPagesBack),
    reload: () => setPages(webViewPagesReload),
  }));

  const stateTell = useEffectEvent(({ urls, title: pageTitle, loading }: WebViewPages) =>
    onStateChange({ url: urls.at(-1)!, title: pageTitle, canGoBack: urls.length > 1, loading }),
  );
  useEffect(() => stateTell(pages), [pages]);

  const messageTell = useEffectEvent((data: string, origin: string) =>
    onMessage({ data, url: origin }),
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: each visit has a frame of its own.
  useEffect(() => frameMessageListen(view.current, messageTell), [visit]);

  const onLink = (frame: HTMLIFrameElement, address: string) => {
    if (!onRequest({ url: address, navigationType: 'click', isTopFrame: true })) return;
    if (framePlaceShow(frame, address)) return;
    if (/^https?:/.test(address)) setPages((now) => webViewPagesOpen(now, address));
    else window.location.assign(address);
  };

  const onLoad = (frame: HTMLIFrameElement) => {
    const page = framePageOf(frame);
    const hasFailed = props.isStrict ? !framePageIsSound(frame) : !page && !networkIsReachable();
    if (hasFailed) onError();
    setPages((now) => webViewPagesArrive(now, page));
    frameLinksWatch(frame, {
      onLink: (address) => onLink(frame, address),
      onSubmit: (address) =>
        onRequest({ url: address, navigationType: 'formsubmit', isTopFrame: true }),
    });
    if (script && !hasFailed) frameScriptRun(frame, script);
  };

  return (
    <iframe
      allow={props.isCameraAllowed ? 'camera' : undefined}
      key={visit}
      onLoad={({ currentTarget }) => onLoad(currentTarget)}
      ref={view}
      sandbox={ALLOWED}
      src={source}
      style={{ ...frameStyle, colorScheme: props.colorScheme }}
      title={title}
    />
  );
}

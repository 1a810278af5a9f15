import sumsub from '@sumsub/websdk';
import { useEffectEvent, useLayoutEffect, useRef } from 'react';

/** What has happened in the check, by the service's own names. */
export type IdentityCheckEvent = { eventType: string; reviewStatus?: string };

type IdentityCheckFrameProps = {
  /** The service's address; an empty one leaves it to the token. */
  url: string;
  token: string;
  /** Asked whenever the token has expired. */
  tokenRenew: () => Promise<string>;
  locale: string;
  /** What a screen reader calls the page. */
  title: string;
  colorScheme: 'dark' | 'light';
  /** The page has loaded and answers. */
  onReady: () => void;
  onEvent: (event: IdentityCheckEvent) => void;
};

/** The identity check's page, which the service's own client puts here. It may use the camera. */
export function IdentityCheckFrame(props: IdentityCheckFrameProps) {
  const { colorScheme } = props;
  const place = useRef<HTMLDivElement>(null);
  const hear = useEffectEvent((eventType: string, payload: object) => {
    if (eventType === 'idCheck.onReady') props.onReady();
    // Of its layout nobody needs to know, nor of the codes with which a review may end.
    if (eventType === 'idCheck.onResize') return;
    const { authCode: _, redirectUrl: __, ...event } = payload as Record<string, unknown>;
    props.onEvent({ ...event, eventType });
  });
  const launch = useEffectEvent((element: HTMLElement) => {
    const { locale: lang, title, token, tokenRenew, url } = props;
    const builder = sumsub.init(token, tokenRenew).withConf({ lang, theme: colorScheme });
    if (url) builder.withBaseUrl(url);
    const check = builder.onMessage((type, payload) => hear(type, payload)).build();
    check.launch(element);
    element.querySelector('iframe')!.title = title;
    return () => check.destroy();
  });
  useLayoutEffect(() => launch(place.current!), []);
  return <div ref={place} style={{ colorScheme, flex: 1, overflowY: 'auto' }} />;
}

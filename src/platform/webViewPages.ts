import type { FramePage } from './webViewFrame';

/** The way that the user took through the pages of a web view. */
export type WebViewPages = {
  /** From the first page to the current one. */
  urls: readonly string[];
  title: string;
  loading: boolean;
  /** What the app itself loaded last, and how often it has. */
  source: string;
  visit: number;
};

export function webViewPagesStart(url: string): WebViewPages {
  return { urls: [url], title: '', loading: true, source: url, visit: 0 };
}

function load(pages: WebViewPages, urls: readonly string[]): WebViewPages {
  return { urls, title: '', loading: true, source: urls.at(-1)!, visit: pages.visit + 1 };
}

export function webViewPagesOpen(pages: WebViewPages, url: string): WebViewPages {
  return load(pages, [...pages.urls, url]);
}

export function webViewPagesBack(pages: WebViewPages): WebViewPages {
  return pages.urls.length > 1 ? load(pages, pages.urls.slice(0, -1)) : pages;
}

export function webViewPagesReload(pages: WebViewPages): WebViewPages {
  return load(pages, pages.urls);
}

/** A page has arrived: the one asked for, maybe under another address, or one that it led to. */
export function webViewPagesArrive(pages: WebViewPages, page: FramePage | null): WebViewPages {
  const { urls, loading } = pages;
  const url = page?.url ?? urls.at(-1)!;
  let next = [...urls, url];
  if (loading) next = [...urls.slice(0, -1), url];
  else if (page && url === urls.at(-2)) next = urls.slice(0, -1);
  return { ...pages, urls: next, title: page?.title ?? '', loading: false };
}

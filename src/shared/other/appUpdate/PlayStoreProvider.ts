/*
 * Fetches the app's store page as HTML and picks the version and the release notes out of it by
 * pattern. A failed request or a page without a version rejects, while missing notes just stay
 * undefined.
 */
import { networkFetch } from '#/platform/networkFetch';
import { envServer } from '#/shared/env/utils/envServer';
import { envBundleId } from '#/shared/env/utils/envServices';

export type StoreVersionInfo = {
  version: string;
  /** The app's page in the store. */
  storeUrl: string;
  releaseNotes?: string;
};

/**
 * Tried in this order; the first that captures text wins. The second finds 3.92.0 in
 * `[[["3.92.0"]]`. A dot doesn't match a line break, so label and number must share a line.
 */
const VERSIONS = [/Current Version.+?>([\d.-]+)<\/span>/, /\[\[\["([\d.-]+?)"\]\]/];
const NOTES = /<div itemprop="description"[^>]*>(.*?)<\/div>/;

function versionRead(page: string): string | undefined {
  for (const pattern of VERSIONS) {
    const version = pattern.exec(page)?.[1]?.trim();
    if (version) return version;
  }
  return undefined;
}

async function getVersion(): Promise<StoreVersionInfo> {
  const url = new URL(envServer().storePage);
  // The language is fixed because the first pattern looks for the English label "Current Version".
  url.searchParams.set('id', envBundleId());
  url.searchParams.set('hl', 'en');
  const response = await networkFetch(url.href, {
    headers: { Accept: 'text/html', 'sec-fetch-site': 'same-origin' },
  });
  if (!response.ok) throw new Error(`Play Store request failed: ${response.status}`);

  const page = await response.text();
  const version = versionRead(page);
  if (!version) {
    throw "Parse Error. The app's play store page doesn't seem to have latest app version info or web page was updated.";
  }
  const releaseNotes = NOTES.exec(page)?.[1]?.replace('<br>', '\n').trim();
  return { version, storeUrl: url.href, releaseNotes };
}

/** Reads what the store publishes on the app's page. */
export const PlayStoreProvider = { getVersion };

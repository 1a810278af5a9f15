import { create } from '@bufbuild/protobuf';
import { type LinkPreview, LinkPreviewSchema } from '#/features/support/chat/wire/chat_pb';

/** Punctuation at a link's end belongs to the sentence. */
const LINK = /(\b[a-z][a-z0-9+.-]{1,15}:\/\/\S*[^\s.,;:!?)'"])/i;

/** What the service knows of pages. It fetches nothing. */
const PAGES = new Map([
  [
    'https://bitcoin.org/en/bitcoin-paper',
    { siteName: 'Bitcoin.org', title: 'Bitcoin: A Peer-to-Peer Electronic Cash System' },
  ],
  [
    'https://ethereum.org/en/staking',
    { siteName: 'Ethereum.org', title: 'Ethereum staking: how does it work?' },
  ],
  [
    'https://en.wikipedia.org/wiki/Dollar_cost_averaging',
    { siteName: 'Wikipedia', title: 'Dollar cost averaging' },
  ],
]);

/** Cuts a text at its links. Only the staff's become buttons. */
export function segmentsOf(text: string, isButton: boolean) {
  return text.split(LINK).flatMap((value, index) => {
    const isLink = index % 2 === 1 && URL.canParse(value);
    if (isLink) return { value, url: value, host: new URL(value).host, isButton };
    return value ? { value, url: '', host: '', isButton: false } : [];
  });
}

export function previewsOf(urls: string[]): LinkPreview[] {
  return [...new Set(urls)].flatMap((url) => {
    const page = PAGES.get(url);
    return page ? create(LinkPreviewSchema, { url, ...page }) : [];
  });
}

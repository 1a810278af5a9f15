/*
 * Maps `p2p` links, with or without a type segment, to the entry screen.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const p2pLinks = linkPathsMake({
  P2P: { path: 'p2p', alias: ['p2p/:type'], query: ['give', 'receive', 'ticker'] },
});

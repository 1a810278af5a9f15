import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const p2pLinks: LinkPaths = {
  P2P: { path: 'p2p', alias: ['p2p/:type'], query: ['give', 'receive', 'ticker'] },
};

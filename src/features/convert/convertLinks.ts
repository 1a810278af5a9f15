import type { Routes } from '#/shared/navigation/core/routes';
import { type LinkPath, linkPathsMake } from '#/shared/navigation/links/LinkPaths';

/** The same for the tab and for the screen of the lite app. */
export const convertLink: LinkPath<Routes['Convert']> = {
  query: ['flow', 'from', 'side', 'source', 'to', 'type'],
  texts: ['amount'],
};

export const convertLinks = linkPathsMake({
  Convert: { ...convertLink, path: 'convert-stack' },
});

/*
 * Finds a known social network's name within a text and gives its colour, name and icon address,
 * or undefined when none is named.
 */
import { envRegion } from '#/shared/env/utils/envRegion';

/**
 * Order matters: a text naming two networks gets the one listed first.
 */
const NETWORKS = [
  { name: 'telegram', color: 'rgba(77, 156, 212, 1)', size: 16 },
  { name: 'instagram', color: 'rgba(168, 40, 196, 1)', size: 16 },
  { name: 'facebook', color: 'rgba(57, 117, 234, 1)', size: 16 },
  { name: 'linkedIn', color: 'rgba(57, 117, 234, 1)', size: 16 },
  { name: 'twitter', color: 'rgba(44, 44, 46, 1)', size: 16 },
  { name: 'discord', color: 'rgba(67, 78, 228, 1)', size: 16 },
  { name: 'youtube', color: 'rgba(252, 13, 27, 1)', size: 24 },
];

/** The look of the first social network that a text names. */
export function getSocialLink(text: string) {
  // Both sides are lowercased because `linkedIn` has a capital, which the icon's file name keeps:
  // `16-social-linkedIn.svg`.
  const network = NETWORKS.find(({ name }) => text.toLowerCase().includes(name.toLowerCase()));
  if (!network) return undefined;
  const { color, name, size } = network;
  return { color, image: `${envRegion().cdnUrl}/mobile/socials/${size}-social-${name}.svg`, name };
}

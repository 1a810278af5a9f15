/** Written into the app's first script by the build. */
// biome-ignore lint/style/noRestrictedGlobals: the build leaves it there, not the phone.
const buildStamp = (globalThis as { __build?: { commit: string } }).__build;

/** What this build is, fixed when it was made. */
export const buildInfo = {
  major: 3,
  minor: 90,
  patch: 0,
  buildBranch: null as string | null,
  /** The source's commit id; stamped by the build. */
  buildCommit: buildStamp?.commit ?? null,
  codepushCommit: null as string | null,
} as const;

/** "3.90.0": what phones, the store and script updates know the app by. */
export const BUILD_VERSION = `${buildInfo.major}.${buildInfo.minor}.${buildInfo.patch}`;

type BuildKind = 'development' | 'release';

/** Only development builds carry the developer screens; optimised bundles may be either kind. */
export const BUILD_KIND: BuildKind =
  process.env.EXPO_PUBLIC_BUILD_KIND === 'release' ? 'release' : 'development';

export function buildIsDevelopment(): boolean {
  return BUILD_KIND === 'development';
}

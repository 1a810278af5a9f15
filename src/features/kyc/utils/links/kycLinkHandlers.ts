/*
 * Turns incoming links into paths of the app, for the web pages on verification and for the return
 * from an identity app. A handler answers `undefined` for a link that isn't its own.
 */
import type {
  LinkingExternalHandler,
  LinkingWebHandler,
} from '#/shared/navigation/links/linkingHandlers';
import { linkingPathIsIn } from '#/shared/navigation/links/linkingPath';

/**
 * The answer is the alias that `kycLinks` gives to the `Kyc` screen, so the two have to change
 * together.
 */
export const linkingVerificationHandler: LinkingWebHandler = (pathname) =>
  linkingPathIsIn(pathname, '/verification') || linkingPathIsIn(pathname, '/tiers')
    ? 'verification'
    : undefined;

/** The user comes back from the state's identity app. */
export const linkingExternalDiiaHandler: LinkingExternalHandler = (path, _link, prefix) =>
  path.startsWith('diia_submitted') ? `${prefix}kyc` : undefined;

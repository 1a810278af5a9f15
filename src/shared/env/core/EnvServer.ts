import type { EnumValue } from '#/shared/other/core/EnumValue';
/** The project that a server's push messages, remote configuration and sign-in belong to. */
export const EnvFirebaseProject = { Prod: 'prod', Staging: 'staging' } as const;
export type EnvFirebaseProject = EnumValue<typeof EnvFirebaseProject>;

/** Browsers need the first one alone. */
export type EnvGoogleSignIn = { webClientId: string; iosClientId?: string };

/** The addresses of one installation of the exchange, without a slash at the end. */
export type EnvServer = {
  /** The exchange's API; downloads and exports come from it too. */
  backend: string;
  auth: string;
  /** What both sides put before a login's hash, by which the exchange knows its own app. */
  loginHashPrefix: string;
  /** The web site's internal endpoints. */
  web: string;
  /** The card-payment service. */
  fiatService: string;
  /** The payment-card service. */
  cryptoCard: string;
  /** The list of development servers; only development installations have one. */
  discovery: string | null;
  socketTrade: string;
  socketEvent: string;
  /** The app's public page in the app store. */
  storePage: string;
  /** Offers script updates. */
  updateServer: string;
  /** The image service: QR codes, share pictures, network icons, the image proxy. */
  bff: string;
  /** The exchange's web site. */
  frontend: string;
  /** The institutional web site. */
  institutional: string;
  /** The VIP chat, where there is one. */
  chat: string | null;
  /** The sales team's form for applications. `fieldIds` names the custom fields as it knows them. */
  salesLead: { url: string; organizationId: string; fieldIds: Record<string, string> };
  /**
   * Services at other origins than the app's that allow the header `Idempotency-Key`, and do once what
   * comes again with it. To others it isn't sent: a browser would then refuse the whole request.
   */
  keyedServices: string[];

  firebase: EnvFirebaseProject;
  /** Wins over the configuration's own. */
  googleSignIn?: EnvGoogleSignIn;
};

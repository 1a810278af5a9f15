import type { EnumValue } from '#/shared/other/core/EnumValue';
export const AccountUserDataType = { Main: 'main', Sub: 'sub' } as const;
export type AccountUserDataType = EnumValue<typeof AccountUserDataType>;

export type ApiSession = {
  /** Two sessions are the same exactly when these are equal. */
  externalId: string;
  /** Null for a main account. */
  mainAccountExternalId: string | null;
  type: AccountUserDataType;
};

export type ApiSessionChange = {
  /** One account replaced another. */
  isSwitch: boolean;
  session: ApiSession | null;
  sessionPrevious: ApiSession | null;
};

/** What features are told when a session begins or ends: the session concerned. */
export type ApiSessionNotice = ApiSession & { isSwitch: boolean };

/*
 * Decides whether P2P content may be shown and what stands in its place otherwise. P2pGate checks
 * sign-in, then the feature's status, then hands over to the verification gate. P2pSettingsGate
 * puts the settings query inside that gate and passes the loaded settings to its children.
 */
import type { ReactNode } from 'react';
import { VerificationGate } from '#/features/kyc/components/VerificationGate';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { LiteScreenHidden } from '#/shared/appMode/LiteScreenHidden';
import {
  ButtonSimple,
  ResultError,
  ResultInfo,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  ScreenStateResult,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsEnabled, featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { p2pSettingsQuery } from '../core/api/p2pSettingsQuery';
import type { P2pSetting } from '../core/p2pSettings';

export function P2pNotOffered() {
  const navigation = useNavigation();
  return (
    <ScreenStateResult
      Result={ResultInfo}
      testID="P2pDisabled"
      text={t('p2pExpress.disabled.text')}
      title={t('screen.p2p.title')}
    >
      <ButtonSimple onPress={() => navigation.goBack()} text={t('global.action.understood')} />
    </ScreenStateResult>
  );
}

/** Lets a signed-in user through to whom P2P express is open. */
export function P2pGate({ children }: { children: ReactNode }) {
  // Read before the first return, so that both hooks run on each render. Sign-in is checked ahead
  // of the status: a signed-out visitor is asked to sign in even where the feature is hidden.
  const status = useAppFeatures().p2p;
  if (!useIsLoggedIn()) return <ScreenStateNotAuthorized />;
  if (featureIsHidden(status)) return <LiteScreenHidden />;
  if (!featureIsEnabled(status)) return <P2pNotOffered />;
  return <VerificationGate direction="deposit">{children}</VerificationGate>;
}

/**
 * Retry invalidates the settings query rather than calling a refetch, so the button needs nothing
 * from the component that ran the query.
 */
export function P2pSettingsError({ testID }: { testID?: string }) {
  return (
    <ScreenStateResult
      Result={ResultError}
      testID={testID}
      text={t('p2pExpress.settingsError.text')}
      title={t('p2pExpress.settingsError.title')}
    >
      <ButtonSimple
        onPress={() => queryInvalidate(p2pSettingsQuery())}
        testID="P2pSettingsErrorRetry"
        text={t('p2pExpress.settingsError.retry')}
      />
    </ScreenStateResult>
  );
}

/** The same, once the settings are there. A later read that fails takes no typed form away. */
export function P2pSettingsGate({ children }: { children: (settings: P2pSetting[]) => ReactNode }) {
  // The query starts here, outside P2pGate, whatever the gate then decides to show.
  const { data, isError } = useQuery(p2pSettingsQuery());
  // Matters only while there is no data: an error gives the retry screen, anything else the
  // loader.
  const waiting = isError ? <P2pSettingsError testID="P2pSettingsError" /> : <ScreenStateLoading />;
  // The children function is called during this render, even when the gate shows something else,
  // so hooks belong in the component it returns, not in the function itself.
  return <P2pGate>{data ? children(data) : waiting}</P2pGate>;
}

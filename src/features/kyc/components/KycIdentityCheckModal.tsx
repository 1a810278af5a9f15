/*
 * Runs the identity check in a frame within a full-screen modal and resolves with whether it was
 * handed in. The state starts as loading, turns ready when the frame says so, or failed when it
 * stays silent for too long; a retry goes back to loading. The caller supplies the token, a way to
 * renew it and a signal that closes the check from outside. Events of the frame are passed to
 * analytics, and one of them ends the modal with `true`.
 */
import X from 'lucide-react-native/icons/x';
import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import { type IdentityCheckEvent, IdentityCheckFrame } from '#/platform/IdentityCheckFrame';
import {
  ButtonIcon,
  ButtonPlainPrimary,
  Loader,
  LoadFailed,
  type ModalProps,
  ModalScreen,
  SPACE,
  Styles,
  Text,
  useStyles,
  useThemeType,
} from '#/shared/designSystem';
import { envIdentityCheckUrl } from '#/shared/env/utils/envServices';
import { languageGet, t } from '#/shared/localization/t';
import { kycCaptureSumsubEvent } from '../utils/analytics/kycCapture';
import { kycPermissionCameraRequest } from '../utils/kycPermissionCameraRequest';

/** A frame doesn't tell that its page has failed: it only stays silent. */
const READY_WAIT_MAX = 20_000;

/**
 * Made by the caller for one check. The modal itself never renews the token: it hands `tokenRenew`
 * to the frame.
 */
type IdentityCheck = {
  token: string;
  tokenRenew: () => Promise<string>;
  /** Closes the check. */
  signal: AbortSignal;
};

/** Holds the identity check's page. Resolves however it closes, and says whether it was handed in. */
export function KycIdentityCheckModal({
  payload: { signal, token, tokenRenew },
  onResolve,
}: ModalProps<IdentityCheck, boolean>) {
  const styles = useStyles(sheet);
  const themeType = useThemeType();
  const [state, setState] = useState<'loading' | 'ready' | 'failed'>('loading');

  // An effect event sees the latest `onResolve` without being a dependency, so a new callback from
  // the parent doesn't rerun the effect and ask for the camera again.
  const close = useEffectEvent(() => onResolve(false));
  useEffect(() => {
    // Not awaited: the page loads in the meantime, whatever the user answers.
    void kycPermissionCameraRequest();
    // A signal that was aborted earlier doesn't fire its event again, so without this check the
    // modal would stay open.
    if (signal.aborted) close();
    const onAbort = () => close();
    signal.addEventListener('abort', onAbort);
    return () => signal.removeEventListener('abort', onAbort);
  }, [signal]);

  const onEvent = (event: IdentityCheckEvent) => {
    // Comes before the check below, so the event that closes the modal is captured too.
    kycCaptureSumsubEvent(event);
    const { eventType, reviewStatus } = event;
    // Just this pair counts as handed in. The event named `onApplicantReviewComplete` doesn't
    // close the modal, and neither does a status such as 'init'.
    if (eventType === 'idCheck.onApplicantStatusChanged' && reviewStatus === 'pending') {
      onResolve(true);
    }
  };

  // The timer lives only while the state is loading. Leaving that state clears it, so a page that
  // got ready can't fail later, and a retry starts a full wait of 20 seconds anew.
  useEffect(() => {
    if (state !== 'loading') return;
    const timer = setTimeout(() => setState('failed'), READY_WAIT_MAX);
    return () => clearTimeout(timer);
  }, [state]);

  const title = t('kyc.check.title');
  // While loading, the frame is already mounted beneath the cover, as it has to run in order to
  // report that it is ready. On failure it is taken out, so that a retry mounts a new one and
  // loads the page from the start.
  return (
    <ModalScreen
      accessibilityLabel={title}
      onClose={() => onResolve(false)}
      testID="KycIdentityCheck"
    >
      <ModalScreen.ContentView>
        <View style={styles.header}>
          <Text.Heading variant="h3">{title}</Text.Heading>
          <ButtonIcon
            accessibilityLabel={t('global.modal.close')}
            Button={ButtonPlainPrimary}
            Icon={X}
            onPress={() => onResolve(false)}
            testID="ModalClose"
          />
        </View>
        <View style={styles.body}>
          {state !== 'failed' && (
            <IdentityCheckFrame
              colorScheme={themeType}
              locale={languageGet()}
              onEvent={onEvent}
              onReady={() => setState('ready')}
              title={title}
              token={token}
              tokenRenew={tokenRenew}
              url={envIdentityCheckUrl()}
            />
          )}
          {state !== 'ready' && (
            <View style={styles.cover}>
              {state === 'loading' ? (
                <Loader size={32} />
              ) : (
                <LoadFailed
                  onRetry={() => setState('loading')}
                  text={t('global.siteBlocked', { site: 'sumsub.com' })}
                  title={t('kyc.check.failed')}
                />
              )}
            </View>
          )}
        </View>
      </ModalScreen.ContentView>
    </ModalScreen>
  );
}

/**
 * The cover fills the body and has a background of its own, which hides the half-loaded page under
 * it.
 */
const sheet = Styles.create(({ theme }) => ({
  body: { flex: 1 },
  cover: {
    ...Styles.absoluteFill,
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    justifyContent: 'center',
  },
  header: {
    alignItems: 'center',
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginBottom: SPACE.s,
  },
}));

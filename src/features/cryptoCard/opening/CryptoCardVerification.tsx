/*
 * Takes the user through the verifier's web page and then hands the finished check over through
 * onComplete. Messages from the page are sorted by the opening rules: a pass goes up to
 * CryptoCardVerification, which swaps the page for the completion screen and runs the completion
 * at once, while a session that is over stays in Session, which offers a new one. A failed
 * completion leaves its screen and button in place unless the caller calls restart.
 */
import { useRef, useState } from 'react';
import { useAction } from '#/shared/action/useAction';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonSimple,
  ResultPending,
  ResultWarning,
  Screen,
  ScreenStateFailed,
  ScreenStateLoading,
  ScreenStateResult,
  useRemoveInsets,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { BaseWebView } from '#/shared/navigation/components/BaseWebView';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { cryptoCardKycSessionQuery } from '../core/api/cryptoCardOnboarding';
import {
  cryptoCardKycIdentomatIsPassed,
  cryptoCardKycIdentomatIsUnavailable,
} from './openingRules';

type WebViewProps = { frameUrl: string; onMessage: (message: string) => void };

/**
 * A component of its own because useRemoveInsets is a hook: Session returns early in several
 * states, and a hook called after those returns would break React's fixed order of hooks.
 */
function CryptoCardKycIdentomatWebView({ frameUrl, onMessage }: WebViewProps) {
  return (
    <BaseWebView
      isCameraAllowed
      onMessage={onMessage}
      path={frameUrl}
      shouldKeepUnknownOriginsInApp
      style={useRemoveInsets({ noBottom: true, noHorizontal: true })}
      type="url"
    />
  );
}

/** Each time it is shown it opens a new session, which ends the one before. */
function Session({ onPassed }: { onPassed: () => void }) {
  const { name } = useRoute();
  const { data, isError, isFetching, refetch } = useQuery(cryptoCardKycSessionQuery());
  // Holds the address of the ended session and not a flag, so a new session with another frameUrl
  // is shown without any reset.
  const [unavailableUrl, setUnavailableUrl] = useState<string>();

  if (isError && !isFetching)
    return <ScreenStateFailed onRetry={refetch} title={t('cryptoCard.kyc.session.failed')} />;
  // Data from the last session may still be held during a refetch; the loading state hides it, so
  // the old page isn't shown while its successor is being fetched.
  if (!data || isFetching) return <ScreenStateLoading />;
  if (data.frameUrl === unavailableUrl) {
    return (
      <ScreenStateResult
        Result={ResultWarning}
        testID="CryptoCardKycUnavailable"
        text={t('cryptoCard.kyc.session.unavailable.text')}
        title={t('cryptoCard.kyc.session.unavailable.title')}
      >
        <ButtonSimple
          onPress={() => {
            // Cleared as well as refetched, because an answer with the same frameUrl would
            // otherwise lead straight back to this warning.
            setUnavailableUrl(undefined);
            void refetch();
          }}
          testID="KycRestart"
          text={t('cryptoCard.kyc.session.unavailable.button')}
        />
      </ScreenStateResult>
    );
  }
  const onMessage = (message: string) => {
    if (cryptoCardKycIdentomatIsPassed(message)) onPassed();
    else if (cryptoCardKycIdentomatIsUnavailable(message)) setUnavailableUrl(data.frameUrl);
  };
  return (
    <Screen testID={name}>
      <CryptoCardKycIdentomatWebView frameUrl={data.frameUrl} onMessage={onMessage} />
    </Screen>
  );
}

type VerificationProps = {
  /** Hands the finished check to the service and tells its failures. `restart` begins a new check. */
  onComplete: (restart: () => void) => Promise<unknown>;
};

/** The verifier's page, and then its completion, which the user can repeat without a new check. */
export function CryptoCardVerification({ onComplete }: VerificationProps) {
  const [isPassed, setIsPassed] = useState(false);
  // A ref changes at once, the state only with the next render. If the page sends DONE and then a
  // completed status before that render, the second message finds true here and the completion
  // isn't run twice.
  const wasHeard = useRef(false);
  const completion = useAction(() =>
    onComplete(() => {
      // Both are reset together: with wasHeard left true, the pass of the new check would be
      // ignored and the user would stay on the page.
      wasHeard.current = false;
      setIsPassed(false);
    }),
  );
  const onPassed = () => {
    if (wasHeard.current) return;
    wasHeard.current = true;
    setIsPassed(true);
    void completion.run();
  };

  if (!isPassed) return <Session onPassed={onPassed} />;
  return (
    <ScreenStateResult
      Result={ResultPending}
      testID="CryptoCardKycCompletion"
      text={t('cryptoCard.kyc.completion.text')}
      title={t('cryptoCard.kyc.completion.title')}
    >
      <ButtonSimple
        loading={completion.isPending}
        onPress={completion.run}
        testID="KycContinue"
        text={t('global.action.continue')}
      />
    </ScreenStateResult>
  );
}

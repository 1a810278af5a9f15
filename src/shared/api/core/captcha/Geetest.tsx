/*
 * Fetches a challenge, hands it to the platform's Geetest puzzle and passes the solution on. Until
 * the puzzle shows, a backdrop with a loader stands in its place, and with a retry if the puzzle
 * fails. An effect owns the puzzle: raising `attempt` ends the old one and fetches a new
 * challenge. Cancelling and a failed fetch both reject, while a failed puzzle doesn't.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { GOES_ON } from '#/platform/formMarks';
import { type GeetestChallenge, geetestShow } from '#/platform/geetest';
import { ButtonPlainSecondary } from '#/shared/designSystem/components/button/buttons';
import { Loader } from '#/shared/designSystem/components/loader/Loader';
import { useModalBackHandler } from '#/shared/designSystem/components/modal/useModalBackHandler';
import { LoadFailed } from '#/shared/designSystem/components/result/LoadFailed';
import { ModalClosedError } from '#/shared/designSystem/core/modal/ModalClosedError';
import { Styles } from '#/shared/designSystem/core/style/Styles';
import { useStyles } from '#/shared/designSystem/core/style/useStyles';
import { envGeetest } from '#/shared/env/utils/envServices';
import { useTranslation } from '#/shared/localization/useTranslation';
import { DURATION_ZERO } from '#/shared/time/duration';
import { httpRead } from '../http/httpRead';
import { queryConfigMake } from '../query/queryConfigMake';
import { queryFetch } from '../query/queryFetch';
import { queryKeyMake } from '../query/queryKeyMake';
import type { CaptchaPayload } from './captchaPayload';

/** A new challenge for each use: never cached, here or on the way. */
function captchaGeetestQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(captchaGeetestQuery),
    // The time in milliseconds gives requests addresses that differ, so an earlier challenge isn't
    // served from a cache on the way.
    queryFn: (context) => httpRead<GeetestChallenge>(context, '/v2/geetest', { t: Date.now() }),
    enabled: false,
    staleTime: DURATION_ZERO,
    gcTime: DURATION_ZERO,
  });
}

type GeetestProps = {
  onResolve: (payload: CaptchaPayload) => void;
  /** The captcha was given up, which ends it as a dismissed modal, or the exchange has no puzzle. */
  onReject: (error: unknown) => void;
  style?: StyleProp<ViewStyle>;
};

type State = 'blocked' | 'loading' | 'shown';

/** The interactive captcha. Geetest lays its puzzle over the page; until then this one takes its place. */
export function Geetest({ onResolve, onReject, style }: GeetestProps) {
  const styles = useStyles(stylesSheet);
  const { language, t } = useTranslation();
  // Its value means nothing by itself; a change of it is what runs the effect again.
  const [attempt, setAttempt] = useState(0);
  const [state, setState] = useState<State>('loading');

  const cancel = () => onReject(new ModalClosedError());
  useModalBackHandler(cancel, true);

  // As an effect event it sees the latest language and callbacks without being a dependency.
  // Otherwise a parent that passes a new function on each render would tear down a puzzle in use.
  const show = useEffectEvent((challenge: GeetestChallenge) =>
    geetestShow(envGeetest().script ?? '', challenge, language, {
      onShown: () => setState('shown'),
      onSolved: onResolve,
      onClosed: cancel,
      // The captcha isn't given up here: the view comes back and offers another attempt.
      onFailed: () => setState('blocked'),
    }),
  );
  const refuse = useEffectEvent(onReject);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each attempt needs a new puzzle
  useEffect(() => {
    // Belongs to one run of the effect. A challenge or an error that arrives after its cleanup is
    // dropped, so it can't open a second puzzle or reject a captcha that was left.
    let isLeft = false;
    let end: (() => void) | undefined;
    queryFetch(captchaGeetestQuery()).then(
      (challenge) => {
        if (!isLeft) end = show(challenge);
      },
      (error) => isLeft || refuse(error),
    );
    return () => {
      isLeft = true;
      // Still undefined if the run was left before its challenge came; then there is no puzzle to
      // end.
      end?.();
    };
  }, [attempt]);

  const retry = () => {
    // Both updates land in one render: the loader replaces the failure at once, and the effect
    // then starts over.
    setState('loading');
    setAttempt(attempt + 1);
  };

  // Drawing nothing is not unmounting: the effect and its puzzle live on, and a later failure can
  // still bring this view back as "blocked".
  if (state === 'shown') return null;
  return (
    <View {...GOES_ON} style={[styles.backdrop, style]} testID="Geetest">
      <View style={styles.card}>
        {state === 'loading' ? (
          <Loader />
        ) : (
          <LoadFailed
            onRetry={retry}
            text={t('global.siteBlocked', { site: 'geetest.com' })}
            title={t('captcha.geetest.blocked.title')}
          />
        )}
        <ButtonPlainSecondary onPress={cancel} testID="GeetestCancel">
          <ButtonPlainSecondary.Text>{t('global.action.cancel')}</ButtonPlainSecondary.Text>
        </ButtonPlainSecondary>
      </View>
    </View>
  );
}

const stylesSheet = Styles.create(({ theme: { color, shadow } }) => ({
  backdrop: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
    padding: 16,
  },
  card: {
    gap: 16,
    minWidth: 200,
    padding: 20,
    borderRadius: 20,
    backgroundColor: color.bgLayer1,
    ...shadow.l,
  },
}));

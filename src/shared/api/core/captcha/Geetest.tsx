import { useEffect, useEffectEvent, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { ButtonPlainSecondary } from '#/shared/designSystem/components/button/buttons';
import { Loader } from '#/shared/designSystem/components/loader/Loader';
import { useModalBackHandler } from '#/shared/designSystem/components/modal/useModalBackHandler';
import { Text } from '#/shared/designSystem/components/text/Text';
import { ModalClosedError } from '#/shared/designSystem/core/modal/ModalClosedError';
import { Styles } from '#/shared/designSystem/core/style/Styles';
import { useStyles } from '#/shared/designSystem/core/style/useStyles';
import { useTranslation } from '#/shared/localization/useTranslation';
import { DURATION_ZERO } from '#/shared/time/duration';
import { httpRead } from '../http/httpRead';
import { queryConfigMake } from '../query/queryConfigMake';
import { queryFetch } from '../query/queryFetch';
import { queryKeyMake } from '../query/queryKeyMake';
import type { CaptchaPayload } from './captchaPayload';
import { GeetestPuzzle } from './GeetestPuzzle';

/** One puzzle: a piece that belongs into the gap of a strip. */
type GeetestChallenge = {
  challenge: string;
  /** Where the gap is, from 0 (left) to 1 (right). */
  gap: number;
};

/** A new challenge for each use: never cached, here or on the way. */
function captchaGeetestQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(captchaGeetestQuery),
    queryFn: (context) => httpRead<GeetestChallenge>(context, '/v2/geetest', { t: Date.now() }),
    enabled: false,
    staleTime: DURATION_ZERO,
    gcTime: DURATION_ZERO,
  });
}

type GeetestProps = {
  onResolve: (payload: CaptchaPayload) => void;
  /** The captcha was given up, which ends it as a dismissed modal, or could not be loaded. */
  onReject: (error: unknown) => void;
  style?: StyleProp<ViewStyle>;
};

/** The interactive captcha, over whatever it is drawn on. */
export function Geetest({ onResolve, onReject, style }: GeetestProps) {
  const styles = useStyles(stylesSheet);
  const { t } = useTranslation();
  const [challenge, setChallenge] = useState<GeetestChallenge>();

  const load = useEffectEvent(() => {
    queryFetch(captchaGeetestQuery()).then(setChallenge, onReject);
  });
  useEffect(load, []);

  const cancel = () => onReject(new ModalClosedError());
  useModalBackHandler(cancel, true);

  const solve = (position: number) => {
    onResolve({
      geetest_challenge: challenge?.challenge,
      geetest_validate: position.toFixed(3),
    });
  };

  return (
    <View style={[styles.backdrop, style]} testID="Geetest">
      <View style={styles.card}>
        <Text variant="accent-l" color="textHead" style={styles.centred}>
          {t('captcha.geetest.title')}
        </Text>
        <Text variant="body" color="text" style={styles.centred}>
          {t('captcha.geetest.text')}
        </Text>
        <View style={styles.puzzle}>
          {challenge ? <GeetestPuzzle gap={challenge.gap} onSolve={solve} /> : <Loader />}
        </View>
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
  },
  card: {
    gap: 8,
    padding: 20,
    borderRadius: 20,
    backgroundColor: color.bgLayer1,
    ...shadow.l,
  },
  centred: { textAlign: 'center' },
  puzzle: { minHeight: 160, marginVertical: 12, justifyContent: 'center' },
}));

import X from 'lucide-react-native/icons/x';
import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import { IdentityCheckFrame } from '#/platform/IdentityCheckFrame';
import type { IdentityCheckPage } from '#/platform/identityCheck';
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
import { useTranslation } from '#/shared/localization/useTranslation';
import { kycPermissionCameraRequest } from '../utils/kycPermissionCameraRequest';

/** A frame doesn't tell that its page has failed: it only stays silent. */
const READY_WAIT_MAX = 20_000;

/** Holds the identity check's page. Resolves however it closes. */
export function KycIdentityCheckModal({ payload: page, onResolve }: ModalProps<IdentityCheckPage>) {
  const { t } = useTranslation();
  const styles = useStyles(sheet);
  const themeType = useThemeType();
  const [state, setState] = useState<'loading' | 'ready' | 'failed'>('loading');

  const close = useEffectEvent(() => onResolve());
  useEffect(() => {
    void page.ended.then(() => close());
    void kycPermissionCameraRequest();
  }, [page]);

  useEffect(() => {
    if (state !== 'loading') return;
    const timer = setTimeout(() => setState('failed'), READY_WAIT_MAX);
    return () => clearTimeout(timer);
  }, [state]);

  const title = t('kyc.check.title');
  return (
    <ModalScreen accessibilityLabel={title} onClose={() => onResolve()} testID="KycIdentityCheck">
      <ModalScreen.ContentView>
        <View style={styles.header}>
          <Text accessibilityRole="header" variant="h3">
            {title}
          </Text>
          <ButtonIcon
            accessibilityLabel={t('global.modal.close')}
            Button={ButtonPlainPrimary}
            Icon={X}
            onPress={() => onResolve()}
            testID="ModalClose"
          />
        </View>
        <View style={styles.body}>
          {state !== 'failed' && (
            <IdentityCheckFrame
              colorScheme={themeType}
              onReady={() => setState('ready')}
              page={page}
              title={title}
            />
          )}
          {state !== 'ready' && (
            <View style={styles.cover}>
              {state === 'loading' ? (
                <Loader size={32} />
              ) : (
                <LoadFailed onRetry={() => setState('loading')} title={t('kyc.check.failed')} />
              )}
            </View>
          )}
        </View>
      </ModalScreen.ContentView>
    </ModalScreen>
  );
}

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

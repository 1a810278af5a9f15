/*
 * Covers the app during an account switch and shows how it stands. The payload is a store, not a
 * fixed value, so whoever runs the switch can change the cover while it is up. It shows a loader
 * until a `retry` appears, then the failure with a button; calling `retry` lets the reading go on,
 * and the loader returns once it is cleared.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import { type StoreApi, useStore } from 'zustand';
import { Loader } from '#/shared/designSystem/components/loader/Loader';
import { useModalBackHandler } from '#/shared/designSystem/components/modal/useModalBackHandler';
import { Text } from '#/shared/designSystem/components/text/Text';
import { Styles } from '#/shared/designSystem/core/style/Styles';
import { useStyles } from '#/shared/designSystem/core/style/useStyles';
import type { ModalProps } from '#/shared/designSystem/store/modal/modalTypes';
import { t } from '#/shared/localization/t';
import { lazyPart } from '#/shared/other/core/lazyPart';
import { noop } from '#/shared/other/core/noop';

const LoadFailed = lazyPart(
  () => import('#/shared/designSystem/components/result/LoadFailed').then((m) => m.LoadFailed),
  () => <Loader size={32} />,
);

export type AccountSwitchProgress = {
  /**
   * Set when the work has ended, whether it succeeded or failed.
   */
  isOver: boolean;
  /** Given while the settings wait for the user to try again. */
  retry?: () => void;
};

/** Hides the app while it can't tell whose money it would show and move. */
export function AccountSwitchCover({
  onResolve,
  payload,
}: ModalProps<StoreApi<AccountSwitchProgress>>) {
  const styles = useStyles(sheet);
  const { isOver, retry } = useStore(payload);
  // Going back does nothing here, as the switch goes on regardless of the user.
  useModalBackHandler(noop, false);
  useEffect(() => {
    // The only way the cover closes itself: no button in it resolves the modal.
    if (isOver) onResolve();
  }, [isOver, onResolve]);

  return (
    <View aria-live="polite" style={styles.cover} testID="AccountSwitchCover">
      {retry ? (
        <LoadFailed
          onRetry={retry}
          text={t('accountSwitch.unread.text')}
          title={t('accountSwitch.unread.title')}
        />
      ) : (
        <>
          <Loader size={32} />
          <Text style={{ textAlign: 'center' }}>{t('accountSwitch.running')}</Text>
        </>
      )}
    </View>
  );
}

const sheet = Styles.create(({ theme }) => ({
  cover: {
    ...Styles.absoluteFill,
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    gap: 16,
    justifyContent: 'center',
    padding: 24,
  },
}));

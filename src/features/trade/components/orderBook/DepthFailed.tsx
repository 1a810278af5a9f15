/*
 * Fills the room of an order book with a centred message and a retry button. The caller owns the
 * loading: the button is handed its promise-returning function as it is, and nothing about the
 * attempt is kept here.
 */
import { View } from 'react-native';
import { ButtonSecondary, ButtonSimple, Styles, Text } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/** Stands where an order book couldn't be loaded. */
export function DepthFailed({ onRetry }: { onRetry: () => Promise<unknown> }) {
  const { t } = useTranslation();
  return (
    <View style={styles.failed}>
      <Text style={styles.title}>{t('trade.depth.failed.title')}</Text>
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={onRetry}
        size="s"
        testID="DepthRetry"
        text={t('trade.depth.failed.retry')}
      />
    </View>
  );
}

const styles = Styles.create({
  failed: { alignItems: 'center', flex: 1, gap: 12, justifyContent: 'center' },
  title: { textAlign: 'center' },
});

/*
 * Covers its nearest positioned parent with an opaque layer in the theme's background colour, so
 * nothing of the page beneath shows through, and centres a failure message on it. It keeps no
 * state: the owner decides when it is mounted, and onRetry goes to LoadFailed unchanged.
 */
import { View } from 'react-native';
import { LoadFailed } from '#/shared/designSystem/components/result/LoadFailed';
import { useTheme } from '#/shared/designSystem/core/style/StyleScope';
import { Styles } from '#/shared/designSystem/core/style/Styles';
import { useTranslation } from '#/shared/localization/useTranslation';

/** Lies over a page that couldn't be loaded. */
export function WebViewError({ onRetry }: { onRetry: () => void }) {
  const { t } = useTranslation();
  const { color } = useTheme();
  return (
    <View style={[styles.cover, { backgroundColor: color.bg }]} testID="WebViewError">
      <LoadFailed
        onRetry={onRetry}
        text={t('global.checkConnection')}
        title={t('navigation.webView.error.title')}
      />
    </View>
  );
}

const styles = Styles.create({
  cover: { ...Styles.absoluteFill, justifyContent: 'center', padding: 16 },
});

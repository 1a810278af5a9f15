import { View } from 'react-native';
import { ButtonSimple } from '#/shared/designSystem/components/button/ButtonSimple';
import { ButtonSecondary } from '#/shared/designSystem/components/button/buttons';
import { ResultSimple } from '#/shared/designSystem/components/result/ResultSimple';
import { ResultError } from '#/shared/designSystem/components/result/results';
import { useTheme } from '#/shared/designSystem/core/style/StyleScope';
import { Styles } from '#/shared/designSystem/core/style/Styles';
import { useTranslation } from '#/shared/localization/useTranslation';

/** Lies over a page that couldn't be loaded. */
export function WebViewError({ onRetry }: { onRetry: () => void }) {
  const { t } = useTranslation();
  const { color } = useTheme();
  return (
    <View style={[styles.cover, { backgroundColor: color.bg }]} testID="WebViewError">
      <ResultSimple
        Result={ResultError}
        text={t('navigation.webView.error.text')}
        title={t('navigation.webView.error.title')}
      />
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={onRetry}
        testID="Retry"
        text={t('navigation.error.retry')}
      />
    </View>
  );
}

const styles = Styles.create({
  cover: { ...Styles.absoluteFill, gap: 24, justifyContent: 'center', padding: 16 },
});

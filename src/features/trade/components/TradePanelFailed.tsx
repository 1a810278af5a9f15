import { type StyleProp, View, type ViewStyle } from 'react-native';
import { ButtonRetry, Styles, Text } from '#/shared/designSystem';

type TradePanelFailedProps = {
  title: string;
  onRetry: () => unknown;
  style?: StyleProp<ViewStyle>;
};

/** Stands for market data that didn't load, where there is no room for a whole result. */
export function TradePanelFailed({ title, onRetry, style }: TradePanelFailedProps) {
  return (
    <View style={[styles.panel, style]}>
      <Text style={styles.title}>{title}</Text>
      <ButtonRetry onPress={onRetry} size="s" />
    </View>
  );
}

const styles = Styles.create({
  panel: { alignItems: 'center', gap: 12, justifyContent: 'center' },
  title: { textAlign: 'center' },
});

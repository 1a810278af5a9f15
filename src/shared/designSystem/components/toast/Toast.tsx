/*
 * Draws one toast as a pressable box: an icon and a title if there are any, the text, and the
 * close bar below them. It keeps no state and starts no timer; ToastProvider hands in colours,
 * text and press handler, and decides when the toast leaves.
 */
import { Pressable, View } from 'react-native';
import { useTheme } from '../../core/style/StyleScope';
import { Styles } from '../../core/style/Styles';
import type { ThemeColorName } from '../../core/theme/designSystemColor';
import { Icon, type IconDrawing } from '../icon/Icon';
import { Text } from '../text/Text';
import { ToastCloseIndicator } from './ToastCloseIndicator';
import type { ToastConfig } from './toastStore';

type ToastProps = {
  /**
   * Both colours are names in the theme, not values: this one is looked up in `theme.color`, the
   * other is handed on to Icon and Text.
   */
  color: ThemeColorName;
  textColor: ThemeColorName;
  TitleIcon?: IconDrawing;
  text: string;
  config: ToastConfig;
  onPress: () => void;
};

/** A drawn toast; a press sends it away. */
export function Toast({ color, textColor, TitleIcon, text, config, onPress }: ToastProps) {
  const theme = useTheme();
  // The alignment goes to the text alone; a title keeps its own.
  const { textAlign, title } = config;
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onPress}
      style={[styles.toast, { backgroundColor: theme.color[color], ...theme.shadow.l }]}
    >
      <View style={styles.row}>
        {TitleIcon && <Icon Icon={TitleIcon} color={textColor} size={20} style={styles.icon} />}
        <View style={styles.texts}>
          {title && (
            <Text color={textColor} font="InterSemiBold">
              {title}
            </Text>
          )}
          <Text color={textColor} font="InterMedium" style={{ textAlign }}>
            {text}
          </Text>
        </View>
      </View>
      <ToastCloseIndicator style={styles.indicator} />
    </Pressable>
  );
}

const styles = Styles.create({
  toast: { borderRadius: 16, gap: 8, paddingBottom: 8, paddingHorizontal: 16, paddingTop: 12 },
  row: { flexDirection: 'row', gap: 8 },
  icon: { marginTop: 1 },
  texts: { flex: 1 },
  indicator: { alignSelf: 'center', opacity: 0.4 },
});

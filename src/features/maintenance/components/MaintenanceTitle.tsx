/*
 * Draws the head of the maintenance message: an emblem with a translated heading centred beneath
 * it. The emblem takes its colour from the theme and is hidden from screen readers, as the heading
 * already says what matters.
 */
import { View } from 'react-native';
import { Path, Svg } from 'react-native-svg';
import { Styles, Text, useTheme } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/** The app's emblem with its horns spread wide. */
function Bullhead() {
  const { color } = useTheme();
  // The view box has the same 60 by 48 as the size, so one path unit is one layout unit. The first
  // two paths mirror each other around x = 30 (2 and 58, 24.6 and 35.4): a change to one needs its
  // counterpart in the other.
  return (
    <Svg aria-hidden fill={color.buttonPrimary} height={48} viewBox="0 0 60 48" width={60}>
      <Path d="M2 3c.600 9.800 6.700 15.700 16.600 16.900L24.600 11.500C15 11.300 7.400 8.800 2 3Z" />
      <Path d="M58 3c-.600 9.800-6.700 15.700-16.600 16.900L35.400 11.500C45 11.300 52.600 8.800 58 3Z" />
      <Path d="M26.400 11.500h7.200l7.100 10.300-3.900 15.400L30 45l-6.800-7.800-3.900-15.400Z" />
    </Svg>
  );
}

export function MaintenanceTitle() {
  return (
    <View style={styles.title}>
      <Bullhead />
      <Text.Heading style={styles.text} variant="h3">
        {t('maintenance.title')}
      </Text.Heading>
    </View>
  );
}

const styles = Styles.create({
  title: { alignItems: 'center', gap: 32, paddingVertical: 12 },
  text: { textAlign: 'center' },
});

/*
 * Draws a strip for one of two states, each read from a source outside React so that a change
 * redraws it. An outdated app gets a blue button that restarts it, a lost connection gets a red
 * line that can't be pressed, and otherwise nothing is drawn.
 */
import { useSyncExternalStore } from 'react';
import { View } from 'react-native';
import { useStore } from 'zustand';
import { appIsOutdated, appOutdatedListen } from '#/platform/appOutdated';
import { appRestart } from '#/platform/appRestart';
import { connectionLossStore } from '#/shared/api/core/maintenance/connectionLossStore';
import { Pressable, Styles, Text, useStyles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/**
 * Stays under every screen while the exchange is out of reach, since what they show stands still; and
 * once a new release has taken away parts that this one still needs.
 */
export function ConnectionBar() {
  const styles = useStyles(sheet);
  const isLost = useStore(connectionLossStore, (state) => state.isLost);
  const isOutdated = useSyncExternalStore(appOutdatedListen, appIsOutdated);
  // Checked before the connection: when both hold, the restart button is shown and the loss isn't.
  if (isOutdated) {
    return (
      <Pressable
        accessibilityRole="button"
        onPress={appRestart}
        style={[styles.bar, styles.outdated]}
        testID="AppOutdated"
      >
        <Text color="accentWhite" style={styles.text} variant="body-s">
          {t('app.outdated')}
        </Text>
      </Pressable>
    );
  }
  if (!isLost) return null;
  return (
    <View style={styles.bar} testID="ConnectionBar">
      <Text color="accentWhite" numberOfLines={1} style={styles.text} variant="body-s">
        {t('toast.message.internet.connection.lost')}
      </Text>
    </View>
  );
}

/**
 * The outdated style comes second in the button's style array, so its colour and vertical padding
 * win while the 16 at the sides stays. With a bottom inset of 34, the padding below is 38 for a
 * lost connection and 46 for the button.
 */
const sheet = Styles.create(({ insets: { safeArea }, theme: { color } }) => ({
  bar: {
    backgroundColor: color.accentRed,
    paddingBottom: 4 + safeArea.bottom,
    paddingHorizontal: 16,
    paddingTop: 4,
  },
  outdated: {
    backgroundColor: color.accentBlue,
    paddingTop: 12,
    paddingBottom: 12 + safeArea.bottom,
  },
  text: { textAlign: 'center' },
}));

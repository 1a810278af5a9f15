/*
 * Draws one bar for each step and fills those up to and including the current one. The index
 * counts from 0 but is read out from 1: with count 3 and index 1, the label gets step 2 and the
 * first two bars are filled.
 */
import { View } from 'react-native';
import { motion, RADIUS, Styles, useStyles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/** How far the sign-up has come. */
export function AuthStepProgress({ count, index }: { count: number; index: number }) {
  const styles = useStyles(sheet);
  return (
    <View
      accessibilityLabel={t('auth.signUp.progress', { count, step: index + 1 })}
      accessibilityRole="image"
      style={styles.row}
    >
      {Array.from({ length: count }, (_, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the bars are their places
        <View key={place} style={[styles.bar, place <= index && styles.done]} />
      ))}
    </View>
  );
}

/**
 * The bars share the width equally, and a bar that changes state fades between the two colours.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  row: { flexDirection: 'row', gap: 6 },
  bar: {
    ...motion({ transitionDuration: '350ms', transitionProperty: 'background-color' }),
    backgroundColor: color.border,
    borderRadius: RADIUS.pill,
    flex: 1,
    height: 3,
  },
  done: { backgroundColor: color.accentWhite },
}));

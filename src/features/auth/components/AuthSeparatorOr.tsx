/*
 * Draws a translated word with a thin line on either side. The caller's style comes last in the
 * row, so it can add margins or override the row's own values.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Styles, Text, useStyles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/** Stands between two ways of signing in. */
export function AuthSeparatorOr({ style }: { style?: StyleProp<ViewStyle> }) {
  const { line, row } = useStyles(sheet);
  return (
    <View style={[row, style]}>
      <View style={line} />
      <Text color="textHead">{t('authSeparator.or')}</Text>
      <View style={line} />
    </View>
  );
}

/**
 * Both lines have flex 1, so they share equally the width that the word leaves.
 */
const sheet = Styles.create(({ theme }) => ({
  row: { alignItems: 'center', flexDirection: 'row', gap: 8 },
  line: { backgroundColor: theme.color.border, flex: 1, height: 1 },
}));

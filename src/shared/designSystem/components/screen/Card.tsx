/*
 * Draws a padded, rounded surface and a thin line for use within it. Both take their colours from
 * one themed sheet at the end. The divider has no margins of its own: the card's `gap` spaces it
 * from its neighbours.
 */
import { View, type ViewProps } from 'react-native';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { RADIUS, SPACE } from '../../core/theme/tokens';

/** What belongs together on a screen. */
export function Card({ style, ...props }: ViewProps) {
  return <View {...props} style={[useStyles(sheet).card, style]} />;
}

/** Parts what lies in a card. */
export function Divider() {
  return <View style={useStyles(sheet).divider} />;
}

const sheet = Styles.create(({ theme: { color } }) => ({
  card: { backgroundColor: color.bgLayer1, borderRadius: RADIUS.l, gap: SPACE.m, padding: SPACE.l },
  divider: { backgroundColor: color.border, height: 1 },
}));

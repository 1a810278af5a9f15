/*
 * Draws a decorative row of five overlapping portraits, hidden from screen readers. Each portrait
 * is the same set of SVG shapes, coloured from a palette that its id selects.
 */
import { View, type ViewProps } from 'react-native';
import { Circle, Path, Svg } from 'react-native-svg';
import { Styles, useStyles } from '#/shared/designSystem';

/** Ground, skin, hair and shirt. */
const PERSONS = {
  1: ['#dbe4ff', '#f2c6a0', '#3b2a20', '#4f6bff'],
  2: ['#ffe2d1', '#8d5a3b', '#17120f', '#f2662d'],
  3: ['#d5f5ee', '#e8b48c', '#a5541f', '#0f8f83'],
  4: ['#eadcff', '#c68a5e', '#221a2b', '#9b5cf6'],
  5: ['#f1f8c4', '#f7d7bd', '#c99c3f', '#2a2c33'],
} as const;

export type CryptoCardPersonId = keyof typeof PERSONS;

/**
 * Later shapes cover earlier ones, so the order matters: the long hair of the even ids, 2 and 4,
 * must come before shirt and face to lie behind them.
 */
export function CryptoCardPersonPicture({ id, size }: { id: CryptoCardPersonId; size: number }) {
  const [ground, skin, hair, shirt] = PERSONS[id];
  return (
    <Svg height={size} viewBox="0 0 48 48" width={size}>
      <Circle cx={24} cy={24} fill={ground} r={24} />
      {id % 2 === 0 && <Path d="M13 21a11 11 0 0 1 22 0v13H13z" fill={hair} />}
      <Path d="M8 41.9C11 35 17 33 24 33s13 2 16 8.9a24 24 0 0 1-32 0z" fill={shirt} />
      <Circle cx={24} cy={22} fill={skin} r={9} />
      <Path d="M14.6 22a9.4 10.4 0 0 1 18.8 0c-2-4-6-5-9-6-2 3-7 3-9.8 6z" fill={hair} />
    </Svg>
  );
}

const ROW = [3, 4, 1, 2, 5] as const;

export function KycPersonRow({ style }: Pick<ViewProps, 'style'>) {
  const styles = useStyles(sheet);
  return (
    <View aria-hidden style={[styles.row, style]}>
      {ROW.map((id) => (
        <View key={id} style={styles.person}>
          <CryptoCardPersonPicture id={id} size={44} />
        </View>
      ))}
    </View>
  );
}

/**
 * A picture of 44 with padding 2 on both sides is 48 wide, so radius 24 makes its ring a circle.
 * The margin of -8 sets them 40 apart, and the row's paddingLeft of 8 makes up for the first one's
 * margin.
 */
const sheet = Styles.create(({ theme }) => ({
  row: { flexDirection: 'row', justifyContent: 'center', marginBottom: 16, paddingLeft: 8 },
  person: { backgroundColor: theme.color.bg, borderRadius: 24, marginLeft: -8, padding: 2 },
}));

import { View } from 'react-native';
import { OwnAmount } from '#/shared/currency/balance/OwnAmount';
import {
  type Color,
  colorResolve,
  type PressableProps,
  SPACE,
  Styles,
  Text,
  useTheme,
} from '#/shared/designSystem';
import { HistoryMainRow } from './HistoryMainRow';

type HistoryMainCellProps = Pick<PressableProps, 'onPress' | 'style' | 'testID'> & {
  /** Hidden with the balances. */
  amount?: string;
  /** Stands in the amount's place. */
  title?: string;
  date: string;
  /** Tells the record from its neighbours. */
  id: string;
  status: string;
  /** The plain text's colour when absent. */
  statusColor?: Color;
};

/** One record of a list: what it is on the left, when it happened and how it went on the right. */
export function HistoryMainCell(props: HistoryMainCellProps) {
  const { amount, date, id, status, statusColor = 'text', title, ...row } = props;
  const backgroundColor = colorResolve(statusColor, useTheme());
  return (
    <HistoryMainRow accessibilityRole="button" {...row}>
      <View style={styles.start}>
        <Text
          adjustsFontSizeToFit={title === undefined}
          color="textHead"
          font="InterMedium"
          numberOfLines={1}
          variant="body-l"
        >
          {title ?? <OwnAmount>{amount}</OwnAmount>}
        </Text>
        <Text ellipsizeMode="middle" numberOfLines={1} variant="body-s">
          {id}
        </Text>
      </View>
      <View style={styles.end}>
        <Text variant="body-s">{date}</Text>
        <View style={styles.status}>
          <View style={[styles.dot, { backgroundColor }]} />
          <Text adjustsFontSizeToFit color={statusColor} numberOfLines={1} variant="body-s">
            {status}
          </Text>
        </View>
      </View>
    </HistoryMainRow>
  );
}

const styles = Styles.create({
  start: { flex: 1, gap: SPACE.xs, minWidth: '50%' },
  end: { alignItems: 'flex-end', flexShrink: 1, gap: SPACE.xs },
  status: { alignItems: 'center', flexDirection: 'row', gap: 6, maxWidth: '100%' },
  dot: { borderRadius: 4, height: 8, width: 8 },
});

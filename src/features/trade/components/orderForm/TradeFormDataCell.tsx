import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Pressable, Styles, Text } from '#/shared/designSystem';

type DataRowProps = {
  /** What follows the label, and what ends the row. */
  afterLabel?: ReactNode;
  afterValue?: ReactNode;
  label: string;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  value: ReactNode;
  valueTestID?: string;
};

/** A small row of an order form: what it is on the left, how much on the right. */
export function TradeFormDataRow({
  afterLabel,
  afterValue,
  label,
  onPress,
  style,
  testID,
  value,
  valueTestID,
}: DataRowProps) {
  const content = (
    <>
      <View style={styles.label}>
        <Text numberOfLines={1} style={styles.shrink} variant="body-xs">
          {label}
        </Text>
        {afterLabel}
      </View>
      <Text
        adjustsFontSizeToFit
        color={onPress ? 'link' : 'textHead'}
        font="InterNumbers"
        numberOfLines={1}
        style={styles.value}
        testID={valueTestID}
        variant="body-s"
      >
        {value}
      </Text>
    </>
  );
  return (
    <View style={[styles.row, style]}>
      {onPress ? (
        <Pressable hitSlop={4} onPress={() => onPress()} style={styles.content} testID={testID}>
          {content}
        </Pressable>
      ) : (
        <View style={styles.content} testID={testID}>
          {content}
        </View>
      )}
      {afterValue}
    </View>
  );
}

/** Any labelled value of an order form; a pressable one reads as a link. */
export function TradeFormDataCell(
  props: Pick<DataRowProps, 'label' | 'onPress' | 'style' | 'value' | 'valueTestID'>,
) {
  return <TradeFormDataRow {...props} />;
}

const styles = Styles.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: 6, minHeight: 20 },
  content: {
    alignItems: 'center',
    flex: 1,
    flexDirection: 'row',
    gap: 8,
    justifyContent: 'space-between',
    minWidth: 0,
  },
  label: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, gap: 4 },
  shrink: { flexShrink: 1 },
  value: { flexShrink: 0, maxWidth: '60%', textAlign: 'right' },
});

/*
 * Puts a label on the left and its value on the right, as plain text or as a button that copies
 * it. The button needs something to copy, so a missing or empty value falls back to the text form
 * even with type "copy".
 */
import Copy from 'lucide-react-native/icons/copy';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { ButtonPlainSecondary, clipboardWrite, SPACE, Styles, Text } from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';

type InfoActiveSessionsViewProps = {
  title: string;
  /**
   * The key must be passed even when there is no value: undefined is then shown as FORMAT_MISSING.
   */
  value: string | undefined;
  /** With "copy" a press copies the value. */
  type?: 'value' | 'copy';
  qrData?: { ipAddress: string; country: string; device: string };
  style?: StyleProp<ViewStyle>;
};

/** One line about a session: a label and its value. */
export function InfoActiveSessionsView({
  title,
  value,
  type = 'value',
  qrData,
  style,
}: InfoActiveSessionsViewProps) {
  // The check for an empty value also narrows the type, so clipboardWrite gets a string. The label
  // read out by a screen reader joins title and value, because the button's visible text is the
  // value alone.
  return (
    <View style={[styles.line, style]}>
      <Text>{title}</Text>
      {type === 'value' || !value ? (
        <View style={{ flex: 1 }}>
          <Text color="textHead" style={styles.value}>
            {value ?? FORMAT_MISSING}
          </Text>
          {qrData && (
            <Text style={styles.value}>
              {[qrData.ipAddress, qrData.country, qrData.device].join(', ')}
            </Text>
          )}
        </View>
      ) : (
        <ButtonPlainSecondary
          accessibilityLabel={`${title}: ${value}`}
          onPress={() => clipboardWrite(value)}
          size="s"
          testID="Copy"
        >
          <ButtonPlainSecondary.Text>{value}</ButtonPlainSecondary.Text>
          <ButtonPlainSecondary.Icon Icon={Copy} size={16} />
        </ButtonPlainSecondary>
      )}
    </View>
  );
}

/**
 * The caller's style is applied after line, so it can add a border or a height or override what is
 * set here.
 */
const styles = Styles.create({
  line: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.m,
    justifyContent: 'space-between',
  },
  value: { textAlign: 'right' },
});

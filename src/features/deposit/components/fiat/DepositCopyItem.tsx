import Copy from 'lucide-react-native/icons/copy';
import type { StyleProp, ViewStyle } from 'react-native';
import { clipboardWrite, Icon, Row, Text } from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';

type DepositCopyItemProps = {
  style?: StyleProp<ViewStyle>;
  testID?: string;
  /** Shown in place of the value: the same in groups, or with its currency. */
  text?: string;
  title: string;
  value: string | undefined;
};

/** A bank detail that a press copies. */
export function DepositCopyItem({ text, title, value, ...props }: DepositCopyItemProps) {
  return (
    <Row {...props} onPress={value ? () => clipboardWrite(value) : undefined}>
      <Row.TextBlock>
        <Text color="textHint" variant="body-s">
          {title}
        </Text>
        <Text color="textHead" font="InterMedium">
          {text ?? value ?? FORMAT_MISSING}
        </Text>
      </Row.TextBlock>
      {value && <Icon color="link" Icon={Copy} size={16} />}
    </Row>
  );
}

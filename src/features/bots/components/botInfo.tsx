// Labels that explain themselves. A topic names the texts "bots.modal.info.<topic>.title" and ".text".
import Info from 'lucide-react-native/icons/info';
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import {
  ButtonIcon,
  ButtonPlainSecondary,
  HTable,
  Icon,
  ModalInfo,
  type ModalProps,
  modalPresent,
  Pressable,
  Row,
  SPACE,
  Styles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/**
 * A title from the caller replaces the translated one, even if it is empty, since only null or
 * undefined falls back. The text depends on type alone.
 */
export function BotInfoModal({
  onReject,
  payload: { title, type },
}: ModalProps<{ title?: string; type: string }>) {
  return (
    <ModalInfo
      onClose={onReject}
      testID="BotInfoModal"
      text={t(`bots.modal.info.${type}.text`)}
      title={title ?? t(`bots.modal.info.${type}.title`)}
    />
  );
}

/**
 * Without a type nothing opens. No title is passed, so the modal takes the topic's own.
 */
function explain(type: string | undefined): void {
  if (type) void modalPresent(BotInfoModal, { type });
}

type BotInfoLabelProps = {
  children: ReactNode;
  iconSize?: number;
  style?: StyleProp<ViewStyle>;
  type?: string;
};

/**
 * The icon shows even when type is missing, though a press then does nothing. The hitSlop widens
 * the touch area by 8 on each side, as the label itself may be small.
 */
export function BotInfoLabel({ children, iconSize = 16, style, type }: BotInfoLabelProps) {
  return (
    <Pressable hitSlop={8} onPress={() => explain(type)} style={[styles.label, style]}>
      {children}
      <Icon color="iconSecondary" Icon={Info} size={iconSize} />
    </Pressable>
  );
}

type BotInfoHTableCellProps = { text: string; type: string; value: ReactNode };

/** The icon stands in the label's text, so that it follows the last word of a wrapped one. */
export function BotInfoHTableCell({ text, type, value }: BotInfoHTableCellProps) {
  // A press anywhere on the label opens the explanation, but the value lies outside the Pressable
  // and doesn't react.
  return (
    <HTable.Cell>
      <Pressable onPress={() => explain(type)}>
        <HTable.Label style={styles.cellLabel}>
          {text}
          <View style={styles.cellIcon}>
            <Icon color="iconSecondary" Icon={Info} size={16} />
          </View>
        </HTable.Label>
      </Pressable>
      <HTable.Value style={styles.cellValue} testID={`BotInfoCell/${type}`}>
        {value}
      </HTable.Value>
    </HTable.Cell>
  );
}

/**
 * Here only the button opens the explanation, not the whole row, so it carries its own
 * accessibility label.
 */
export function BotInfoRow({
  text,
  title,
  type,
}: {
  text: ReactNode;
  title: string;
  type: string;
}) {
  return (
    <Row>
      <Row.Item position="start">
        <Row.Title>{title}</Row.Title>
      </Row.Item>
      <Row.Item position="end" style={styles.label}>
        <Row.Text>{text}</Row.Text>
        <ButtonIcon
          accessibilityLabel={t('button.info')}
          Button={ButtonPlainSecondary}
          hitSlop={8}
          Icon={Info}
          onPress={() => explain(type)}
          size="xs"
          testID="InfoIcon"
        />
      </Row.Item>
    </Row>
  );
}

/**
 * BotInfoLabel and the end of BotInfoRow share the label style, so a change to it moves both. The
 * translateY in cellIcon lowers the icon within the text line without changing the layout around
 * it.
 */
const styles = Styles.create({
  label: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs },
  cellLabel: { fontSize: 14, lineHeight: 22 },
  cellIcon: { paddingLeft: SPACE.xs, transform: [{ translateY: 3 }] },
  cellValue: { fontSize: 16, lineHeight: 24 },
});

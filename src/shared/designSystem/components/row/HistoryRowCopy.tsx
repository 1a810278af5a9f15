/*
 * Shows a label at the start of a row and a button with the value at its end. The value is cut in
 * the middle to stay on one line, so both its ends can still be compared, while the press copies
 * the full `text` and not what is visible.
 */
import Copy from 'lucide-react-native/icons/copy';
import { clipboardWrite } from '../../core/clipboard';
import { Styles } from '../../core/style/Styles';
import { ButtonPlainPrimary } from '../button/buttons';
import { Row, type RowProps } from './Row';

type HistoryRowCopyProps = Omit<RowProps, 'children'> & { title: string; text: string };

/** A label and a long value, such as an id or an address, that a press copies whole. */
export function HistoryRowCopy({ title, text, ...props }: HistoryRowCopyProps) {
  return (
    <Row {...props}>
      <Row.Item position="start" style={styles.label}>
        <Row.Title>{title}</Row.Title>
      </Row.Item>
      <Row.Item position="end" style={styles.value}>
        <ButtonPlainPrimary
          onPress={() => clipboardWrite(text)}
          style={styles.shrinking}
          testID="Copy"
        >
          <ButtonPlainPrimary.Text
            ellipsizeMode="middle"
            numberOfLines={1}
            style={styles.shrinking}
          >
            {text}
          </ButtonPlainPrimary.Text>
          <ButtonPlainPrimary.Icon Icon={Copy} size={16} />
        </ButtonPlainPrimary>
      </Row.Item>
    </Row>
  );
}

/**
 * The label keeps its width, up to half the row, and the value takes the rest. `minWidth: 0` lets
 * the value and its button become narrower than their content, without which a long id would not
 * be cut.
 */
const styles = Styles.create({
  label: { flexGrow: 0, flexShrink: 0, maxWidth: '50%' },
  shrinking: { flexShrink: 1, minWidth: 0 },
  value: { flexBasis: 0, flexGrow: 1, flexShrink: 1, justifyContent: 'flex-end', minWidth: 0 },
});

import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { Icon, Row } from '#/shared/designSystem';

type RowLinkProps = { title: string; text?: string; onPress: () => void; testID: string };

/** Leads to a screen or a choice, and says what it is set to. */
export function RowLink({ title, text, ...props }: RowLinkProps) {
  return (
    <Row {...props}>
      <Row.Item position="start">
        <Row.Title color="textHead">{title}</Row.Title>
      </Row.Item>
      <Row.Item position="end">
        <Row.Text color="text">{text}</Row.Text>
        <Icon Icon={ChevronRight} color="iconSecondary" size={20} />
      </Row.Item>
    </Row>
  );
}

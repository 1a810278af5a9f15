/*
 * Draws a pressable row with an icon, a title and a chevron at its end.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import type { StyleProp, ViewStyle } from 'react-native';
import {
  Icon,
  type IconDrawing,
  Loader,
  Pressable,
  RADIUS,
  Row,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';

type AffiliateProgramInfoRowProps = {
  Icon: IconDrawing;
  title: string;
  onPress: () => unknown;
  /**
   * Only swaps the chevron for a loader of the same size, 20, so the title doesn't shift. The row
   * stays pressable meanwhile, so `onPress` has to cope with a second press.
   */
  loading?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** A row of an information sheet that leads somewhere. */
export function AffiliateProgramInfoRow({
  Icon: Drawing,
  loading = false,
  style,
  title,
  ...props
}: AffiliateProgramInfoRowProps) {
  const styles = useStyles(sheet);
  // What is left in `props` is the press handler and the test id, which go to the pressable.
  return (
    <Pressable {...props} style={style}>
      <Row.Cell style={styles.cell}>
        <Icon Icon={Drawing} />
        <Text color="textHead" style={styles.title} variant="body-l">
          {title}
        </Text>
        {loading ? <Loader size={20} /> : <Icon color="textHint" Icon={ChevronRight} size={20} />}
      </Row.Cell>
    </Pressable>
  );
}

/**
 * The title takes the spare width, which pushes the chevron to the far edge.
 */
const sheet = Styles.create(({ theme }) => ({
  cell: { backgroundColor: theme.color.bgLayer2, borderRadius: RADIUS.m },
  title: { flex: 1 },
}));

/*
 * Draws one pressable card with a drawing, a title with an on or off badge, a text and a chevron.
 * It holds no state: the caller supplies the texts and decides what a press does.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { View } from 'react-native';
import {
  BadgeDefault,
  BadgeSimple,
  BadgeSuccess,
  Icon,
  type IconDrawing,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

type TwoFaMethodProps = {
  /**
   * A drawing component, not an element; the card renders it through the shared `Icon`, which sets
   * its colour.
   */
  Icon: IconDrawing;
  /**
   * Changes the badge alone; the card can be pressed in both states.
   */
  isOn: boolean;
  onPress: () => void;
  testID: string;
  text: string;
  title: string;
};

/** One second factor: what it is, and whether the user has it. */
export function TwoFaMethod({
  Icon: Drawing,
  isOn,
  onPress,
  testID,
  text,
  title,
}: TwoFaMethodProps) {
  const styles = useStyles(sheet);
  return (
    <Pressable onPress={onPress} style={styles.card} testID={testID}>
      <Icon color="accentBlue" Icon={Drawing} />
      <View style={styles.texts}>
        <View style={styles.heading}>
          <Text variant="h4">{title}</Text>
          <BadgeSimple
            Badge={isOn ? BadgeSuccess : BadgeDefault}
            text={isOn ? t('global.on') : t('global.off')}
          />
        </View>
        <Text>{text}</Text>
      </View>
      <Icon color="iconSecondary" Icon={ChevronRight} size={20} />
    </Pressable>
  );
}

/**
 * `flex: 1` on `texts` takes the free width, which keeps the chevron at the far edge.
 */
const sheet = Styles.create(({ theme }) => ({
  card: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    flexDirection: 'row',
    gap: SPACE.l,
    padding: SPACE.l,
    ...theme.shadow.s,
  },
  texts: { flex: 1, gap: SPACE.xs },
  heading: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
}));

// What the user should know before holding or unholding.
import Info from 'lucide-react-native/icons/info';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import {
  Icon,
  type ModalProps,
  modalPresent,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { t } from '#/shared/localization/t';
import { InfoModal } from '#/shared/other/components/modal/InfoModal';
import { UNHOLD_TERMS } from '../../utils/kxtFormat';

/**
 * `payload` comes after the spread, so the texts built here win over a payload handed in by the
 * caller. `UNHOLD_TERMS` fills the values in the description.
 */
export function HoldConditionsInfoModal(props: ModalProps) {
  const title = t('hold.info.conditions.title');
  const description = t('hold.info.conditions.description', UNHOLD_TERMS);
  return <InfoModal {...props} payload={{ title, description }} />;
}

/**
 * A component of its own because it is placed inside the translated sentence as an element, where
 * it reads its own styles.
 */
function RestrictionInfoButton() {
  const styles = useStyles(sheet);
  // Opens the longer explanation on top of the screen. The result is dropped with `void` at the
  // press handler, as nothing has to happen after closing.
  const explain = () =>
    modalPresent(InfoModal, {
      title: t('kxt.boost.modal.unholdPartiallyRestricted.title'),
      description: t('kxt.boost.modal.unholdPartiallyRestricted.description'),
    });
  return (
    <Pressable
      accessibilityLabel={t('button.info')}
      onPress={() => void explain()}
      style={styles.info}
      testID="KxtUnholdRestrictedWarning/info"
    >
      <Icon color="accentWhite" Icon={Info} size={14} />
    </Pressable>
  );
}

/** A part of the hold is assigned to the launchpad and can't be released. */
export function KxtUnholdRestrictedWarning({ style }: { style?: StyleProp<ViewStyle> }) {
  const styles = useStyles(sheet);
  // The `Icon` entry in `components` is matched to the `<Icon />` tag in the sentence, so each
  // translation has to keep that tag or the info button disappears. The text is held to one line
  // and shrinks to fit instead of being cut off.
  return (
    <View style={[styles.badge, style]} testID="KxtUnholdRestrictedWarning">
      <BaseTrans
        adjustsFontSizeToFit
        color="accentWhite"
        components={{ Icon: <RestrictionInfoButton /> }}
        defaults="KXT withdrawal is partially restricted <Icon />"
        i18nKey="kxt.boost.unholdRestricted"
        numberOfLines={1}
        parent={Text}
        variant="body-s"
      />
    </View>
  );
}

/**
 * The cast on `info` is there because `inline-flex` is a web value that React Native's style types
 * don't accept; it lets the button sit within the line of text.
 */
const sheet = Styles.create(({ theme }) => ({
  badge: {
    alignSelf: 'flex-start',
    backgroundColor: theme.color.accentOrange,
    borderRadius: RADIUS.xs,
    maxWidth: '100%',
    paddingHorizontal: SPACE.s,
    paddingVertical: SPACE.xxs,
  },
  info: { display: 'inline-flex', verticalAlign: 'middle' } as object,
}));

/*
 * Provides the pieces from which a tier's panel is built: an alert box, a line for a feature, a
 * wrapping row of conditions and the whole content for a rejected tier, which reuses the alert
 * box. The components share one themed sheet, which each reads through `useStyles`. Each also
 * takes an optional outer `style`; where it meets a style from the sheet it comes last, so the
 * caller's values win.
 */
import BadgeCheck from 'lucide-react-native/icons/badge-check';
import BookUser from 'lucide-react-native/icons/book-user';
import Check from 'lucide-react-native/icons/check';
import CircleX from 'lucide-react-native/icons/circle-x';
import ClipboardList from 'lucide-react-native/icons/clipboard-list';
import Nfc from 'lucide-react-native/icons/nfc';
import ScanFace from 'lucide-react-native/icons/scan-face';
import Signature from 'lucide-react-native/icons/signature';
import UserRound from 'lucide-react-native/icons/user-round';
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import {
  ButtonSimple,
  type Color,
  Icon,
  type IconDrawing,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { KycTierCondition } from '../../core/kycEnums';
import type { KycTier } from '../../core/kycTier';

type Styled = { style?: StyleProp<ViewStyle> };

const REJECTED_TICKET_FORM_ID = '9686096325917';

/**
 * Decides which conditions are shown at all: a new one needs an entry here and a text under
 * `kyc.tier.condition.`. The keys are typed as `string`, so a condition can be looked up just as
 * the tier lists it, known or not.
 */
const CONDITION_ICONS = new Map<string, IconDrawing>([
  [KycTierCondition.Approved, BadgeCheck],
  [KycTierCondition.Data, UserRound],
  [KycTierCondition.Documents, BookUser],
  [KycTierCondition.Liveness, ScanFace],
  [KycTierCondition.NFC, Nfc],
  [KycTierCondition.Qes, Signature],
  [KycTierCondition.Questionnaire, ClipboardList],
]);

type KycTierAlertProps = Styled & {
  title: string;
  text: string;
  Icon: IconDrawing;
  /**
   * Left out, the alert looks like an error, which is how `KycTierContentRejected` uses it.
   */
  iconColor?: Color;
  /**
   * Drawn inside the box, below the text.
   */
  children?: ReactNode;
};

/** Says where a tier stands. */
export function KycTierAlert({
  title,
  text,
  Icon: Drawing,
  iconColor = 'conditionError',
  children,
  style,
}: KycTierAlertProps) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.alert, style]}>
      <View style={styles.line}>
        <Icon color={iconColor} Icon={Drawing} size={20} />
        <Text color="textHead" font="InterMedium" style={styles.shrinking}>
          {title}
        </Text>
      </View>
      <Text style={styles.spaced} variant="body-s">
        {text}
      </Text>
      {children}
    </View>
  );
}

/** One thing that a tier opens. */
export function KycTierFeatureCell({ text, style }: Styled & { text: string }) {
  // The text may shrink, so a long one wraps beside the icon instead of running out of the row.
  const styles = useStyles(sheet);
  return (
    <View style={[styles.line, style]}>
      <Icon color="accentGreen" Icon={Check} size={16} />
      <Text color="textHead" style={styles.shrinking}>
        {text}
      </Text>
    </View>
  );
}

/** Nothing for a condition that this version doesn't know. */
function KycTierConditionCell({ condition, style }: Styled & { condition: string }) {
  // Stays above the early return, since hooks must run in the same order on every render.
  const styles = useStyles(sheet);
  // Looked up before the text is translated, so an unknown condition can't appear as a raw key.
  const Drawing = CONDITION_ICONS.get(condition);
  if (!Drawing) return null;
  return (
    <View style={[styles.line, style]}>
      <Icon Icon={Drawing} size={16} />
      <Text variant="body-s">{t(`kyc.tier.condition.${condition}`)}</Text>
    </View>
  );
}

/** What a tier asks of the user. */
export function KycTierConditionList({ tier, style }: Styled & { tier: KycTier }) {
  // Each condition serves as its own React key, so a tier must not list the same one twice.
  const styles = useStyles(sheet);
  return (
    <View style={[styles.conditions, style]}>
      {tier.conditions.map((condition) => (
        <KycTierConditionCell condition={condition} key={condition} />
      ))}
    </View>
  );
}

/** The body of a tier that is refused for good: only support can help. */
export function KycTierContentRejected({ style }: Styled) {
  // The button stands above the alert and opens the ticket screen with the form for rejected tiers
  // already chosen, so the user doesn't have to find it.
  const styles = useStyles(sheet);
  const navigation = useNavigation();
  return (
    <View style={style}>
      <ButtonSimple
        onPress={() =>
          navigation.navigate('SupportTicketCreate', { ticketFormId: REJECTED_TICKET_FORM_ID })
        }
        style={styles.spaced}
        testID="Support"
        text={t('kyc.tier.rejected.support')}
      />
      <KycTierAlert
        Icon={CircleX}
        text={t('kyc.tier.rejected.text')}
        title={t('kyc.tier.rejected.title')}
      />
    </View>
  );
}

/**
 * A function of the theme, so that the colours follow it. `alert` has padding at the top and sides
 * but none at the bottom: there the `spaced` margin of the text makes the room, and bottom padding
 * would double it. `conditions` wraps, with separate gaps between columns and between rows.
 */
const sheet = Styles.create(({ theme }) => ({
  alert: {
    backgroundColor: theme.color.bgLayer2,
    borderRadius: RADIUS.s,
    gap: SPACE.xs,
    marginBottom: SPACE.m,
    paddingHorizontal: SPACE.m,
    paddingTop: SPACE.m,
  },
  conditions: {
    alignItems: 'center',
    columnGap: SPACE.xl,
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: SPACE.m,
  },
  line: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
  shrinking: { flexShrink: 1 },
  spaced: { marginBottom: SPACE.m },
}));

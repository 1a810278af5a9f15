/*
 * Renders a passkey as a card whose heading toggles a details part with creation time, shortened
 * id, transports and the rename and delete buttons. Whether it is open is the card's own state,
 * while renaming and deleting are left to the callbacks of the parent. The details are mounted
 * only while the card is open, and the styles animate the heading between both looks.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { useState } from 'react';
import { View } from 'react-native';
import {
  ButtonDeleteSecondary,
  ButtonSecondary,
  ButtonSimple,
  Icon,
  motion,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { dateFromSeconds } from '#/shared/time/date';
import { dateFormat } from '#/shared/time/dateFormat';
import { TimeUnit } from '#/shared/time/TimeUnit';
import type { PasskeyEntry } from '../../core/api/twoFaContract';
import { selectIcon } from './selectIcon';

/**
 * The parent owns the passkey and both operations; the card changes nothing in `passkey` itself.
 */
type PasskeyItemProps = {
  passkey: PasskeyEntry;
  /**
   * Puts only the delete button into its loading state; the heading and the rename button don't
   * depend on it.
   */
  isDeleting: boolean;
  onDelete: () => Promise<void>;
  onRename: () => Promise<void>;
};

/**
 * A small label above its value. The value is held to one line, so a long one is cut instead of
 * making the row taller.
 */
function PasskeyDetail({ title, text }: { title: string; text: string }) {
  return (
    <View>
      <Text variant="body-s">{title}</Text>
      <Text color="textHead" numberOfLines={1}>
        {text}
      </Text>
    </View>
  );
}

/**
 * One chip for a way to reach the passkey. The list uses the transport string as React key, so the
 * strings must differ within one passkey.
 */
function PasskeyTransport({ transport }: { transport: string }) {
  const styles = useStyles(sheet);
  // An unknown transport still gets a chip, since `selectIcon` falls back to a default drawing and
  // text.
  const { Icon: Drawing, text } = selectIcon(transport);
  return (
    <View style={styles.chip}>
      <Icon Icon={Drawing} size={16} />
      <Text color="textHead" variant="body-s">
        {text}
      </Text>
    </View>
  );
}

/** One passkey: a card that opens. */
export function PasskeyItem({ isDeleting, onDelete, onRename, passkey }: PasskeyItemProps) {
  const styles = useStyles(sheet);
  // Kept per card, so several cards can be open at once, and a card that is mounted anew starts
  // closed.
  const [isOpen, setIsOpen] = useState(false);
  // The entry holds its time in seconds. One date serves both places: the heading shows it down to
  // the day, the details in the default format.
  const createdAt = dateFromSeconds(passkey.createdAt);
  // The id is shown by its last eight characters, so `abcdefghijkl` becomes `…efghijkl`; an id of
  // eight or fewer appears whole after the ellipsis. Without transports the chip row is left out
  // entirely, as an empty one would still add a gap to the content.
  return (
    <View style={styles.card} testID="PasskeyItem">
      <Pressable
        aria-expanded={isOpen}
        onPress={() => setIsOpen(!isOpen)}
        pressIndication={null}
        style={styles.heading}
      >
        <View style={{ flex: 1 }}>
          <Text numberOfLines={1} style={[styles.name, isOpen && styles.nameOpen]}>
            {passkey.name}
          </Text>
          <Text style={[styles.date, isOpen && styles.dateOpen]}>
            {dateFormat(createdAt, { unit: TimeUnit.Day })}
          </Text>
        </View>
        <View style={[styles.chevron, { transform: [{ rotate: isOpen ? '180deg' : '0deg' }] }]}>
          <Icon Icon={ChevronDown} />
        </View>
      </Pressable>
      {isOpen && (
        <View style={styles.content}>
          <View style={styles.details}>
            <PasskeyDetail
              text={dateFormat(createdAt)}
              title={t('account.passkey.passkeys.item.created')}
            />
            <PasskeyDetail
              text={`…${passkey.id.slice(-8)}`}
              title={t('account.passkey.passkeys.item.id')}
            />
          </View>
          {passkey.transports.length > 0 && (
            <View style={styles.chips}>
              {passkey.transports.map((transport) => (
                <PasskeyTransport key={transport} transport={transport} />
              ))}
            </View>
          )}
          <View style={styles.buttons}>
            <ButtonSimple
              Button={ButtonSecondary}
              onPress={onRename}
              size="s"
              style={{ flex: 1 }}
              testID="PasskeyRename"
              text={t('account.passkey.passkeys.item.rename')}
            />
            <ButtonSimple
              Button={ButtonDeleteSecondary}
              loading={isDeleting}
              onPress={onDelete}
              size="s"
              style={{ flex: 1 }}
              testID="PasskeyDelete"
              text={t('account.passkey.passkeys.item.delete')}
            />
          </View>
        </View>
      )}
    </View>
  );
}

/**
 * Shared by the name, the date and the chevron, so that all three finish together when the card
 * opens or closes.
 */
const DURATION = '150ms';

/**
 * The `nameOpen` and `dateOpen` entries are laid over `name` and `date`, so they hold only what
 * differs. The date shrinks from 14 to 12 as its line height goes from 22 to 18, and both are
 * listed in its transition. `content` drops its top padding because the heading already has
 * padding below.
 */
const sheet = Styles.create(({ theme }) => ({
  card: { backgroundColor: theme.color.bgLayer1, borderRadius: RADIUS.l, ...theme.shadow.s },
  heading: { alignItems: 'center', flexDirection: 'row', gap: SPACE.l, padding: SPACE.l },
  name: {
    color: theme.color.text,
    fontFamily: theme.font.InterRegular,
    fontSize: 14,
    fontWeight: '500',
    lineHeight: 22,
    ...motion({ transitionDuration: DURATION, transitionProperty: 'color' }),
  },
  nameOpen: { color: theme.color.textHead, fontFamily: theme.font.InterMedium },
  date: {
    color: theme.color.text,
    fontSize: 14,
    fontWeight: '500',
    lineHeight: 22,
    ...motion({ transitionDuration: DURATION, transitionProperty: 'font-size, line-height' }),
  },
  dateOpen: { fontSize: 12, fontWeight: '400', lineHeight: 18 },
  chevron: motion({ transitionDuration: DURATION, transitionProperty: 'transform' }),
  content: { gap: SPACE.l, padding: SPACE.l, paddingTop: 0 },
  details: { flexDirection: 'row', gap: SPACE.xl, maxHeight: 40 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.s },
  chip: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer2,
    borderRadius: RADIUS.pill,
    flexDirection: 'row',
    gap: SPACE.xs,
    paddingHorizontal: SPACE.m,
    paddingVertical: SPACE.xs,
  },
  buttons: { flexDirection: 'row', gap: SPACE.m },
}));

/*
 * Draws one row of a history list: a picture with a mark for money in or out, a title over a line
 * of small facts, and an amount at the far end. The row gets ready texts and decides only how they
 * look: the status picks an icon and colour, may strike the amount through, and takes the
 * subtitle's place. The amount's text is made beforehand by liteHistoryFeedAmount, which takes the
 * same sign as the badge, so callers should pass one sign to both. A skeleton built on the same
 * row style stands in while data loads.
 */
import ArrowDown from 'lucide-react-native/icons/arrow-down-left';
import ArrowUp from 'lucide-react-native/icons/arrow-up-right';
import CircleX from 'lucide-react-native/icons/circle-x';
import Clock from 'lucide-react-native/icons/clock';
import Undo from 'lucide-react-native/icons/undo-2';
import { Fragment, type ReactElement, type ReactNode } from 'react';
import { View } from 'react-native';
import {
  BaseBone,
  BoneText,
  Icon,
  type IconDrawing,
  Pressable,
  SPACE,
  Styles,
  Text,
  type ThemeColorName,
  useStyles,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import { dateFromSeconds } from '#/shared/time/date';
import { dateIsSameDay } from '#/shared/time/dateAlign';
import { dateFormatWithMask } from '#/shared/time/dateFormat';
import { dateNow } from '#/shared/time/dateNow';
import { liteHistoryDateTimeTitle } from './core/liteHistoryDates';
import { LiteHistoryRowStatus, LiteHistorySign } from './core/liteHistoryEnums';

/**
 * The texts are translation keys, resolved when a row is drawn. The Record type demands an entry
 * for each LiteHistoryRowStatus, so a new status won't compile until it has a look here.
 */
const STATUSES: Record<
  LiteHistoryRowStatus,
  { Icon: IconDrawing; color: ThemeColorName; text: string }
> = {
  [LiteHistoryRowStatus.Cancelled]: {
    Icon: CircleX,
    color: 'textHint',
    text: 'cryptoCard.transaction.status.canceled',
  },
  [LiteHistoryRowStatus.Pending]: {
    Icon: Clock,
    color: 'accentBlue',
    text: 'history.status.pending',
  },
  [LiteHistoryRowStatus.Refunded]: {
    Icon: Undo,
    color: 'textHint',
    text: 'liteHistory.feed.status.refunded',
  },
  [LiteHistoryRowStatus.Uncredited]: {
    Icon: CircleX,
    color: 'textHint',
    text: 'history.status.uncredited',
  },
  [LiteHistoryRowStatus.Unknown]: { Icon: Clock, color: 'textHint', text: 'global.unknown' },
};

function LiteHistoryFeedRowStatus({ status }: { status: LiteHistoryRowStatus }) {
  // The drawing is renamed because Icon is already the design system component that receives it.
  const { color, Icon: Drawing, text } = STATUSES[status];
  return (
    <View style={styles.status}>
      <Icon color={color} Icon={Drawing} size={16} />
      <Text color={color} numberOfLines={1} variant="body-s">
        {t(text)}
      </Text>
    </View>
  );
}

/** Marks money that came or left, on the corner of the row's picture. */
function LiteHistoryFeedRowBadge({ sign }: { sign?: LiteHistorySign }) {
  const { badge } = useStyles(sheet);
  // None and a missing sign leave the picture unmarked. Plus gets the arrow pointing down and
  // inwards, Minus the one pointing up and out.
  if (sign !== LiteHistorySign.Minus && sign !== LiteHistorySign.Plus) return null;
  return (
    <View style={badge} testID={`LiteHistorySign/${sign}`}>
      <Icon Icon={sign === LiteHistorySign.Plus ? ArrowDown : ArrowUp} size={16} />
    </View>
  );
}

/** "+5 USDT". The sign that `amount` itself has never counts. One that isn't told isn't guessed. */
export function liteHistoryFeedAmount(
  amount: string,
  currency: string,
  sign: LiteHistorySign,
): string {
  // Dropping the amount's own sign lets the argument alone decide. "-5" with Plus gives +5, "5"
  // with Minus gives -5, and either with None gives a plain 5.
  const size = new Decimal(amount).abs();
  const format = (value: Decimal, withSign = false) =>
    formatMoney(value, currency, { sign: withSign });
  // A negated number brings its own minus, so the sign option is needed only for the plus.
  if (sign === LiteHistorySign.Minus) return format(size.neg());
  return format(size, sign === LiteHistorySign.Plus);
}

type LiteHistoryFeedRowProps = {
  title?: string;
  subtitle?: string;
  /** 32 points large. */
  image: ReactElement;
  sign?: LiteHistorySign;
  status?: LiteHistoryRowStatus;
  /** Seconds. */
  time: number;
  /** Tells the day too, unless it is today: for a row that doesn't stand in a day's card. */
  withDate?: boolean;
  amount?: string;
  amountNote?: string;
  /** A row without it leads nowhere. */
  onPress?: () => void;
  testID?: string;
};

/** Beside a long amount a text shrinks a little before it is cut. */
const NARROW = { adjustsFontSizeToFit: true, minimumFontScale: 0.85, numberOfLines: 1 };

/**
 * The amount's side keeps its width, up to half of the row, and the texts give way to it. Without
 * onPress the row is disabled and isn't announced as a button.
 */
export function LiteHistoryFeedRow(props: LiteHistoryFeedRowProps) {
  const { amount, amountNote, image, onPress, sign, status, subtitle, testID, title } = props;
  const { divider } = useStyles(sheet);
  const date = dateFromSeconds(props.time);
  // Money that didn't move in the end: its amount is greyed and struck through. Refunded and
  // Pending amounts keep their normal look.
  const isVoid =
    status === LiteHistoryRowStatus.Cancelled || status === LiteHistoryRowStatus.Uncredited;
  const now = dateNow();
  // A row of today shows just the time, such as 14:05, even with withDate; on another day withDate
  // puts the day in front of it. Without withDate the day is left out whatever the date.
  const time =
    props.withDate && !dateIsSameDay(date, now)
      ? liteHistoryDateTimeTitle(date, now)
      : dateFormatWithMask(date, { mask: 'HH:mm' });
  // Gives status and time, or time and subtitle, or the time alone. Absent parts are filtered out
  // before the index is used, so a divider stands only between two parts and not ahead of the
  // first. The time keeps its full width beside a subtitle, which shrinks instead; beside a status
  // the time may shrink.
  const parts: ReactNode[] = [
    status && <LiteHistoryFeedRowStatus key="status" status={status} />,
    <Text {...NARROW} key="time" style={status ? styles.shrinking : styles.whole} variant="body-s">
      {time}
    </Text>,
    // There is room for two.
    !status && subtitle && (
      <Text {...NARROW} key="subtitle" style={styles.shrinking} variant="body-s">
        {subtitle}
      </Text>
    ),
  ].filter(Boolean);
  return (
    <Pressable
      accessibilityRole={onPress && 'button'}
      disabled={!onPress}
      onPress={onPress}
      style={styles.row}
      testID={testID}
    >
      <View style={styles.start}>
        <View pointerEvents="none" style={styles.image}>
          {image}
          <LiteHistoryFeedRowBadge sign={sign} />
        </View>
        <View style={styles.texts}>
          <Text color="textHead" font="InterMedium" numberOfLines={1} variant="body">
            {title}
          </Text>
          <View style={styles.parts}>
            {parts.map((part, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: the parts have fixed places.
              <Fragment key={index}>
                {index > 0 && <View style={divider} />}
                {part}
              </Fragment>
            ))}
          </View>
        </View>
      </View>
      <View style={styles.end}>
        <Text
          color={isVoid ? 'textHint' : 'textHead'}
          font="InterNumbers"
          style={[styles.amount, isVoid && styles.struck]}
          variant="body"
        >
          {amount}
        </Text>
        {amountNote && (
          <Text numberOfLines={1} style={styles.amount} variant="body-s">
            {amountNote}
          </Text>
        )}
      </View>
    </Pressable>
  );
}

/**
 * Shares the row's style and picture size with LiteHistoryFeedRow, so a change to either reaches
 * both.
 */
export function LiteHistoryFeedRowSkeleton() {
  return (
    <View style={styles.row}>
      <BaseBone style={styles.boneImage} />
      <View style={styles.boneTexts}>
        <BoneText style={{ width: '60%' }} />
        <BoneText size="s" style={{ width: '40%' }} />
      </View>
      <BoneText style={{ width: 72 }} />
    </View>
  );
}

/**
 * Has to be declared above styles, which reads it as soon as the module loads. Half of it is the
 * radius that makes the bone of the picture a circle.
 */
const IMAGE = 32;
/**
 * Leaves a rim of one point around the 16 point arrow. Moved out by 6, the badge still covers 12
 * points of the picture's corner in each direction.
 */
const BADGE = 18;

/**
 * The minWidth of 0 on start and texts lets them become narrower than their content, so a long
 * title is cut instead of pushing the amount out of the row.
 */
const styles = Styles.create({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.m,
    justifyContent: 'space-between',
    minHeight: 40,
  },
  start: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, gap: SPACE.m, minWidth: 0 },
  image: { height: IMAGE, width: IMAGE },
  texts: { flexShrink: 1, minWidth: 0 },
  parts: { alignItems: 'center', flexDirection: 'row', gap: 6, overflow: 'hidden' },
  shrinking: { flexShrink: 1 },
  whole: { flexShrink: 0 },
  status: { alignItems: 'center', flexDirection: 'row', gap: 2 },
  end: { alignItems: 'flex-end', flexShrink: 0, gap: 2, maxWidth: '50%' },
  amount: { textAlign: 'right' },
  struck: { textDecorationLine: 'line-through' },
  boneImage: { borderRadius: IMAGE / 2, height: IMAGE, width: IMAGE },
  boneTexts: { flex: 1, gap: SPACE.xs },
});

/**
 * The badge is placed against the image box, whose fixed size keeps it on the corner whatever
 * element is passed as the picture. Its background is the colour of the day card, so it looks cut
 * out of the picture.
 */
const sheet = Styles.create(({ theme }) => ({
  badge: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    borderRadius: BADGE / 2,
    bottom: -6,
    height: BADGE,
    justifyContent: 'center',
    position: 'absolute',
    right: -6,
    width: BADGE,
  },
  divider: { backgroundColor: theme.color.border, height: 10, width: 1 },
}));

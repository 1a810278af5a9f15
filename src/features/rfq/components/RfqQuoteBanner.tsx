/*
 * Shows the countdown of a quote, both as a timer of its own and within a banner that leads to the
 * quote. The banner takes the active quote from one hook and passes that result to a second, which
 * gives the seconds left. Those seconds decide whether the banner appears and then feed the timer,
 * which turns them into a colour and a clock. Neither component counts time itself.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Snowflake from 'lucide-react-native/icons/snowflake';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Icon, Pressable, RADIUS, SPACE, Styles, Text, useStyles } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { DurationClock } from '#/shared/time/DurationClock';
import { durationFromSeconds } from '#/shared/time/duration';
import { RfqTimerBucket } from '../core/rfqEnums';
import { rfqTimerBucket } from '../core/rfqTimer';
import { useRfqActiveQuote } from '../core/useRfqActiveQuote';
import { useRfqSecondsLeft } from '../core/useRfqSecondsLeft';
import { rfqNavigateQuoteByRef } from '../utils/rfqNavigation';

/**
 * The timer is given its seconds and keeps no clock, so whoever renders it must supply new values
 * as time passes.
 */
type RfqTimerProps = {
  /** Nothing beside it says what it counts. */
  isAlone?: boolean;
  seconds: number;
};

/** The time left to pay, red in its last minutes. */
export function RfqTimer({ isAlone, seconds }: RfqTimerProps) {
  // The limit lies in rfqTimerBucket, so the colour here agrees with other uses of the same
  // buckets. All buckets but Red share the success colour. Digits of equal width keep the text
  // from shifting with each second.
  const isLate = rfqTimerBucket(seconds) === RfqTimerBucket.Red;
  return (
    <Text
      color={isLate ? 'conditionError' : 'conditionSuccess'}
      role="timer"
      style={{ fontVariant: ['tabular-nums'] }}
      testID="Rfq/timer"
      variant="h4"
    >
      <DurationClock duration={durationFromSeconds(seconds)} isAlone={isAlone} />
    </Text>
  );
}

/** Reminds of the quote that waits to be paid; nothing without one. */
export function RfqQuoteBanner({ style }: { style?: StyleProp<ViewStyle> }) {
  const styles = useStyles(sheet);
  const navigation = useNavigation();
  const active = useRfqActiveQuote();
  // Takes the whole query result, not just the quote, so it has to be called before it is known
  // whether there is one.
  const secondsLeft = useRfqSecondsLeft(active);
  const quote = active.data?.quote;
  // Zero is checked separately because the data may still hold a quote whose time has run out.
  // Hiding at zero means the banner doesn't wait for the next answer to disappear. While the quote
  // is loading nothing is shown either.
  if (!quote || secondsLeft === 0) return null;
  // The tint comes first so that it is painted beneath the texts. The timer is marked as alone
  // because no label in the banner says what it counts.
  return (
    <Pressable
      onPress={() => rfqNavigateQuoteByRef(navigation)}
      style={[styles.card, style]}
      testID="RfqQuoteBanner"
    >
      <View style={styles.tint}>
        <View style={styles.frost}>
          <Icon color="accentBlueA20" Icon={Snowflake} size={104} />
        </View>
      </View>
      <View style={styles.texts}>
        <View style={styles.header}>
          <Icon color="accentBlue" Icon={Snowflake} size={16} />
          <Text variant="h5">{t('rfq.banner.title')}</Text>
        </View>
        <Text variant="body-s">
          {t('rfq.banner.text', {
            amount: formatMoney(quote.amount, quote.from),
            receive: formatMoney(quote.receiveAmount, quote.to),
          })}
        </Text>
      </View>
      <RfqTimer isAlone seconds={secondsLeft} />
      <Icon color="iconSecondary" Icon={ChevronRight} size={20} />
    </Pressable>
  );
}

/**
 * The large snowflake is placed 28 above the top edge and is taller than the space it has, so
 * overflow must stay hidden to cut it off at the rounded border. Tint and frost are positioned
 * absolutely and take no room in the row, while texts fills what the timer and the arrow leave.
 */
const sheet = Styles.create(({ theme }) => ({
  card: {
    ...theme.shadow.s,
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    borderColor: 'rgba(255, 255, 255, 0.1)',
    borderRadius: RADIUS.l,
    borderWidth: 1,
    flexDirection: 'row',
    gap: SPACE.xs,
    overflow: 'hidden',
    padding: SPACE.m,
  },
  tint: { ...Styles.absoluteFill, backgroundColor: theme.color.accentBlueA10 },
  frost: { opacity: 0.6, position: 'absolute', right: 72, top: -28 },
  texts: { flex: 1, gap: SPACE.xxs },
  header: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs },
}));

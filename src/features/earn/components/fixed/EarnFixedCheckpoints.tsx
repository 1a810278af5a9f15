/*
 * Shows a tile for each checkpoint of a fixed plan, with the rate, the interest and the date from
 * which they hold. The list component turns a checkpoint's day count into a date by way of the
 * base date and hands plain values to the tile, which formats them. Whether amounts may be masked
 * is passed down unchanged, and the tile does the masking.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { type Maskable, useBalanceMask } from '#/shared/currency/balance/useBalanceHidden';
import { RADIUS, SPACE, Styles, Text, useStyles } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { dateFormat } from '#/shared/time/dateFormat';
import type { EarnFixedCheckpoint } from '../../core/api/earnFixedPlans';
import { earnFixedCheckpointDate } from '../../core/earnFixedDates';

/**
 * `date` is already worked out here; the tile knows nothing of day counts.
 */
type TabProps = Maskable & {
  date: Date;
  interestAmount: string;
  percent: string;
  ticker: string;
};

function EarnFixedCheckpointTab({ date, interestAmount, isMaskable, percent, ticker }: TabProps) {
  // Just the interest amount goes through the mask; the rate and the date stay readable when
  // balances are hidden.
  const mask = useBalanceMask({ isMaskable });
  const styles = useStyles(sheet);
  return (
    <View style={styles.tile}>
      <Text variant="accent-s">
        {t('earn.v2.activePlan.aprWithValue', { value: formatNumber(percent, { prec: 4 }) })}
      </Text>
      <Text variant="body-s">{mask(formatMoney(interestAmount, ticker))}</Text>
      <Text color="textHint" variant="body-xs">
        {dateFormat(date)}
      </Text>
    </View>
  );
}

type EarnFixedCheckpointsProps = Maskable & {
  /** The checkpoints' days count from it. */
  baseDate: Date;
  /**
   * `number` becomes the React key of a tile, so it has to be unique within the list.
   */
  checkpoints: EarnFixedCheckpoint[];
  style?: StyleProp<ViewStyle>;
  ticker: string;
};

/** What closing a plan early yields, from which day on. */
export function EarnFixedCheckpoints(props: EarnFixedCheckpointsProps) {
  const { baseDate, checkpoints, isMaskable, style, ticker } = props;
  const styles = useStyles(sheet);
  return (
    <View style={[styles.block, style]}>
      <Text variant="h5">{t('earn.fixed.earlyClosure.checkpoints.title')}</Text>
      <View style={styles.tiles}>
        {checkpoints.map(({ daysThreshold, interestAmount, number, percent }) => (
          <EarnFixedCheckpointTab
            date={earnFixedCheckpointDate(baseDate, daysThreshold)}
            interestAmount={interestAmount}
            isMaskable={isMaskable}
            key={number}
            percent={percent}
            ticker={ticker}
          />
        ))}
      </View>
      <Text color="textHint" variant="body-s">
        {t('earn.fixed.earlyClosure.checkpoints.hint')}
      </Text>
    </View>
  );
}

/**
 * Two tiles of 45% fit in a row and a third wraps. Since tiles grow, a pair fills the row's width,
 * and with three checkpoints the last one takes a whole row.
 */
const sheet = Styles.create(({ theme }) => ({
  block: { gap: SPACE.m },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.s },
  tile: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer3,
    borderRadius: RADIUS.m,
    flexBasis: '45%',
    flexGrow: 1,
    gap: SPACE.xxs,
    padding: SPACE.m,
  },
}));

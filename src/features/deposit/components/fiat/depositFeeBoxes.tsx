/*
 * Puts a provider's fees and limits into words and shows them beside the sum that would be
 * credited. DepositPlatformBankFee reads the settings of a currency, splits the provider into its
 * fee schedules and works out the credited amount for each one separately. Every schedule then
 * gets a pressable box, whose press explains the same fee together with the limits. The text
 * functions hold no state.
 */
import { View } from 'react-native';
import { feesFormatLimit } from '#/features/fees/core/fees';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  modalPresent,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { InfoModal } from '#/shared/other/components/modal/InfoModal';
import { depositSettingsQuery } from '../../core/api/fiatDeposits';
import { type DepositProvider, depositProviderSchedules } from '../../core/depositSettings';
import {
  depositAmountCredited,
  depositFeeIsTold,
  FIAT_DECIMALS,
  getFee,
} from '../../core/utils/depositFees';
import { depositCaptureFeeInfoShown } from '../../utils/analytics/depositCapture';

/** Money to the cent, with its currency. */
export function formatFiat(amount: string | undefined, currency: string): string {
  return formatMoney(amount, currency, { exact: true, prec: FIAT_DECIMALS });
}

/** "0.5%, at least 0.5 EUR". */
export function depositFeeText(provider: DepositProvider, ticker: string): string {
  // Fees that the provider doesn't tell show as missing, so that they can't be taken for a free
  // deposit.
  if (!depositFeeIsTold(provider)) return FORMAT_MISSING;
  // The parts stand in a fixed order and absent ones are dropped before joining. With 0.5 percent,
  // a minimum of 0.5 and no maximum, the third part is falsy and the result has one comma, not
  // two.
  const { fixedFee, flexMaxFee, flexMinFee, flexPercent } = provider;
  return [
    getFee(fixedFee, flexPercent, ticker),
    flexMinFee && t('deposit.fiat.fee.atLeast', { ticker, value: flexMinFee }),
    flexMaxFee && t('deposit.fiat.fee.atMost', { ticker, value: flexMaxFee }),
  ]
    .filter(Boolean)
    .join(', ');
}

type Limits = Pick<DepositProvider, 'minAmount' | 'maxAmount'>;

/** "10 € – 5,000 €". */
export function depositLimitsText(limits: Limits, currency: string): string {
  // When neither limit is present, undefined goes to the formatter in place of an object with two
  // empty fields.
  const isTold = limits.minAmount ?? limits.maxAmount;
  return feesFormatLimit(isTold ? limits : undefined, true, currency, t);
}

type DepositBankFeeProps = {
  /** What reaches the balance, if that is known. */
  amount: string | undefined;
  /**
   * Tells one schedule from another; without it the box carries the general fee label.
   */
  name?: string;
  provider: DepositProvider;
  ticker: string;
};

/** A press tells the limits too. */
function DepositBankFee({ amount, name, provider, ticker }: DepositBankFeeProps) {
  const styles = useStyles(sheet);
  const fee = depositFeeText(provider, ticker);
  // The modal repeats the fee string computed for the box, so the two can't differ. The event is
  // captured before the modal is presented, and nothing waits for the modal to close.
  const explain = () => {
    depositCaptureFeeInfoShown(provider, ticker);
    void modalPresent(InfoModal, {
      title: t('deposit.fiat.fee.infoTitle'),
      description: t('deposit.fiat.fee.infoText', {
        fee,
        limits: depositLimitsText(provider, ticker),
      }),
    });
  };
  return (
    <Pressable
      accessibilityRole="button"
      onPress={explain}
      style={styles.box}
      testID="DepositBankFee"
    >
      <View>
        <Text variant="body-s">{name ?? t('deposit.fiat.fee.label')}</Text>
        <Text color="textHead">{fee}</Text>
      </View>
      <View>
        <Text variant="body-s">{t('deposit.fiat.youGet')}</Text>
        <Text color="textHead" font="InterSemiBold" testID="DepositCredited">
          {formatFiat(amount, ticker)}
        </Text>
      </View>
    </Pressable>
  );
}

/**
 * The amount is what the user typed, before fees, and the provider is an id to look up in the
 * settings, unlike the provider object that DepositBankFee takes.
 */
type DepositPlatformBankFeeProps = { amount: string; provider: string; ticker: string };

/** One box for each of the provider's fee schedules. */
export function DepositPlatformBankFee({
  amount,
  provider: id,
  ticker,
}: DepositPlatformBankFeeProps) {
  const styles = useStyles(sheet);
  // Before the settings arrive the lookup below yields undefined, and that is what the schedules
  // are asked for.
  const settings = useQuery(depositSettingsQuery({ ticker })).data;
  // The schedule's name is the React key, with the provider's id as a stand-by, so names must
  // differ and no more than one schedule may go without.
  return (
    <View style={styles.boxes}>
      {depositProviderSchedules(settings?.[id]).map(({ name, provider }) => (
        <DepositBankFee
          amount={depositAmountCredited(amount, provider).amount}
          key={name ?? id}
          name={name}
          provider={provider}
          ticker={ticker}
        />
      ))}
    </View>
  );
}

/**
 * An equal flex makes the boxes share the row evenly. Inside a box the fee and the credited sum
 * wrap onto two lines when it gets too narrow for both.
 */
const sheet = Styles.create(({ theme }) => ({
  boxes: { flexDirection: 'row', gap: SPACE.s },
  box: {
    borderColor: theme.color.border,
    borderRadius: RADIUS.s,
    borderWidth: 1,
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: SPACE.s,
    justifyContent: 'space-between',
    padding: SPACE.m,
  },
}));

// What a check costs, and the ways to pay for it or to get it for free.

import ArrowDownToLine from 'lucide-react-native/icons/arrow-down-to-line';
import ArrowLeftRight from 'lucide-react-native/icons/arrow-left-right';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import CirclePlus from 'lucide-react-native/icons/circle-plus';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useDepositNavigation } from '#/features/deposit/utils/useDepositNavigation';
import { useKxtBoostNavigation } from '#/features/products/productNavigation';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { AML_FEE_CURRENCY, CURRENCY_KXT } from '#/shared/currency/core/currencyConstants';
import {
  BoneText,
  ButtonIcon,
  Icon,
  type IconDrawing,
  LoadFailed,
  Modal,
  type ModalProps,
  modalPresent,
  RADIUS,
  Row,
  type RowProps,
  Skeleton,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRouteIsRegistered } from '#/shared/navigation/core/useRouteIsRegistered';
import { BalanceType } from '#/shared/other/core/constants/appConstants';
import { Decimal } from '#/shared/other/decimal';
import { type AmlPricing, amlPricingQuery } from '../core/api/amlChecks';
import { AmlCurrencyIcon } from './AmlCurrencySelectModal';

type Styled = { style?: StyleProp<ViewStyle> };

export function amlFeeFormat(fee: string | undefined): string {
  return formatMoney(fee, AML_FEE_CURRENCY);
}

/** The text of a fee that is waived; nothing when the check must be paid for. */
export function amlFreeText(pricing: AmlPricing | undefined): string | undefined {
  // Gives `undefined` for unknown pricing as well as for a paid check, so a caller that must tell
  // the two apart has to look at `pricing` itself.
  if (!pricing) return undefined;
  const { freeAmlChecksAvailable: count, freeAmlChecksEnabled, price } = pricing;
  // The flag and a zero price come before the count, because a number of free checks means nothing
  // when none is charged. The price is a decimal string, so "0" and "0.00" both count as zero.
  if (freeAmlChecksEnabled || new Decimal(price).isZero())
    return t('aml.checkCreate.freeWithoutCount');
  // With price "1.5" and the flag off, a count of 3 gives the text with 3, and a count of 0 gives
  // `undefined`, which callers take as "show the price".
  return count > 0 ? t('aml.checkCreate.free', { count }) : undefined;
}

/**
 * `children` is left out because the option builds its own row content; the remaining row props,
 * such as `onPress` and `testID`, pass through.
 */
type DepositOptionProps = Omit<RowProps, 'children'> & { Icon: IconDrawing; text: string };

/**
 * The `Icon` prop is renamed to `drawing` because it would otherwise shadow the `Icon` component
 * used in the markup.
 */
function AmlCheckCreateDepositOption({ Icon: drawing, text, ...row }: DepositOptionProps) {
  const styles = useStyles(sheet);
  return (
    <Row {...row}>
      <Icon color="iconSecondary" Icon={drawing} />
      <Text color="textHead" style={styles.fill}>
        {text}
      </Text>
      <Icon color="iconSecondary" Icon={ChevronRight} size={20} />
    </Row>
  );
}

/**
 * Offers up to two ways to get the fee currency: a deposit, or a transfer between the user's own
 * balances. Either choice resolves the modal and then navigates.
 */
function AmlCheckCreateDepositModal({ onReject, onResolve }: ModalProps) {
  const navigation = useNavigation();
  const deposit = useDepositNavigation();
  // The deposit option is shown only where its route is registered; the transfer option has no
  // such condition.
  const canDeposit = useRouteIsRegistered('Deposit');
  const ticker = AML_FEE_CURRENCY;
  return (
    <Modal onClose={onReject} testID="AmlCheckCreateDepositModal">
      <Modal.Content>
        <Modal.Title>{t('aml.addFunds.title', { ticker })}</Modal.Title>
        {canDeposit && (
          <AmlCheckCreateDepositOption
            Icon={ArrowDownToLine}
            onPress={() => {
              // The modal is resolved before navigation starts, so that it is done with by the
              // time another screen opens. The transfer option keeps the same order.
              onResolve();
              deposit.handlePress(ticker);
            }}
            testID="AmlAddFunds/deposit"
            text={t('aml.addFunds.deposit')}
          />
        )}
        <AmlCheckCreateDepositOption
          Icon={ArrowLeftRight}
          onPress={() => {
            onResolve();
            // Fills in a transfer from the spot to the main balance, the same main balance that
            // the create screen names in its shortage alert.
            navigation.navigate('Transfer', {
              from: BalanceType.Spot,
              ticker,
              to: BalanceType.Main,
            });
          }}
          testID="AmlAddFunds/transfer"
          text={t('aml.addFunds.transfer')}
        />
      </Modal.Content>
    </Modal>
  );
}

/**
 * Shows the balance a fee can be paid from, next to a button that opens the ways to add funds.
 * `balance` may be `undefined` while it is not known.
 */
function AvailableLine({ balance }: { balance: string | undefined }) {
  const styles = useStyles(sheet);
  // Only the number goes through `maybeHide`; the label stays readable when balances are hidden.
  const { maybeHide } = useBalanceHidden();
  return (
    <View style={styles.available}>
      <Text testID="AmlCheckCreateBalance" variant="body-s">
        {`${t('aml.checkCreate.available')} `}
        <Text color="textHead" variant="body-s">
          {maybeHide(formatNumber(balance, { prec: 2 }))}
        </Text>
      </Text>
      <ButtonIcon
        accessibilityLabel={t('aml.checkCreate.addFunds')}
        Icon={CirclePlus}
        onPress={() => void modalPresent(AmlCheckCreateDepositModal)}
        size="xs"
        testID="AmlCheckCreateAddFunds"
      />
    </View>
  );
}

/**
 * Shows one of three states: a failed load with a retry, a skeleton while pricing loads, or the
 * fee itself. The balance comes from the parent, which uses the same figure to decide whether the
 * user is short of funds.
 */
export function AmlCheckCreateFeeCard({
  balance,
  style,
}: Styled & { balance: string | undefined }) {
  const styles = useStyles(sheet);
  const { data: pricing, isPending, refetch } = useQuery(amlPricingQuery());
  const freeText = amlFreeText(pricing);
  // Fails only when no pricing is held at all. After a failed refetch the earlier pricing is still
  // there, so the card keeps showing it.
  if (!pricing && !isPending) {
    return (
      <LoadFailed onRetry={refetch} size="s" style={style} title={t('aml.checkCreate.feeFailed')} />
    );
  }
  // The waived-fee text takes the place of the price, and the balance line appears only for a paid
  // check. The extra explanation is for checks that are free without the general flag. With price
  // "1.5" and 2 free checks left, the card shows the count text and the explanation; with none
  // left, it shows the formatted 1.5 and the balance line.
  return (
    <View style={[styles.card, style]}>
      <Text variant="body-s">{t('aml.checkCreate.fee')}</Text>
      {isPending ? (
        <Skeleton style={styles.bones}>
          <BoneText size="l" style={{ width: 80 }} />
          <BoneText size="s" style={{ width: 120 }} />
        </Skeleton>
      ) : (
        <>
          <Text testID="AmlCheckCreateFee" variant="accent-l">
            {freeText ?? amlFeeFormat(pricing?.price)}
          </Text>
          {!freeText && <AvailableLine balance={balance} />}
          {freeText && !pricing?.freeAmlChecksEnabled && (
            <Text variant="body-s">{t('aml.checkCreate.freeText')}</Text>
          )}
        </>
      )}
    </View>
  );
}

/**
 * `useKxtBoostNavigation` is a hook although it is called inside the markup, so it must run on
 * each render and cannot be moved into a press callback. What it returns is the press handler.
 */
export function AmlCheckCreateBoostBanner({ style }: Styled) {
  const styles = useStyles(sheet);
  return (
    <Row onPress={useKxtBoostNavigation()} style={[styles.banner, style]} testID="AmlCheckBoost">
      <AmlCurrencyIcon value={CURRENCY_KXT} />
      <Text color="textHead" style={styles.fill}>
        {t('aml.checkCreate.promoBanner')}
      </Text>
      <Icon color="iconSecondary" Icon={ChevronRight} size={20} />
    </Row>
  );
}

const sheet = Styles.create(({ theme }) => ({
  card: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    gap: SPACE.xs,
    padding: SPACE.l,
  },
  bones: { alignItems: 'center', gap: SPACE.s, paddingTop: SPACE.xs },
  available: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs },
  banner: {
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.pill,
    paddingHorizontal: SPACE.m,
  },
  fill: { flex: 1 },
}));

/*
 * Presents a modal with the funding discounts of one holding level, currency by currency. The
 * level comes in the payload and fills the head line at once, while the table below fetches its
 * own data by the level's number and handles loading, failure and an empty answer itself. Closing
 * rejects the modal; the button to view all resolves it and moves on to the trade fees screen.
 */
import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { CURRENCY_KXT } from '#/shared/currency/core/currencyConstants';
import {
  ButtonSimple,
  LoadAbsent,
  Modal,
  type ModalProps,
  ResultSimple,
  RowSimple,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { fundingDiscountQuery, type KxtHoldingLevel } from '../../core/api/kxtToken';
import { kxtRatioFormat } from '../../utils/kxtFormat';

function LevelText({ level }: { level: number }) {
  return (
    <Text color="textHead">{t('kxt.boost.modal.fundingDiscount.level', { value: level })}</Text>
  );
}

/**
 * The currency code is put after the translated sentence, so the translation itself needs to hold
 * only the amount.
 */
function HoldingText({ holding }: { holding: string }) {
  const value = formatAmount(holding, { currency: CURRENCY_KXT });
  return (
    <Text>{`${t('kxt.boost.modal.fundingDiscount.holding', { value })} ${CURRENCY_KXT}`}</Text>
  );
}

/**
 * Kept apart from the modal so that only this part waits for the query; the title, head line and
 * buttons are there from the start.
 */
function DiscountTable({ level }: { level: number }) {
  const styles = useStyles(sheet);
  const { data, error, refetch } = useQuery(fundingDiscountQuery(level));
  // Missing data covers both a running and a failed request, and LoadAbsent gets the error and the
  // refetch to deal with either. The error isn't looked at once there is data.
  if (!data) {
    return (
      <LoadAbsent
        height={88}
        query={{ error, refetch }}
        title={t('kxt.boost.modal.fundingDiscount.failed')}
      />
    );
  }
  // The answer maps each ticker to a ratio. An object without entries is a valid answer, so it
  // gets a message of its own instead of the failure text.
  const entries = Object.entries(data);
  if (entries.length === 0) {
    return <ResultSimple title={t('kxt.boost.modal.fundingDiscount.empty')} />;
  }
  return entries.map(([ticker, ratio]) => (
    <RowSimple key={ticker} style={styles.row} text={kxtRatioFormat(ratio)} title={ticker} />
  ));
}

/** What a holding level takes off the cost of borrowing each currency. */
export function FundingDiscountModal({
  onReject,
  onResolve,
  payload: { level },
}: ModalProps<{ level: KxtHoldingLevel }>) {
  const styles = useStyles(sheet);
  const navigation = useNavigation();
  return (
    <Modal onClose={onReject} testID="FundingDiscountModal">
      <Modal.Content>
        <Modal.Title>{t('kxt.boost.benefit.fundingDiscount.title')}</Modal.Title>
        <View style={styles.level}>
          <LevelText level={level.level} />
          <HoldingText holding={level.equivalent} />
        </View>
        <View>
          <DiscountTable level={level.level} />
        </View>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          onPress={() => {
            // The modal is resolved before the navigation starts, so its presenter has an outcome
            // before the screen changes.
            onResolve();
            navigation.navigate('TradeFees');
          }}
          testID="FundingDiscountModal/viewAll"
          text={t('kxt.boost.modal.fundingDiscount.viewAll')}
        />
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}

const sheet = Styles.create(({ theme }) => ({
  level: { flexDirection: 'row', justifyContent: 'space-between', paddingVertical: SPACE.s },
  row: { borderTopColor: theme.color.border, borderTopWidth: 1 },
}));

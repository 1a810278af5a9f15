/*
 * Shows the outcome of a finished conversion and, where it applies, a way on to the earn plans for
 * the received currency. Amounts and tickers come from the history item in the payload, while the
 * payload's balance decides on the text and the earn row. That row depends on the rate from
 * `useEarnRate`: without one, the modal shows the two amounts alone. Closing the modal and
 * following the row both resolve it.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Sprout from 'lucide-react-native/icons/sprout';
import { useMaxPercent } from '#/features/earn/core/earnBonus';
import { RateUsFlow } from '#/features/rateUs/core/rateUsFlow';
import { useRateUsSuccess } from '#/features/rateUs/utils/rateUsPrompt';
import {
  ButtonPrimary,
  Icon,
  IconFramed,
  Modal,
  type ModalProps,
  ResultSimple,
  ResultSuccess,
  Row,
  SPACE,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatRatioAsPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { BalanceType } from '#/shared/other/core/constants/appConstants';
import { Decimal } from '#/shared/other/decimal';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import type { ConvertHistoryItem } from '../../core/api/conversions';
import type { ConvertBalance } from '../../core/convertBalance';
import { ConvertSuccessAmount } from './convertFigures';

/** The best rate of the currency's plans, as a ratio. Plans are opened from the main balance. */
function useEarnRate(ticker: string, balance: ConvertBalance): string | undefined {
  const features = useAppFeatures();
  // Two conditions have to hold: the feature is on and the conversion ran on the main balance. The
  // flag is handed to the hook below instead of skipping the call, since hooks must run on each
  // render.
  const enabled = featureIsEnabled(features.earn) && balance === BalanceType.Main;
  const best = useMaxPercent(ticker, enabled);
  // The hook gives a percentage and callers get a ratio as text: 12.5 becomes "0.125". `enabled`
  // is tested again, so the result doesn't depend on what the hook returns while it is switched
  // off.
  return enabled && best ? Decimal.div(best, 100).toFixed() : undefined;
}

type ConvertSuccessEarnProps = { onPress: () => void; rate: string; ticker: string };

function ConvertSuccessEarn({ onPress, rate, ticker }: ConvertSuccessEarnProps) {
  // Turns the ratio back into a percentage, "0.125" being 12.5 percent. The sign is left off, so
  // the translated sentence has to bring its own.
  const percent = formatRatioAsPercent(rate, { symbolIsShown: false });
  return (
    <Row onPress={onPress} testID="Convert/SuccessModal/earn">
      <IconFramed Icon={Sprout} />
      <Row.TextBlock title={t('convert.success.earn', { percent, ticker })} />
      <Icon color="iconSecondary" Icon={ChevronRight} size={20} />
    </Row>
  );
}

type ConvertSuccessPayload = { balance: ConvertBalance; conversion: ConvertHistoryItem };

export function ConvertSuccessModal({ onResolve, payload }: ModalProps<ConvertSuccessPayload>) {
  const { giveAmount, giveTicker, receiveAmount, receiveTicker } = payload.conversion;
  useRateUsSuccess(RateUsFlow.Convert);
  const navigation = useNavigation();
  // Looks up the received currency, as that is what the user now has to put into a plan.
  const earnRate = useEarnRate(receiveTicker, payload.balance);
  // The modal is resolved before navigating, so that it doesn't stay over the screen being opened.
  // It resolves with no value, just as closing does, so the presenter can't tell the two apart.
  const earnOpen = () => {
    onResolve();
    navigation.navigate('EarnOpen', { ticker: receiveTicker });
  };
  return (
    <Modal onClose={onResolve} testID="Convert/SuccessModal">
      <Modal.Content contentContainerStyle={{ gap: SPACE.s }}>
        <ResultSimple
          Result={ResultSuccess}
          // Which balance it reaches is known only where it was asked for.
          text={
            payload.balance === BalanceType.Spot
              ? t('convert.success.text.spot', { ticker: receiveTicker })
              : undefined
          }
          title={t('convert.success.title')}
        />
        <ConvertSuccessAmount
          amount={formatMoney(giveAmount, giveTicker)}
          label={t('convert.success.gave')}
          testID="Convert/SuccessModal/give"
        />
        <ConvertSuccessAmount
          amount={formatMoney(receiveAmount, receiveTicker)}
          label={t('convert.success.received')}
          testID="Convert/SuccessModal/receive"
        />
        {earnRate && (
          <ConvertSuccessEarn onPress={earnOpen} rate={earnRate} ticker={receiveTicker} />
        )}
      </Modal.Content>
      <Modal.ButtonContainer>
        <Modal.ButtonClose Button={ButtonPrimary} title={t('convert.success.done')} />
      </Modal.ButtonContainer>
    </Modal>
  );
}

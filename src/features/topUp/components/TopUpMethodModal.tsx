/*
 * Presents a sheet with the ways to get more of one currency: deposit, convert, transfer and,
 * where allowed, borrow. The payload names the currency and what the money is for, and may replace
 * the convert step. Every row goes through one press handler that records the choice, resolves the
 * sheet's promise, clears sheets out of the way where needed and only then opens the chosen way.
 * The promise therefore says that the sheet is done, not that any money has arrived.
 */
import ArrowDownToLine from 'lucide-react-native/icons/arrow-down-to-line';
import ArrowLeftRight from 'lucide-react-native/icons/arrow-left-right';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import HandCoins from 'lucide-react-native/icons/hand-coins';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { useOperationAvailability } from '#/features/balance/components/restricted/unavailableOperations';
import { buyCryptoPopToConvert } from '#/features/buyCrypto/utils/buyCryptoPopToConvert';
import { ConvertFlow } from '#/features/convert/core/ConvertFlow';
import {
  ConvertTopUpMethod,
  type ConvertTopUpSource,
} from '#/features/convert/core/ConvertTopUpSource';
import { convertBalanceOf } from '#/features/convert/core/convertBalance';
import { convertCaptureTopUpMethodClick } from '#/features/convert/utils/analytics/convertCapture';
import { useDepositNavigation } from '#/features/deposit/utils/useDepositNavigation';
import { currencyIsEnabledForConvert } from '#/shared/currency/core/currencyMeta';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  Icon,
  type IconDrawing,
  IconFramed,
  Modal,
  type ModalProps,
  modalDismissAll,
  modalShow,
  Row,
  SPACE,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useSheetAside } from '#/shared/navigation/core/useSheetAside';
import { ConvertType } from '#/shared/navigation/routeValues/ConvertType';
import type { BalanceType } from '#/shared/other/core/constants/appConstants';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';

export type TopUpMethodPayload = {
  /** Where in its product the top-up was started; for analytics. */
  entryPoint?: string;
  /**
   * Only asks for the borrow row: it also needs the feature to be on and the currency not to be
   * barred from borrowing.
   */
  isBorrowShown?: boolean;
  /** In place of opening the convert screen. */
  onConvert?: () => void;
  /** How much of `ticker` the user lacks, if that is known. */
  shortfall?: string;
  /**
   * Also goes into the analytics event, and sets the transfer's destination when `transfer` is
   * left out.
   */
  source: ConvertTopUpSource;
  ticker: string;
  /** By default a transfer fills the balance that `source` spends from. */
  transfer?: { from?: BalanceType; to: BalanceType };
};

function TopUpMethodModal({ onReject, onResolve, payload }: ModalProps<TopUpMethodPayload>) {
  const { entryPoint, isBorrowShown, onConvert, shortfall, source, ticker, transfer } = payload;
  const navigation = useNavigation();
  const sheetAside = useSheetAside();
  const features = useAppFeatures();
  const { data: currency } = useCurrencyMeta(ticker);
  const deposit = useDepositNavigation();
  const depositAvailability = useOperationAvailability('deposit', ticker);
  // Only an explicit `false` rules borrowing out, so the feature alone decides while the
  // currency's data is still loading.
  const canBorrow = featureIsEnabled(features.borrow) && currency?.isBorrowEnabled !== false;
  // Converting is likewise offered until the currency's data arrives and says otherwise, so the
  // row may disappear after the first render.
  const canConvert = !currency || currencyIsEnabledForConvert(currency);
  const to = transfer?.to ?? convertBalanceOf(source);

  // The currency that is short is the one converted to; the source currency isn't set here.
  const convertOpen = () => {
    const params = { flow: ConvertFlow.TopUp, source, to: ticker, type: ConvertType.Convert };
    buyCryptoPopToConvert(navigation, params);
  };
  // Builds a row for one method. `open` runs last, after the sheets have been dealt with, and its
  // result is ignored.
  const methodRender = (method: ConvertTopUpMethod, drawing: IconDrawing, open: () => unknown) => (
    <Row
      onPress={() => {
        // Recorded before anything closes or opens, so the choice counts even if the user turns
        // back on the next screen.
        convertCaptureTopUpMethodClick({ currency: ticker, entryPoint, method, source });
        // Settles the promise before the chosen way opens, so a caller that awaits it goes on
        // without waiting for the deposit or conversion to finish.
        onResolve();
        // A screen would open beneath the sheet that has asked for the top-up; a transfer comes back to it.
        if (method === ConvertTopUpMethod.Transfer) sheetAside();
        else if (open !== onConvert) modalDismissAll();
        // With `onConvert` given, the convert row passes that very function, so the comparison
        // above leaves the other sheets open beneath what it presents. Wrapping it in a new
        // function would break the match and close them all.
        open();
      }}
      testID={`TopUpMethod/${method}`}
    >
      <IconFramed Icon={drawing} />
      <Row.TextBlock
        subTitle={t(`topUp.method.${method}.text`, { ticker })}
        title={t(`topUp.method.${method}.title`)}
      />
      <Icon color="iconSecondary" Icon={ChevronRight} size={20} />
    </Row>
  );
  // Deposit stays pressable when it is unavailable: its row then runs the handler for the disabled
  // case, if there is one, in place of starting a deposit. The transfer row passes `from` only if
  // the payload has it.
  return (
    <Modal onClose={onReject} testID="TopUpMethodModal">
      <Modal.Content>
        <Modal.Title>{t('topUp.title', { ticker })}</Modal.Title>
        {shortfall && (
          <Modal.Text style={{ marginBottom: SPACE.s }} testID="TopUpMethodModal/shortfall">
            {t('topUp.shortfall', {
              amount: formatMoney(shortfall, ticker),
            })}
          </Modal.Text>
        )}
        {methodRender(ConvertTopUpMethod.Deposit, ArrowDownToLine, () =>
          depositAvailability.disabled
            ? depositAvailability.onDisabledPress?.()
            : deposit.handlePress(ticker),
        )}
        {canConvert &&
          methodRender(ConvertTopUpMethod.Convert, RefreshCw, onConvert ?? convertOpen)}
        {methodRender(ConvertTopUpMethod.Transfer, ArrowLeftRight, () =>
          navigation.navigate('Transfer', { from: transfer?.from, ticker, to }),
        )}
        {isBorrowShown &&
          canBorrow &&
          methodRender(ConvertTopUpMethod.Borrow, HandCoins, () =>
            navigation.navigate('Borrow', { tab: 'new', ticker }),
          )}
      </Modal.Content>
    </Modal>
  );
}

/** Offers the ways to get more of a currency; resolves however the sheet is closed. */
export function topUpMethodModalPresent(payload: TopUpMethodPayload): Promise<void> {
  return modalShow(TopUpMethodModal, payload);
}

// The sheets of the steps that create and edit a plan. Dismissing one rejects.

import ArrowDownToLine from 'lucide-react-native/icons/arrow-down-to-line';
import ArrowLeftRight from 'lucide-react-native/icons/arrow-left-right';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { View } from 'react-native';
import {
  InvestConfirmSheet,
  InvestTermsSheet,
} from '#/features/autoInvest/components/investSheets';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  Icon,
  type IconDrawing,
  ModalInfo,
  type ModalProps,
  Row,
  RowSimple,
  SPACE,
  Text,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { bundlesTermsAcceptMutation } from '../../core/api/bundlePlans';
import { type BundleInterval, BundlesBalancesAction } from '../../core/bundlesEnums';
import { bundlesFormatInterval } from '../../utils/bundlesFormat';

/**
 * The row doesn't know which action it stands for; the modal binds that into `onPress`.
 */
type MethodRowProps = { drawing: IconDrawing; onPress: () => void; testID: string; title: string };

/**
 * The title's `flex: 1` takes the free width and so keeps the chevron at the far edge.
 */
function BundlesBalanceMethodRow({ drawing, onPress, testID, title }: MethodRowProps) {
  return (
    <Row.Container backgroundColor="bgLayer2">
      <Row onPress={onPress} testID={testID}>
        <Icon color="iconPrimary" Icon={drawing} />
        <Text style={{ flex: 1 }} variant="h5">
          {title}
        </Text>
        <Icon color="iconSecondary" Icon={ChevronRight} size={20} />
      </Row>
    </Row.Container>
  );
}

/**
 * The order here is the order on the sheet. `as const` keeps each pair a tuple, so that taking it
 * apart yields an action and a drawing with their own types, not a mixture of both.
 */
const METHODS = [
  [BundlesBalancesAction.Deposit, ArrowDownToLine],
  [BundlesBalancesAction.Transfer, ArrowLeftRight],
  [BundlesBalancesAction.Convert, RefreshCw],
] as const;

/**
 * Resolves with the chosen action and leaves the navigation to the caller. An action's value is
 * also part of its text key and test id: 'deposit' looks up `bundles.balances.deposit`. Renaming a
 * value therefore means renaming its text as well.
 */
export function BundlesBalancesModal({
  onReject,
  onResolve,
  payload: { ticker },
}: ModalProps<{ ticker: string }, BundlesBalancesAction>) {
  return (
    <ModalInfo
      onClose={onReject}
      testID="BundlesBalancesModal"
      title={t('bundles.balances.title', { ticker })}
    >
      <View style={{ gap: SPACE.s }}>
        {METHODS.map(([action, drawing]) => (
          <BundlesBalanceMethodRow
            drawing={drawing}
            key={action}
            onPress={() => onResolve(action)}
            testID={`BundlesBalances/${action}`}
            title={t(`bundles.balances.${action}`)}
          />
        ))}
      </View>
    </ModalInfo>
  );
}

/**
 * The acceptance is handed over as a function, so rendering the sheet sends nothing by itself. The
 * first point is the bundles' own, and the other three reuse auto-invest's texts: 'price' becomes
 * `autoInvest.legal.point.price`. Changing those texts changes both features.
 */
export function BundlesTermsModal({ onReject, onResolve }: ModalProps) {
  return (
    <InvestTermsSheet
      accept={() => mutationExecute(bundlesTermsAcceptMutation(), undefined)}
      onReject={onReject}
      onResolve={onResolve}
      points={[
        t('bundles.terms.split'),
        ...['price', 'funds', 'risk'].map((point) => t(`autoInvest.legal.point.${point}`)),
      ]}
      testID="BundlesTermsModal"
      title={t('bundles.terms.title')}
    />
  );
}

/**
 * What is to be confirmed, ready for display. The interval has the wide type, and the amount is in
 * `quoteCurrency`.
 */
export type BundlesOrder = {
  amount: string;
  interval: BundleInterval;
  presetTitle: string;
  quoteCurrency: string;
  tickers: string[];
};

/**
 * `payload` is taken out, and the remaining props, among them the two callbacks, go on to the
 * shared sheet. The row of currencies is dropped when `tickers` is empty, because it would have a
 * title and no text.
 */
export function BundlesConfirmModal({ payload, ...sheet }: ModalProps<BundlesOrder>) {
  const { amount, interval, presetTitle, quoteCurrency, tickers } = payload;
  return (
    <InvestConfirmSheet {...sheet} testID="BundlesConfirmModal">
      <RowSimple text={presetTitle} title={t('bundles.confirm.bundle')} />
      {tickers.length > 0 && (
        <RowSimple text={tickers.join(', ')} title={t('bundles.create.step1.investedIn')} />
      )}
      <RowSimple
        text={formatMoney(amount, quoteCurrency)}
        title={t('autoInvest.create.confirm.spend')}
      />
      <RowSimple
        text={bundlesFormatInterval(interval)}
        title={t('autoInvest.create.confirm.repeat')}
      />
    </InvestConfirmSheet>
  );
}

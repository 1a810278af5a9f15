/*
 * Lets the user answer the questions of a transfer: which balance, which currency, and whether to
 * go on. Each modal gives its answer through `onResolve` and treats closing as `onReject`; none of
 * them moves funds or keeps the choice. The balance modal leaves out what isn't available and
 * hands the pressed type straight on, while the currency modal narrows the cached currency list
 * before it shows it.
 */
import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { CurrencyModal } from '#/shared/currency/components/CurrencyModal';
import { type CurrencyCache, currencyCacheGetValues } from '#/shared/currency/core/currencyCache';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import {
  ChoiceRow,
  Modal,
  ModalConfirmResult,
  type ModalProps,
  Row,
  SPACE,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { BalanceType } from '#/shared/other/core/constants/appConstants';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import {
  type CollateralEntry,
  type TransferDirection,
  transferIsCollateralAvailable,
} from '../../core/transferForm';
import { useBalanceAmounts } from '../../core/useBalanceAmounts';

type BalanceOptionProps = {
  isSelected: boolean;
  onPress?: (type: BalanceType) => void;
  type: BalanceType;
};

/** One balance to choose, with what it is for. */
export function BalanceOption({ isSelected, onPress, type }: BalanceOptionProps) {
  // The type is part of both translation keys and of the test id, so a type added to `BalanceType`
  // also needs a title and a description under `balanceSelect`.
  return (
    <ChoiceRow
      isSelected={isSelected}
      onPress={() => onPress?.(type)}
      testID={`TransferTypeModalOption-${type}`}
    >
      <Row.TextBlock
        subTitle={t(`balanceSelect.${type}.description`)}
        title={t(`balanceSelect.${type}.title`)}
      />
    </ChoiceRow>
  );
}

type TransferTypePayload = {
  balanceType: BalanceType;
  /**
   * May be undefined; it goes to the availability check as it is.
   */
  collateralBalance: CollateralEntry | undefined;
  currency: CurrencyMeta;
  /**
   * Chooses the title of the modal, through the key `transfer.<direction>.choose`.
   */
  direction: TransferDirection;
};

/** Resolves with the balance for one side of a transfer. */
export function TransferTypeModal({
  onReject,
  onResolve,
  payload: { balanceType, collateralBalance, currency, direction },
}: ModalProps<TransferTypePayload, BalanceType>) {
  // `useAppFeatures` is a hook, so it has to stay an unconditional call; an early return above
  // this line would break the order of hooks.
  const hasCollateral = transferIsCollateralAvailable(
    currency,
    collateralBalance,
    useAppFeatures(),
  );
  // Only the collateral option can drop out. The rest keep the order in which `BalanceType` lists
  // them, and the one equal to `balanceType` is marked as selected.
  return (
    <Modal onClose={onReject} testID="TransferTypeModal">
      <Modal.Content>
        <Modal.Title>{t(`transfer.${direction}.choose`)}</Modal.Title>
        <View role="radiogroup" style={{ gap: SPACE.s }}>
          {Object.values(BalanceType)
            .filter((type) => hasCollateral || type !== BalanceType.Collateral)
            .map((type) => (
              <BalanceOption
                key={type}
                isSelected={type === balanceType}
                onPress={onResolve}
                type={type}
              />
            ))}
        </View>
      </Modal.Content>
    </Modal>
  );
}

/**
 * Only `null` in `transfers` excludes a currency; an empty or undefined value would keep it in.
 * The function stands outside the component so that `select` is the same reference on every
 * render.
 */
function transferableTickers(cache: CurrencyCache): string[] {
  return currencyCacheGetValues(cache)
    .filter(({ transfers }) => transfers !== null)
    .map(({ ticker }) => ticker);
}

/** Resolves with the ticker of a currency that can be moved between balances. */
export function TransferCurrencySelectModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<{ balance?: BalanceType }, string>) {
  // The whole query result goes down as `currencies`, not just its data. `payload.balance` may be
  // undefined and is passed on as such. Both hooks run on every render although they are written
  // inside the markup.
  return (
    <CurrencyModal
      balance={useBalanceAmounts(payload.balance)}
      currencies={useQuery(currencyListQuery(), { select: transferableTickers })}
      onClose={onReject}
      onCurrencySelect={onResolve}
    />
  );
}

/** Asks before funds leave the balance that backs the user's positions. */
export function TransferConfirmModal({ onReject, onResolve }: ModalProps) {
  // The wrapper around `onResolve` drops whatever the confirm button passes, as this modal
  // resolves with no value.
  return (
    <ModalConfirmResult
      confirmText={t('balance.transferConfirm.confirm')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="TransferConfirmModal"
      text={t('balance.transferConfirm.text')}
      title={t('balance.transferConfirm.title')}
    />
  );
}

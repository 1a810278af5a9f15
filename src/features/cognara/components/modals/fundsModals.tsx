/*
 * Moves money into or out of a strategy: adding capital, claiming a typed amount of profit, and
 * withdrawing. The three modals share one sheet, which checks the amount, previews the new capital
 * where it would change, and hands a decimal string to the modal's submit handler. The handler
 * starts a mutation and gives its promise to `movementSettle`, which reports the outcome and
 * answers whether the sheet is finished; only then does the modal resolve. Withdrawing also looks
 * out for an open position, which ends the sheet with a result of its own.
 */
import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { View } from 'react-native';
import { useIsInFrontGet } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { FormBalanceGapAlert } from '#/shared/currency/balance/BalanceGapAlert';
import { BALANCE_PAYERS } from '#/shared/currency/balance/balancePayer';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { useBalanceSpendable } from '#/shared/currency/balance/useBalanceSpendable';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  FormFieldAmount,
  FormSubmitButton,
  Modal,
  type ModalProps,
  SPACE,
  Styles,
  Text,
  TextFormer,
  toastErrorShow,
  useForm,
  useFormValue,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { BalanceType } from '#/shared/other/core/constants/appConstants';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { Decimal } from '#/shared/other/decimal';
import {
  type CognaraFundMovement,
  cognaraStrategyClaimMutation,
  cognaraStrategyIncreaseMutation,
  cognaraStrategyWithdrawMutation,
} from '../../core/api/cognaraCapital';
import { CognaraErrorCode } from '../../core/api/cognaraEnums';
import { cognaraErrorIs, cognaraFundsErrorIsFinal } from '../../core/api/cognaraErrors';
import type { CognaraStrategy } from '../../core/api/cognaraStrategies';
import { cognaraPnlFigures } from '../../core/cognaraStrategy';
import { useCognaraStrategy } from '../../core/useCognaraStrategies';
import { COGNARA_MONEY_DECIMALS, cognaraMoneyFormat } from '../../utils/cognaraFormat';
import {
  CognaraWithdrawResult,
  cognaraActionFail,
  cognaraFundsErrorHandle,
  cognaraFundsMovementHandle,
} from '../../utils/cognaraFunds';
import { CognaraMainBalance, useCognaraTopUp } from '../CognaraPanel';
import { CognaraLine } from '../strategy/CognaraStrategyHeading';

/**
 * Only the id is handed over. Each modal reads the strategy through `useCognaraStrategy`, so it
 * has to cope with one that is still undefined.
 */
type FundsPayload = { id: string };

/** The capital, and what a movement would make of it. */
function CognaraFundsTotal({
  change,
  strategy: { allocatedCapital, asset },
}: {
  /**
   * Signed: positive for money going in, negative for money going out. With a capital of 100 and a
   * change of -30 the text reads 100 → 70; undefined or zero leaves just the 100.
   */
  change?: Decimal;
  strategy: CognaraStrategy;
}) {
  const { maybeHide } = useBalanceHidden();
  const now = maybeHide(cognaraMoneyFormat(allocatedCapital, asset));
  return (
    <View>
      <Text color="textHint">{t('cognara.strategy.totalAmount')}</Text>
      <Text testID="CognaraFundsTotal" variant="accent-s">
        {change && !change.isZero() ? (
          <>
            <TextFormer color="textHint" variant="accent-s">
              {now}
            </TextFormer>
            {` → ${maybeHide(cognaraMoneyFormat(change.plus(allocatedCapital), asset))}`}
          </>
        ) : (
          now
        )}
      </Text>
    </View>
  );
}

type AmountSheetProps = {
  /**
   * Forms part of the translation keys and the test ID, and sets the direction of the preview. A
   * further value needs its own title, button and tooMuch texts.
   */
  way: 'claim' | 'increase' | 'withdraw';
  /**
   * While undefined, the total is left out and the asset falls back to the stable currency.
   */
  strategy: CognaraStrategy | undefined;
  /**
   * Null or undefined switches the upper check off. The string "0" is a real limit and refuses any
   * positive amount.
   */
  max: string | null | undefined;
  onClose: () => void;
  /** The balance that the amount is taken from. */
  payer?: BalanceType;
  /** Throws what the form should show. */
  onSubmit: (amount: string) => Promise<void>;
  children?: ReactNode;
};

/**
 * `problemOf` serves both the submit check and the preview, so the total never previews an amount
 * that the form would refuse.
 */
function AmountSheet({ children, max, onClose, onSubmit, payer, strategy, way }: AmountSheetProps) {
  const asset = strategy?.asset ?? CURRENCY_STABLE;
  const isInFront = useIsInFrontGet();
  // Returns the text of the problem, or undefined when the amount may be sent. Zero is refused but
  // the limit itself is allowed: with a max of "50", 50 passes and 50.01 doesn't. Text that gives
  // no number fails the first check, so a Decimal is built further down only from text that has
  // passed.
  const problemOf = (text: string) => {
    const amount = convertDecimal(text);
    if (!amount?.gt(0)) return t('cognara.strategy.funds.required');
    return max && amount.gt(max) ? t(`cognara.strategy.funds.${way}.tooMuch`) : undefined;
  };
  // `toFixed` without an argument writes plain notation, so a tiny amount goes out as 0.0000001
  // and not as 1e-7.
  const form = useForm({
    defaultValues: { amount: '' },
    validators: {
      onSubmit: ({ value }) => {
        // Here `amount` is the text of the problem, not the number. It has this name because the
        // key under `fields` must match the form field that shows it.
        const amount = problemOf(value.amount);
        return amount ? { fields: { amount } } : undefined;
      },
    },
    // A sheet that is closing can still be pressed.
    onSubmit: ({ value }) =>
      isInFront() ? onSubmit(new Decimal(value.amount).toFixed()) : undefined,
  });
  const typed = useFormValue(form, ({ values }) => values.amount);
  const isSubmitting = useFormValue(form, (state) => state.isSubmitting);
  // What the total shows meanwhile would count the amount twice.
  const change = problemOf(typed) || isSubmitting || !isInFront() ? undefined : new Decimal(typed);

  // The preview is looked up by `way`: for a typed 20, an increase passes 20, a withdrawal -20 and
  // a claim nothing, so a claim shows the present capital alone.
  return (
    <Modal onClose={onClose} testID={`CognaraFunds/${way}`}>
      <Modal.Content contentContainerStyle={styles.content}>
        <Modal.Title>{t(`cognara.strategy.funds.${way}.title`)}</Modal.Title>
        {strategy && (
          <CognaraFundsTotal
            change={{ claim: undefined, increase: change, withdraw: change?.neg() }[way]}
            strategy={strategy}
          />
        )}
        <View>
          <FormFieldAmount
            form={form}
            label={t('cognara.strategy.funds.amount', { asset })}
            max={convertDecimal(max)}
            maxPrec={COGNARA_MONEY_DECIMALS}
            name="amount"
            testID="CognaraFundsAmount"
          />
          {children}
        </View>
        {payer && <FormBalanceGapAlert balance={payer} form={form} name="amount" ticker={asset} />}
      </Modal.Content>
      <Modal.ButtonContainer>
        <FormSubmitButton
          form={form}
          testID="CognaraFundsSubmit"
          text={t(`cognara.strategy.funds.${way}.button`)}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/** Tells of a movement's outcome; true when that ends the sheet. Other refusals go to the form. */
function movementSettle(
  movement: Promise<Partial<CognaraFundMovement>>,
  successText: string,
): Promise<boolean> {
  // Both handlers sit in one `then`, so an error thrown while a successful answer is being handled
  // isn't taken for a refusal by the second. What `cognaraActionFail` throws leaves through the
  // returned promise, and from there through `onSubmit` to the form.
  return movement.then(
    (answer) => cognaraFundsMovementHandle(answer, successText),
    (error) =>
      cognaraFundsErrorIsFinal(error) ? cognaraFundsErrorHandle(error) : cognaraActionFail(error),
  );
}

export function CognaraIncreaseModal({
  onReject,
  onResolve,
  payload: { id },
}: ModalProps<FundsPayload>) {
  const topUp = useCognaraTopUp('increase');
  const { data: strategy } = useCognaraStrategy(id);
  // The balance is used twice: as the sheet's upper limit and as a part of the request.
  const { data: mainBalance, refetch } = useBalanceSpendable(strategy?.asset ?? CURRENCY_STABLE);
  // An unknown balance stops here, since the request has to carry it and the sheet had no limit to
  // check the amount against. `onResolve` isn't reached, so the sheet stays open.
  const increase = async (amount: string) => {
    if (mainBalance === undefined) {
      // So that trying again can work.
      void refetch();
      return toastErrorShow(t('cognara.strategy.funds.toast.failed'));
    }
    const movement = mutationExecute(cognaraStrategyIncreaseMutation(), {
      amount,
      id,
      mainBalance,
    });
    // On false the sheet stays open for another try.
    if (await movementSettle(movement, t('cognara.strategy.funds.toast.increased'))) onResolve();
  };
  return (
    <AmountSheet
      max={mainBalance}
      onClose={onReject}
      onSubmit={increase}
      payer={BALANCE_PAYERS.cognara}
      strategy={strategy}
      way="increase"
    >
      <CognaraMainBalance onTopUp={topUp} testID="CognaraFundsTopUp" />
    </AmountSheet>
  );
}

/** For an exchange that doesn't tell how much profit can be claimed. */
export function CognaraClaimAmountModal({
  onReject,
  onResolve,
  payload: { id },
}: ModalProps<FundsPayload>) {
  const { maybeHide } = useBalanceHidden();
  const { data: strategy } = useCognaraStrategy(id);
  // Shown under the field for orientation and not as a limit: `max` stays undefined, so any
  // positive amount can be submitted.
  const pnl = strategy && cognaraPnlFigures(strategy, t);
  const claim = async (amount: string) => {
    const movement = mutationExecute(cognaraStrategyClaimMutation(), { amount, id });
    if (await movementSettle(movement, t('cognara.strategy.funds.toast.claimed'))) onResolve();
  };
  return (
    <AmountSheet
      max={undefined}
      onClose={onReject}
      onSubmit={claim}
      strategy={strategy}
      way="claim"
    >
      {pnl && (
        <CognaraLine title={pnl.title}>
          {maybeHide(cognaraMoneyFormat(pnl.amount, strategy.asset, true))}
        </CognaraLine>
      )}
    </AmountSheet>
  );
}

/**
 * Resolves with PositionOpen when a position bars the withdrawal, and with Ended when the movement
 * is settled. A position can come to light in two ways, through the strategy that is read here or
 * through the refusal of the request, and `isSending` keeps the first from closing the sheet while
 * the second is awaited.
 */
export function CognaraWithdrawModal({
  onReject,
  onResolve,
  payload: { id },
}: ModalProps<FundsPayload, CognaraWithdrawResult>) {
  const { maybeHide } = useBalanceHidden();
  const { data: strategy } = useCognaraStrategy(id, { isWatched: true });
  const hasPosition = Boolean(strategy?.position);
  // A ref, because only the effect reads it, at the moment it runs, and a change needn't render
  // the sheet again.
  const isSending = useRef(false);
  // An effect event sees the latest `onResolve` without being a dependency, so the effect runs
  // when `hasPosition` changes and not whenever the callback does.
  const positionTell = useEffectEvent(() => onResolve(CognaraWithdrawResult.PositionOpen));
  // Runs on mount as well, so a strategy that is already known to have a position ends the sheet
  // at once.
  useEffect(() => {
    // A request that is under way gets its own answer.
    if (hasPosition && !isSending.current) positionTell();
  }, [hasPosition]);

  const withdraw = async (amount: string) => {
    // Set before the request starts, so that a position arriving during it finds the flag up.
    isSending.current = true;
    const movement = mutationExecute(cognaraStrategyWithdrawMutation(), { amount, id });
    // Only looks at the promise, which `movementSettle` gets again below. Each `then` makes a
    // branch of its own, so another error gives false here and is still handled there.
    const isBarred = await movement.then(
      () => false,
      (error) => cognaraErrorIs(error, CognaraErrorCode.PositionOpen, 409),
    );
    isSending.current = false;
    // A barred withdrawal skips `movementSettle` and its messages; whoever opened the sheet learns
    // of it from the result.
    if (isBarred) onResolve(CognaraWithdrawResult.PositionOpen);
    else if (await movementSettle(movement, t('cognara.strategy.funds.toast.withdrawn')))
      onResolve(CognaraWithdrawResult.Ended);
  };
  // Without a `withdrawableAmount` both the upper limit and the line that tells it fall away.
  return (
    <AmountSheet
      max={strategy?.withdrawableAmount}
      onClose={onReject}
      onSubmit={withdraw}
      strategy={strategy}
      way="withdraw"
    >
      {strategy?.withdrawableAmount != null && (
        <CognaraLine title={t('cognara.strategy.funds.withdraw.available')}>
          {maybeHide(cognaraMoneyFormat(strategy.withdrawableAmount, strategy.asset))}
        </CognaraLine>
      )}
    </AmountSheet>
  );
}

const styles = Styles.create({
  content: { gap: SPACE.m },
});

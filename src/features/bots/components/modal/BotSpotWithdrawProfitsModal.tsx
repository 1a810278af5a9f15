/*
 * Lets the user take profit out of a bot in one of its two currencies. The outer modal waits for
 * the bot and then mounts the sheet, which holds the chosen side and the form. The side decides
 * the ticker, the ticker and the bot decide the available balance, and an effect copies that
 * balance into the form beside the amount. Submitting sends the amount under the name of the side,
 * shows a toast and resolves the modal.
 */
import { useEffect, useState } from 'react';
import { useFormState } from 'react-hook-form';
import { View } from 'react-native';
import { useIsInFrontGet } from '#/shared/action/useAction';
import type { BotType } from '#/shared/api/core/enums/botEnums';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { balanceHide } from '#/shared/currency/balance/useBalanceHidden';
import {
  ButtonSimple,
  FieldFormInputSimple,
  FieldMaxButton,
  Modal,
  type ModalProps,
  RowSimple,
  SPACE,
  TabRadio,
  TabSimple,
  toastSuccessShow,
  useZodForm,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import { botWithdrawMutation } from '../../core/api/botActions';
import { balanceBotsQuery } from '../../core/api/botBalances';
import type { BotDetails, BotFunds } from '../../core/bot';
import { botWithdrawProfitsSchema } from '../../core/botWithdrawProfitsSchema';
import { useBotDetails } from '../../core/useBotDetails';
import { botCaptureOutcome, botCaptureWithdrawConfirm } from '../../utils/analytics/botCapture';
import { botAmountFormat } from '../../utils/botFormat';
import { BotModalWaiting } from './BotModalWaiting';

/**
 * Block heights for the waiting sheet, from top to bottom.
 */
const BONES = [54, 89, 29];

type WithdrawSheetProps = { bot: BotDetails; onClose: () => void; onDone: () => void };

/**
 * A component of its own because its hooks need a loaded bot: the first side and the form's
 * defaults are worked out from `bot` when it mounts.
 */
function WithdrawSheet({ bot, onClose, onDone }: WithdrawSheetProps) {
  const isInFront = useIsInFrontGet();
  const { id, type, withdrawable } = bot;
  // Opens on the stock side when that is the one with something to take. With money "0" and stock
  // "1.5" it starts at `stock`; with both at "0", or with `withdrawable` missing, it starts at
  // `money`. This is worked out on mounting, so later figures don't move the user's choice.
  const [side, setSide] = useState<keyof BotFunds>(
    withdrawable && !Number(withdrawable.money) && new Decimal(withdrawable.stock).gt(0)
      ? 'stock'
      : 'money',
  );
  // Also part of the key of the balance query below, so a change of side asks for the other
  // currency.
  const ticker = side === 'money' ? bot.moneyTicker : bot.stockTicker;
  // A bot that doesn't tell its own profit has at most what can be taken out of all of them.
  const ofAll = useQuery(withdrawable ? queryConfigSkip() : balanceBotsQuery(ticker)).data;
  // `??` keeps a bot's own "0" and falls back just for a missing figure. While the fallback is
  // loading, or when it is null because no bot holds the currency, the balance is undefined and
  // the max button does nothing.
  const balance = withdrawable?.[side] ?? ofAll?.withdrawable;
  // The balance is a form value though no field edits it, so that it reaches the schema together
  // with the amount.
  const { form, handleSubmit } = useZodForm(botWithdrawProfitsSchema, {
    defaultValues: { amount: '', balance },
  });
  const { isSubmitting } = useFormState({ control: form.control });
  // The defaults above don't follow later changes. The balance may arrive after the first render
  // and differs between the sides, so it is written into the form again whenever it changes.
  useEffect(() => form.setValue('balance', balance), [balance, form]);

  // The side is locked while a request is under way, so that the sheet keeps showing the currency
  // being withdrawn. On a change the amount is emptied, as it was typed in the other currency; the
  // balance follows through the effect.
  const sideChange = (next: keyof BotFunds) => {
    if (isSubmitting) return;
    setSide(next);
    form.resetField('amount');
  };
  const handleWithdraw = async (values: { amount?: string }) => {
    // A sheet that is closing can still be pressed.
    if (!isInFront()) return;
    // A missing amount counts as 0. `toFixed` without an argument writes plain digits rather than
    // an exponent, so 1e-7 is sent as "0.0000001".
    const amount = new Decimal(values.amount ?? 0).toFixed();
    // The side is the name of the field: 5 on the money side is sent as `money: "5"`, and `stock`
    // is left out.
    await botCaptureOutcome(
      mutationExecute(botWithdrawMutation(), { id, type, [side]: amount }),
      (error) => botCaptureWithdrawConfirm({ assets: bot.market, botId: id, botType: type, error }),
    );
    toastSuccessShow(
      t('bots.withdraw.done', { amount: balanceHide(botAmountFormat(amount, ticker)) }),
    );
  };
  // `onDone` leads to the modal's `onResolve`, while `onUnknown` leads to `onReject`, the same way
  // out as closing the sheet by hand.
  const submit = handleSubmit(handleWithdraw, undefined, {
    onDone,
    onUnknown: onClose,
    whereToLook: t('bots.withdraw.whereToLook'),
  });

  return (
    <Modal isConfirmation onClose={onClose} testID="BotSpotWithdrawProfitsModal">
      <Modal.Content contentContainerStyle={{ gap: SPACE.m }}>
        <View>
          <Modal.Title>{t('bots.withdraw.title')}</Modal.Title>
          <Modal.Text>{t('bots.withdraw.text')}</Modal.Text>
        </View>
        <TabRadio.Container onValueChange={sideChange} selectedValue={side}>
          <TabSimple
            Tab={TabRadio}
            testID="BotWithdraw/money"
            title={bot.moneyTicker}
            value="money"
          />
          <TabSimple
            Tab={TabRadio}
            testID="BotWithdraw/stock"
            title={bot.stockTicker}
            value="stock"
          />
        </TabRadio.Container>
        <View>
          <FieldFormInputSimple
            control={form.control}
            filter="decimal"
            label={t('bots.withdraw.amount', { ticker })}
            name="amount"
            placeholder="0"
            size="l"
            testID="BotWithdrawAmount"
          >
            <FieldMaxButton
              onPress={() => balance && form.setValue('amount', balance, { shouldValidate: true })}
              testID="BotWithdrawMax"
            />
          </FieldFormInputSimple>
          <RowSimple
            testID="BotWithdrawAvailable"
            text={botAmountFormat(balance, ticker)}
            title={t('bots.withdraw.available')}
          />
        </View>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          loading={isSubmitting}
          onPress={submit}
          testID="BotWithdrawConfirm"
          text={t('bots.details.action.withdraw')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/** Moves profit from a running bot to the main balance, in either currency of its market. */
export function BotSpotWithdrawProfitsModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<{ id: string; type: BotType }>) {
  const details = useBotDetails(payload);
  if (!details.bot) {
    return (
      <BotModalWaiting
        bones={BONES}
        details={details}
        onClose={onReject}
        title={t('bots.withdraw.title')}
      />
    );
  }
  // The arrow function keeps whatever the sheet might pass to `onDone` from reaching `onResolve`.
  return <WithdrawSheet bot={details.bot} onClose={onReject} onDone={() => onResolve()} />;
}

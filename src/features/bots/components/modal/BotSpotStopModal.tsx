/*
 * Asks for confirmation before a bot is stopped, and sends the stop with the chosen way of
 * returning its funds. Until the bot has loaded, a waiting sheet stands in; after that the loaded
 * record feeds the figures, the options and the analytics event. The confirm sheet also gets a way
 * to read the bot again, which yields nothing for one that has stopped meanwhile, and a question
 * built from the invested amount alone. Confirming runs the mutation, shows a toast that fits the
 * answered status, and then resolves the modal.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { autoInvestGetTimestampDiff } from '#/features/autoInvest/core/autoInvestSchedule';
import { BotStatus, type BotType, BotWithdrawMode } from '#/shared/api/core/enums/botEnums';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { recordRead } from '#/shared/api/core/query/recordRead';
import {
  ButtonDelete,
  Modal,
  ModalConfirmRecord,
  type ModalProps,
  SPACE,
  Styles,
  toastInfoShow,
  toastSuccessShow,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { RunningTime } from '#/shared/time/RunningTime';
import { botStopMutation } from '../../core/api/botActions';
import { botDetailsQuery } from '../../core/api/botDetails';
import { botIsStopped } from '../../core/bot';
import { useBotDetails } from '../../core/useBotDetails';
import { botCaptureOutcome, botCaptureStopConfirm } from '../../utils/analytics/botCapture';
import { botAmountFormat, botMoneyFormat } from '../../utils/botFormat';
import { BotSelectableStrategy } from '../BotSelectableStrategy';
import { BotFigure, BotMoney, BotProfit } from '../botFigures';
import { BotModalWaiting } from './BotModalWaiting';

/**
 * Heights of the placeholder blocks, from top to bottom. `BotModalWaiting` draws one block for
 * each entry.
 */
const BONES = [66, 22, 22, 22, 22, 67, 67, 67];

/** Stops a bot, and asks in which currency its funds come back. */
export function BotSpotStopModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<{ id: string; type: BotType }>) {
  const details = useBotDetails(payload);
  // Stands above the early return below, because hooks must run in the same order on each render.
  // The money currency is chosen until the user picks another option.
  const [withdrawMode, setWithdrawMode] = useState<BotWithdrawMode>(BotWithdrawMode.Money);
  const { bot } = details;
  const title = t('bots.stop.title');
  // Past this point `bot` is defined, which the handler and the texts below rely on. Closing the
  // waiting sheet rejects the modal, just as closing the loaded one does.
  if (!bot) {
    return <BotModalWaiting bones={BONES} details={details} onClose={onReject} title={title} />;
  }
  const { holdings, id, moneyTicker, stockTicker, type } = bot;

  const handleStop = async () => {
    // Put together before the request goes out, so profit and running time are those of the moment
    // the user confirmed, not those of the answer.
    const event = {
      assets: bot.market,
      botId: id,
      botType: type,
      method: withdrawMode,
      profitAndLoss: bot.totalProfit,
      runningTime: autoInvestGetTimestampDiff(bot.createdAt, t),
    };
    // The callback adds the error, if there is one, to the event prepared above. The status comes
    // from the answer to the stop request, not from the record on the screen.
    const { status } = await botCaptureOutcome(
      mutationExecute(botStopMutation(), { id, type, withdrawMode }),
      (error) => botCaptureStopConfirm({ ...event, error }),
    );
    // The request can be accepted before the bot has come to rest. Any status but `Stopped`
    // therefore gets the message that stopping has begun.
    if (status === BotStatus.Stopped) toastSuccessShow(t('bots.stop.done'));
    else toastInfoShow(t('bots.stop.begun'));
    // Comes after the awaited request, so the sheet stays unresolved while the stop is being sent.
    onResolve();
  };
  // Values for the option texts. `holdings` may be missing, and the options then leave out their
  // description, which would name the amounts held; their titles are still shown.
  const words = {
    money: moneyTicker,
    moneyHeld: botMoneyFormat(holdings?.money, moneyTicker),
    stock: stockTicker,
    stockHeld: botAmountFormat(holdings?.stock, stockTicker),
  };
  return (
    <ModalConfirmRecord
      action={{ whereToLook: t('bots.stop.whereToLook') }}
      Button={ButtonDelete}
      confirmTestID="BotStopConfirm"
      confirmText={t('bots.stop.button')}
      horizontal
      onClose={onReject}
      onConfirm={handleStop}
      // The rest moves with the market.
      questionOf={({ investedAmount }) => String(investedAmount)}
      read={recordRead(botDetailsQuery({ id, type }), (now) =>
        botIsStopped(now) ? undefined : now,
      )}
      record={bot}
      testID="BotSpotStopModal"
    >
      {() => (
        <>
          <Modal.Title>{title}</Modal.Title>
          <Modal.Text>{t('bots.stop.text')}</Modal.Text>
          <View style={styles.figures}>
            <BotFigure title={t('bots.figure.invested')}>
              <BotMoney amount={bot.investedAmount} ticker={moneyTicker} />
            </BotFigure>
            {bot.value && (
              <BotFigure title={t('bots.figure.value')}>
                <BotMoney amount={bot.value.amount} ticker={moneyTicker} />
              </BotFigure>
            )}
            <BotFigure title={t('bots.figure.totalProfit')}>
              <BotProfit
                amount={bot.totalProfit}
                ratio={bot.totalProfitPercent}
                ticker={moneyTicker}
              />
            </BotFigure>
            <BotFigure title={t('bots.figure.runningTime')}>
              <RunningTime end={bot.stoppedAt} start={bot.createdAt} />
            </BotFigure>
          </View>
          <View role="radiogroup" style={styles.options}>
            {Object.values(BotWithdrawMode).map((mode) => (
              <BotSelectableStrategy
                isSelected={mode === withdrawMode}
                key={mode}
                onPress={() => setWithdrawMode(mode)}
                testID={`BotStopMode/${mode}`}
                text={holdings && t(`bots.stop.mode.${mode}.text`, words)}
                title={t(`bots.stop.mode.${mode}.title`, words)}
              />
            ))}
          </View>
        </>
      )}
    </ModalConfirmRecord>
  );
}

const styles = Styles.create({
  figures: { paddingVertical: SPACE.m },
  options: { gap: SPACE.s },
});

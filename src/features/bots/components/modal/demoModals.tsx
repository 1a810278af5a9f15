/*
 * Holds two confirmations for trading with play money: one tops up the demo balance through a
 * request, the other switches demo mode through the store. Both reject when closed and resolve
 * after their action, so the code that opened them can carry on from there.
 */
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { ModalConfirm, type ModalProps, toastSuccessShow } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { botDemoTopUpMutation } from '../../core/api/botActions';
import { BOT_DEMO_CURRENCY, BOT_DEMO_TOP_UP_AMOUNT } from '../../core/botConstants';
import { useBotDemoActions } from '../../core/botDemoStore';

/**
 * The values are also parts of translation keys, such as `bots.demo.switch.live.title`. Changing
 * one means renaming those keys too.
 */
export const BotDemoSwitchTarget = { Demo: 'demo', Live: 'live' } as const;
export type BotDemoSwitchTarget = EnumValue<typeof BotDemoSwitchTarget>;

/** Offers play money, and resolves once the user has it. */
export function BotDemoGetTokensModal({ onReject, onResolve }: ModalProps) {
  // Formatted from the same constant that the mutation sends, so the button and the toast name the
  // amount asked for.
  const amount = formatMoney(BOT_DEMO_TOP_UP_AMOUNT, BOT_DEMO_CURRENCY);
  const topUp = async () => {
    // The toast and `onResolve` wait for this. If it throws, neither runs and the error goes on to
    // `ModalConfirm`.
    await mutationExecute(botDemoTopUpMutation(), undefined);
    toastSuccessShow(t('bots.demo.tokens.done', { amount }));
    onResolve();
  };
  return (
    <ModalConfirm
      action={{ whereToLook: t('bots.demo.tokens.whereToLook') }}
      closeText={t('bots.demo.notNow')}
      confirmTestID="BotDemoGetTokens"
      confirmText={t('bots.demo.tokens.button', { amount })}
      onClose={onReject}
      onConfirm={topUp}
      testID="BotDemoGetTokensModal"
      text={t('bots.demo.tokens.text')}
      title={t('bots.demo.tokens.title')}
    />
  );
}

/**
 * Asks before entering or leaving demo mode, with texts picked by the target.
 */
export function BotDemoSwitchModal({
  onReject,
  onResolve,
  payload: { target },
}: ModalProps<{ target: BotDemoSwitchTarget }>) {
  const { enterDemoMode, exitDemoMode } = useBotDemoActions();
  const confirm = () => {
    // The mode is switched before the modal resolves, so that whoever waits for it continues after
    // the switch was asked for.
    if (target === BotDemoSwitchTarget.Demo) enterDemoMode();
    else exitDemoMode();
    onResolve();
  };
  return (
    <ModalConfirm
      closeText={t('bots.demo.notNow')}
      confirmTestID="BotDemoSwitch"
      confirmText={t(`bots.demo.switch.${target}.button`)}
      onClose={onReject}
      onConfirm={confirm}
      testID="BotDemoSwitchModal"
      text={t(`bots.demo.switch.${target}.text`)}
      title={t(`bots.demo.switch.${target}.title`)}
    />
  );
}

/*
 * Shows a plan's reward ticker and runs the change to another one. The row loads the settings,
 * works out the reward from them and the plan, and mounts Choice only when the settings are there.
 * A change goes through the limits, the selection and sometimes a confirmation before it is saved,
 * and it can end at each of these steps. The shown ticker is derived from the loaded settings and
 * not kept as state, so it changes only when they do.
 */
import { useAction } from '#/shared/action/useAction';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { TickerIcon } from '#/shared/currency/core/TickerIcon';
import {
  ButtonInfo,
  ButtonPlainLink,
  ButtonPlainSecondary,
  ButtonRetry,
  ButtonSimple,
  Loader,
  modalPresent,
  Row,
  SPACE,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { EarnFixedInvestment } from '../../core/api/earnFixedInvestments';
import { earnRewardCurrencySettingsQuery } from '../../core/api/earnRewardCurrency';
import {
  type EarnRewardCurrency,
  earnRewardCurrencyForPlan,
  earnRewardCurrencySave,
} from '../../core/earnRewardCurrency';
import { EarnRewardCurrencySelectModal } from './EarnRewardCurrencySelectModal';
import {
  EarnRewardCurrencyConfirmModal,
  EarnRewardCurrencyInfoModal,
} from './rewardCurrencyNotices';
import { useEarnRewardCurrencyLimits } from './useEarnRewardCurrencyLimits';

type Props = { investment: EarnFixedInvestment };

/**
 * Separate from the row so that the limits hook runs only once the settings have arrived, since a
 * hook cannot be called conditionally.
 */
function Choice({ investment, reward }: Props & { reward: EarnRewardCurrency }) {
  const { earnRewardCurrencyLimitsCheck } = useEarnRewardCurrencyLimits();
  const { defaultTicker, isEditable, ticker } = reward;

  const change = useAction(
    async () => {
      // Stops before a modal opens, so the user does not choose something that could not be saved.
      if (!earnRewardCurrencyLimitsCheck(investment.interestAmount, investment.ticker)) return;
      const selection = { defaultTicker, selectedTicker: ticker };
      const pick = await modalPresent(EarnRewardCurrencySelectModal, selection);
      // Picking the current ticker again ends here, without a confirmation or a request.
      if (pick === ticker) return;
      // Asked only when leaving the default. From default BTC to ETH it appears; from ETH back to
      // BTC the pick is saved directly. If either modal rejects, the await throws and the save is
      // not reached.
      if (ticker === defaultTicker) await modalPresent(EarnRewardCurrencyConfirmModal);
      await earnRewardCurrencySave(investment.planId, reward, pick);
    },
    { whereToLook: t('earn.whereToLook') },
  );

  return (
    <>
      <TickerIcon size={20} ticker={ticker} />
      <Row.Text testID="Earn/RewardCurrency/Ticker">{ticker}</Row.Text>
      {isEditable && (
        <ButtonSimple
          Button={ButtonPlainLink}
          disabled={change.isPending}
          onPress={() => change.run()}
          size="s"
          testID="Earn/RewardCurrency/Change"
          text={t('earn.rewardCurrency.change')}
        />
      )}
    </>
  );
}

/** In which currency a running plan pays its interest, and the way to another. */
export function EarnRewardCurrencyRow({ investment }: Props) {
  const { data: settings, isError, refetch } = useQuery(earnRewardCurrencySettingsQuery());
  // Also runs before the settings arrive, so the function must accept undefined. Its result is
  // used only once they exist. Settings already loaded outweigh a later error: Choice stays, and
  // the retry button appears only when there is nothing to show.
  const reward = earnRewardCurrencyForPlan(settings, investment.planId, investment.ticker);
  return (
    <Row>
      <Row.Item position="start">
        <Row.Title>{t('earn.rewardCurrency.title')}</Row.Title>
        <ButtonInfo
          Button={ButtonPlainSecondary}
          hitSlop={SPACE.m}
          onPress={() => void modalPresent(EarnRewardCurrencyInfoModal)}
          size="xs"
          testID="Earn/RewardCurrency/Info"
        />
      </Row.Item>
      <Row.Item position="end">
        {settings && <Choice investment={investment} reward={reward} />}
        {!settings && !isError && <Loader size={16} />}
        {!settings && isError && (
          <ButtonRetry Button={ButtonPlainLink} onPress={() => refetch()} size="s" />
        )}
      </Row.Item>
    </Row>
  );
}

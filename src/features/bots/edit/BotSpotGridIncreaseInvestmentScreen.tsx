import { BotType } from '#/shared/api/core/enums/botEnums';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useFormFollow, useZodForm } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { botSpotGridDetailsQuery } from '../core/api/botDetails';
import { botSpotGridIncreaseMutation } from '../core/api/botSpotGrid';
import type { BotSpotGridDetails } from '../core/bot';
import { BotChangeGate } from '../form/BotFormGate';
import { type BotFormValues, reinvestOf, reinvestValues } from '../form/botForm';
import { BotAmountInput } from '../form/botFormInputs';
import { BotReinvestSetting } from '../form/botReinvest';
import { botAmountFormat } from '../utils/botFormat';
import { BotFundingFrame, increaseReport } from './BotFundingFrame';
import { botEditValues, botNow, botSpotGridIncreaseInvestmentSchema } from './botEdit';

function GridIncrease({ bot }: { bot: BotSpotGridDetails }) {
  const { t } = useTranslation();
  const { id, minInvestAmount, moneyTicker: ticker } = bot;
  const opened = reinvestValues(bot.reinvest);
  const editor = useZodForm(botSpotGridIncreaseInvestmentSchema, {
    defaultValues: { amount: '', minInvestAmount, ticker, ...opened },
  });
  useFormFollow(editor.form, opened);
  const handleDeposit = async ({ amount = '', ...typed }: BotFormValues) => {
    const { reinvest } = await botNow(botSpotGridDetailsQuery({ id }));
    const values = botEditValues(typed, opened, reinvestValues(reinvest));
    const request = { amount, id, reinvest: reinvestOf(values) };
    await increaseReport(bot, amount, mutationExecute(botSpotGridIncreaseMutation(), request));
  };
  return (
    <BotFundingFrame
      bot={bot}
      buttonText={t('bots.increaseInvestment.button')}
      editor={editor}
      onSubmit={handleDeposit}
      text={t('bots.increaseInvestment.grid')}
    >
      <BotAmountInput
        form={editor.form}
        label={t('bots.increaseInvestment.amount')}
        placeholder={t('bots.create.spotGrid.ai.min', {
          value: botAmountFormat(minInvestAmount, ticker),
        })}
        ticker={ticker}
      />
      <BotReinvestSetting form={editor.form} type={BotType.SpotGrid} />
    </BotFundingFrame>
  );
}

export function BotSpotGridIncreaseInvestmentScreen() {
  const { id } = useRoute<'BotSpotGridIncreaseInvestment'>().params;
  return (
    <BotChangeGate key={id} query={botSpotGridDetailsQuery({ id })}>
      {(bot) => <GridIncrease bot={bot} />}
    </BotChangeGate>
  );
}

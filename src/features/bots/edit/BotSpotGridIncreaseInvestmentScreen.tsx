/*
 * Adds money to a running spot grid bot and lets its reinvest setting be changed in the same
 * request. The form is built from the loaded bot record together with a way to read that record
 * again, and the schema checks the amount against the minimum and the balance. Submitting splits
 * the amount from the reinvest fields and hands the running mutation to the shared report. The
 * gate supplies the bot, so the form mounts with a record.
 */
import { BotType } from '#/shared/api/core/enums/botEnums';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { recordRead } from '#/shared/api/core/query/recordRead';
import { useZodForm } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { botSpotGridDetailsQuery } from '../core/api/botDetails';
import { botSpotGridIncreaseMutation } from '../core/api/botSpotGrid';
import type { BotSpotGridDetails } from '../core/bot';
import { BotChangeGate } from '../form/BotFormGate';
import { type BotFormValues, REINVEST_FIELDS, reinvestOf, reinvestValues } from '../form/botForm';
import { BotAmountInput } from '../form/botFormInputs';
import { BotReinvestSetting } from '../form/botReinvest';
import { botAmountFormat } from '../utils/botFormat';
import { BotFundingFrame, increaseReport } from './BotFundingFrame';
import { botSpotGridIncreaseInvestmentSchema } from './botEdit';

/**
 * Holds the form for one loaded bot; the frame around it supplies heading, button and submit
 * handling.
 */
function GridIncrease({ bot }: { bot: BotSpotGridDetails }) {
  const { id, minInvestAmount, moneyTicker: ticker } = bot;
  const editor = useZodForm(botSpotGridIncreaseInvestmentSchema, {
    edits: {
      record: bot,
      read: recordRead(botSpotGridDetailsQuery({ id })),
      // Maps the record it is given, not the bot of the current render. The minimum and the ticker
      // have no input of their own: they travel as form values because the schema sees nothing but
      // those values.
      values: (now) => ({
        amount: '',
        minInvestAmount: now.minInvestAmount,
        ticker,
        ...reinvestValues(now.reinvest),
      }),
      setting: REINVEST_FIELDS,
    },
  });
  // Taking the amount out first leaves the remaining fields for reinvestOf. The report's promise
  // is returned, so the submit lasts as long as the request.
  const handleDeposit = ({ amount = '', ...values }: BotFormValues) => {
    const request = { amount, id, reinvest: reinvestOf(values) };
    return increaseReport(bot, amount, mutationExecute(botSpotGridIncreaseMutation(), request));
  };
  // The placeholder names the bot's own minimum and is dropped when there is none. The schema
  // still applies a minimum then, as it falls back to SPOT_GRID_MIN_INVEST_AMOUNT.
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
        placeholder={
          minInvestAmount &&
          t('bots.create.spotGrid.ai.min', { value: botAmountFormat(minInvestAmount, ticker) })
        }
        ticker={ticker}
      />
      <BotReinvestSetting form={editor.form} type={BotType.SpotGrid} />
    </BotFundingFrame>
  );
}

/**
 * A different id remounts the gate, and with it the form, so an amount typed for one bot cannot
 * appear under another.
 */
export function BotSpotGridIncreaseInvestmentScreen() {
  const { id } = useRoute<'BotSpotGridIncreaseInvestment'>().params;
  return (
    <BotChangeGate key={id} query={botSpotGridDetailsQuery({ id })}>
      {(bot) => <GridIncrease bot={bot} />}
    </BotChangeGate>
  );
}

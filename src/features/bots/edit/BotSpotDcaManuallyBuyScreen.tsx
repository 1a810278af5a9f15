/*
 * Buys more of a spot DCA bot's coin by hand for an amount in its money currency. The gate loads
 * the bot, the form validates the amount against botManuallyBuySpotDcaSchema, and the shared
 * funding frame submits it. A success toast follows once the mutation has resolved.
 */
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { Row, RowSimple, toastSuccessShow, useZodForm } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { botSpotDcaDetailsQuery } from '../core/api/botDetails';
import { botSpotDcaManualBuyMutation } from '../core/api/botSpotDca';
import type { BotSpotDcaDetails } from '../core/bot';
import { BotChangeGate } from '../form/BotFormGate';
import type { BotFormValues } from '../form/botForm';
import { BotAmountInput } from '../form/botFormInputs';
import { botAmountFormat } from '../utils/botFormat';
import { BotFundingFrame } from './BotFundingFrame';
import { botManuallyBuySpotDcaSchema } from './botEdit';

/**
 * Reports success itself instead of going through increaseReport, so the increase-investment
 * capture is not involved in a manual buy.
 */
function ManualBuy({ bot }: { bot: BotSpotDcaDetails }) {
  const { averagePrice, id, moneyTicker, stockTicker } = bot;
  const editor = useZodForm(botManuallyBuySpotDcaSchema, { defaultValues: { amount: '' } });
  // The default satisfies the optional type of the form value; an empty amount has already been
  // stopped by the schema's positive check.
  const buy = async ({ amount = '' }: BotFormValues) => {
    // Awaited before the toast: if the request fails, the error leaves through the returned
    // promise to the frame's submit handling and no success is shown.
    await mutationExecute(botSpotDcaManualBuyMutation(), { amount, id });
    toastSuccessShow(t('bots.manuallyBuy.done', { ticker: stockTicker }));
  };
  // The average price is a reference line below the input, and is left out when the bot has none.
  return (
    <BotFundingFrame
      bot={bot}
      buttonText={t('bots.manuallyBuy.button', { ticker: stockTicker })}
      editor={editor}
      onSubmit={buy}
      text={t('bots.manuallyBuy.text')}
    >
      <BotAmountInput
        form={editor.form}
        label={t('bots.manuallyBuy.amount')}
        ticker={moneyTicker}
      />
      {averagePrice && (
        <Row.Container>
          <RowSimple
            text={botAmountFormat(averagePrice, moneyTicker)}
            title={t('bots.manuallyBuy.averagePrice')}
          />
        </Row.Container>
      )}
    </BotFundingFrame>
  );
}

/**
 * The key ties the form's state to one bot id; a new id mounts a fresh form with an empty amount.
 */
export function BotSpotDcaManuallyBuyScreen() {
  const { id } = useRoute<'BotSpotDcaManuallyBuy'>().params;
  return (
    <BotChangeGate key={id} query={botSpotDcaDetailsQuery({ id })}>
      {(bot) => <ManualBuy bot={bot} />}
    </BotChangeGate>
  );
}

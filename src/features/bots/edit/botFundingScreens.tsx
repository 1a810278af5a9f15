// The three screens that give a running bot more money.

import type { ReactNode } from 'react';
import { useWatch } from 'react-hook-form';
import { View } from 'react-native';
import { BotType } from '#/shared/api/core/enums/botEnums';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  ButtonRetry,
  ModalClosedError,
  Row,
  RowSimple,
  Screen,
  SPACE,
  Styles,
  Text,
  toastSuccessShow,
  useZodForm,
} from '#/shared/designSystem';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { botSpotDcaDetailsQuery, botSpotGridDetailsQuery } from '../core/api/botDetails';
import {
  botSpotDcaIncreaseMutation,
  botSpotDcaInvestmentMutation,
  botSpotDcaManualBuyMutation,
} from '../core/api/botSpotDca';
import { botSpotGridIncreaseMutation } from '../core/api/botSpotGrid';
import type { BotDetails, BotSpotDcaDetails, BotSpotGridDetails } from '../core/bot';
import { BotChangeGate } from '../form/BotFormGate';
import { BotSpotDcaInvestment } from '../form/BotSpotDcaInvestment';
import {
  type BotFormValues,
  decimalOf,
  filled,
  isPositive,
  reinvestOf,
  reinvestValues,
} from '../form/botForm';
import { botFormAction, botOutcomeToast } from '../form/botFormAction';
import {
  BotAmountInput,
  BotAvailable,
  BotFormInput,
  BotFormRow,
  BotFormSubmit,
} from '../form/botFormInputs';
import { BotReinvestSetting } from '../form/botReinvest';
import { useBotPreview } from '../form/useBotPreview';
import { botCaptureIncreaseConfirm, botCaptureOutcome } from '../utils/analytics/botCapture';
import { botAmountFormat } from '../utils/botFormat';
import { BotFormHeading } from './BotFormHeading';
import {
  botManuallyBuySpotDcaSchema,
  botSpotDcaIncreaseInvestmentSchema,
  botSpotDcaIncreaseParams,
  botSpotGridIncreaseInvestmentSchema,
} from './botEdit';

/**
 * The editor is typed by the form values alone, so it fits forms started from default values.
 */
type FrameProps = {
  bot: BotDetails;
  buttonText: string;
  children: ReactNode;
  disabled?: boolean;
  editor: ReturnType<typeof useZodForm<BotFormValues>>;
  onSubmit: (values: BotFormValues) => Promise<unknown>;
  text: string;
};

/**
 * The common shell of the three forms below. It gets the finished editor and a submit function,
 * and wires both to one button; validation runs in handleSubmit before onSubmit sees the values.
 */
function Frame({ bot, buttonText, children, disabled, editor, onSubmit, text }: FrameProps) {
  const { t } = useTranslation();
  const { goBack } = useNavigation();
  // Built on each render from the current goBack and translation, then passed as the third
  // argument of handleSubmit.
  const action = botFormAction(goBack, t('bots.increaseInvestment.whereToLook'));
  return (
    <Screen testID={useRoute().name}>
      <Screen.Content contentContainerStyle={styles.content}>
        <BotFormHeading bot={bot} />
        <Text>{text}</Text>
        <View>{children}</View>
      </Screen.Content>
      <BotFormSubmit
        disabled={disabled}
        form={editor.form}
        onPress={editor.handleSubmit(onSubmit, undefined, action)}
        text={buttonText}
      />
    </Screen>
  );
}

/**
 * Expects a mutation that has already been started and wraps it twice, capture inside and toast
 * outside. The capture callback adds the error it receives to the bot's identifying props, so one
 * event shape serves whatever the outcome.
 */
function increaseReport(bot: BotDetails, amount: string, request: Promise<unknown>) {
  const props = { amount, assets: bot.market, botId: bot.id, botType: bot.type };
  return botOutcomeToast(
    botCaptureOutcome(request, (error) => botCaptureIncreaseConfirm({ ...props, error })),
    t('bots.increaseInvestment.done'),
  );
}

/**
 * The deposit form of a grid bot, where the amount is typed directly and no estimate is needed
 * before sending.
 */
function GridIncrease({ bot }: { bot: BotSpotGridDetails }) {
  const { t } = useTranslation();
  const { id, minInvestAmount, moneyTicker: ticker } = bot;
  // Minimum and ticker are put among the values without having inputs, because the schema compares
  // the amount with them and has no access to the bot.
  const editor = useZodForm(botSpotGridIncreaseInvestmentSchema, {
    defaultValues: { amount: '', minInvestAmount, ticker, ...reinvestValues(bot.reinvest) },
  });
  // The amount is sent on its own and reported as the invested sum; whatever else the form holds
  // goes to reinvestOf, which picks the setting.
  const handleDeposit = ({ amount = '', ...values }: BotFormValues) => {
    const request = { amount, id, reinvest: reinvestOf(values) };
    return increaseReport(bot, amount, mutationExecute(botSpotGridIncreaseMutation(), request));
  };
  return (
    <Frame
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
    </Frame>
  );
}

/**
 * Both values are unformatted number strings. They are added before formatting, so neither may
 * already carry its suffix.
 */
type IncreaseRowProps = {
  currentValue: string;
  label: string;
  /** What is added. */
  newValue: string | undefined;
  suffix: string;
  suffixGap?: boolean;
};

/**
 * Previews one parameter after the increase. From 1.5 with 0.5 typed and the suffix x without a
 * gap, it shows 1.5x struck through, then an arrow and 2x. With nothing positive typed, a single
 * figure remains.
 */
function BotSpotDcaIncreaseRow(props: IncreaseRowProps) {
  const { currentValue, label, newValue, suffix, suffixGap = true } = props;
  // Shared by the old and the new figure, so both get the same unit and spacing.
  const format = (value: string) => `${formatNumber(value)}${suffixGap ? ' ' : ''}${suffix}`;
  return (
    <Row>
      <View style={styles.change}>
        <Row.Title>{label}</Row.Title>
        <Text>
          {isPositive(newValue) && (
            <>
              <Text style={styles.before}>{format(currentValue)}</Text>
              {' → '}
            </>
          )}
          <Text color="textHead">{format(decimalOf(newValue).plus(currentValue).toFixed())}</Text>
        </Text>
      </View>
    </Row>
  );
}

/**
 * Serves as the preview's field list, the basis for comparing requests and the order of the
 * inputs. initialOrder must remain first for the slice below.
 */
const ADDITIONS = ['initialOrder', 'safetyOrder', 'amountMultiplier'] as const;

/**
 * The form asks for additions, yet the money the bot takes is computed by the estimate. That
 * figure therefore governs the whole form: the button, the submit handler and the reported amount
 * all rest on it.
 */
function DcaIncrease({ bot }: { bot: BotSpotDcaDetails }) {
  const { t } = useTranslation();
  const { id, moneyTicker, parameters } = bot;
  const editor = useZodForm(botSpotDcaIncreaseInvestmentSchema, {
    defaultValues: { amountMultiplier: '', initialOrder: '', safetyOrder: '' },
  });
  const { form } = editor;
  const values = useWatch({ control: form.control });
  // Hands over a request builder and a sender; what comes back includes the request last asked
  // about, its answer, a flag for a missing answer and a way to ask again.
  const estimate = useBotPreview({
    fields: ADDITIONS,
    form,
    requestMake: (typed) => botSpotDcaIncreaseParams(id, typed),
    send: (request) => mutationExecute(botSpotDcaInvestmentMutation(), request),
  });
  // Tells whether the estimate was made for exactly these strings. After a change from 5 to 50 it
  // is false until the estimate's request holds 50 as well.
  const isAbout = (typed: BotFormValues) =>
    ADDITIONS.every((name) => estimate.request?.[name] === typed[name]);
  // Drops an outdated answer instead of showing it beside newer values, which also disables the
  // button in the meantime.
  const investment = isAbout(values) ? estimate.answer?.investment : undefined;
  // With a maximum of 0 just the initial order is offered; inputs and preview rows both follow
  // this list, so they stay in step.
  const names = parameters.maxSafetyOrders > 0 ? ADDITIONS : ADDITIONS.slice(0, 1);
  const unitOf = (name: string) => (name === 'amountMultiplier' ? 'x' : moneyTicker);

  // Checks the submitted values again, because the disabled button reflects the watched values of
  // a render and not the ones handed over here. Throwing ends the submit before a request exists.
  const handleInvestment = async (typed: BotFormValues) => {
    // No money leaves before its amount has been shown.
    if (!investment || !isAbout(typed)) throw new ModalClosedError();
    // Built from the request that was estimated rather than from the typed values, so what is sent
    // is what the shown cost was computed for. The id is set last and so survives the filtering.
    const request = { ...filled({ ...estimate.request }), id };
    await increaseReport(bot, investment, mutationExecute(botSpotDcaIncreaseMutation(), request));
  };

  // Inputs, resulting parameters and cost follow each other. An unanswered estimate adds an error
  // text with a retry, which matters here because the button stays disabled without a cost.
  return (
    <Frame
      bot={bot}
      buttonText={t('bots.increaseInvestment.button')}
      disabled={!investment}
      editor={editor}
      onSubmit={handleInvestment}
      text={t('bots.increaseInvestment.dca')}
    >
      {names.map((name) => (
        <BotFormRow key={name}>
          <BotFormInput
            form={form}
            label={t(`bots.increaseInvestment.${name}`)}
            name={name}
            unit={unitOf(name)}
          />
        </BotFormRow>
      ))}
      <Row.Container>
        {names.map((name) => (
          <BotSpotDcaIncreaseRow
            currentValue={parameters[name]}
            key={name}
            label={t(`bots.create.field.${name}`)}
            newValue={values[name]}
            suffix={unitOf(name)}
            suffixGap={name !== 'amountMultiplier'}
          />
        ))}
      </Row.Container>
      <View style={styles.cost}>
        <BotSpotDcaInvestment amount={investment} moneyTicker={moneyTicker} />
        <BotAvailable amountGet={() => investment} ticker={moneyTicker} />
        {estimate.isUnanswered && (
          <>
            <Text color="conditionError">{t('bots.increaseInvestment.estimateFailed')}</Text>
            <ButtonRetry onPress={estimate.refresh} />
          </>
        )}
      </View>
    </Frame>
  );
}

/**
 * Places a one-off buy with the bot's money currency; the coin's ticker appears in the button and
 * the success text.
 */
function ManualBuy({ bot }: { bot: BotSpotDcaDetails }) {
  const { t } = useTranslation();
  const { averagePrice, id, moneyTicker, stockTicker } = bot;
  const editor = useZodForm(botManuallyBuySpotDcaSchema, { defaultValues: { amount: '' } });
  // Success is announced after the mutation resolves. A failure skips the toast and rejects the
  // promise that the frame's submit is waiting for.
  const buy = async ({ amount = '' }: BotFormValues) => {
    await mutationExecute(botSpotDcaManualBuyMutation(), { amount, id });
    toastSuccessShow(t('bots.manuallyBuy.done', { ticker: stockTicker }));
  };
  // An average price that is missing or empty leaves out the whole container, not just its text.
  return (
    <Frame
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
    </Frame>
  );
}

/**
 * The form reads its starting values from the bot, so it is rendered inside the gate's callback,
 * where a bot is at hand. The key restarts everything for another id.
 */
export function BotSpotGridIncreaseInvestmentScreen() {
  const { id } = useRoute<'BotSpotGridIncreaseInvestment'>().params;
  return (
    <BotChangeGate key={id} query={botSpotGridDetailsQuery({ id })}>
      {(bot) => <GridIncrease bot={bot} />}
    </BotChangeGate>
  );
}

/**
 * Remounting by id also discards the preview state, so an estimate for one bot is not compared
 * with another's fields.
 */
export function BotSpotDcaIncreaseInvestmentScreen() {
  const { id } = useRoute<'BotSpotDcaIncreaseInvestment'>().params;
  return (
    <BotChangeGate key={id} query={botSpotDcaDetailsQuery({ id })}>
      {(bot) => <DcaIncrease bot={bot} />}
    </BotChangeGate>
  );
}

/**
 * Uses the same details query as the DCA increase screen, and the key likewise clears the typed
 * amount when the id changes.
 */
export function BotSpotDcaManuallyBuyScreen() {
  const { id } = useRoute<'BotSpotDcaManuallyBuy'>().params;
  return (
    <BotChangeGate key={id} query={botSpotDcaDetailsQuery({ id })}>
      {(bot) => <ManualBuy bot={bot} />}
    </BotChangeGate>
  );
}

const styles = Styles.create({
  before: { textDecorationLine: 'line-through' },
  change: { gap: SPACE.xxs },
  content: { gap: SPACE.m },
  cost: { alignItems: 'flex-start', gap: SPACE.xs, marginTop: SPACE.l },
});

/*
 * Lets the user add to a spot DCA bot's initial order, safety order and amount multiplier, with an
 * estimate of what the additions cost. Typed values flow through botSpotDcaIncreaseParams into the
 * preview, and its answer is shown only while it belongs to the values now in the form. On submit,
 * a cost that has stayed on screen long enough leads straight to the request; otherwise a fresh
 * estimate is fetched and put in a modal first. The gate loads the bot before the form mounts.
 */
import type { ComponentProps } from 'react';
import { useWatch } from 'react-hook-form';
import { View } from 'react-native';
import { actionStep } from '#/shared/action/actionStep';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  AlertWarning,
  ButtonRetry,
  ModalClosedError,
  ModalConfirm,
  type ModalProps,
  modalPresent,
  Row,
  SPACE,
  Styles,
  Text,
  TextFormer,
  useDebouncedValue,
  useZodForm,
} from '#/shared/designSystem';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { botSpotDcaDetailsQuery } from '../core/api/botDetails';
import { botSpotDcaIncreaseMutation, botSpotDcaInvestmentMutation } from '../core/api/botSpotDca';
import type { BotSpotDcaDetails } from '../core/bot';
import { BotChangeGate } from '../form/BotFormGate';
import { BotSpotDcaInvestment } from '../form/BotSpotDcaInvestment';
import { type BotFormValues, decimalOf, filled, isPositive } from '../form/botForm';
import { BotAvailable, BotBalanceGap, BotFormInput, BotFormRow } from '../form/botFormInputs';
import { useBotPreview } from '../form/useBotPreview';
import { BotFundingFrame, increaseReport } from './BotFundingFrame';
import { botSpotDcaIncreaseInvestmentSchema, botSpotDcaIncreaseParams } from './botEdit';

/**
 * The strings are raw values without a unit; formatting and suffix are applied by the row.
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
 * Shows what a parameter will become. With 20 now, 5 typed and the suffix USDT it reads "20 USDT →
 * 25 USDT"; without a positive addition the part before the arrow is left out.
 */
function BotSpotDcaIncreaseRow(props: IncreaseRowProps) {
  const { currentValue, label, newValue, suffix, suffixGap = true } = props;
  // The gap separates a ticker from its number, while the multiplier goes without it: "20 USDT"
  // but "1.5x".
  const format = (value: string) => `${formatNumber(value)}${suffixGap ? ' ' : ''}${suffix}`;
  return (
    <Row>
      <View style={styles.change}>
        <Row.Title>{label}</Row.Title>
        <Text>
          {isPositive(newValue) && (
            <>
              <TextFormer>{format(currentValue)}</TextFormer>
              {' → '}
            </>
          )}
          <Text color="textHead">{format(decimalOf(newValue).plus(currentValue).toFixed())}</Text>
        </Text>
      </View>
    </Row>
  );
}

/** Tells whoever presses at once what the bot takes, which isn't what was typed. */
function DcaIncreaseModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<ComponentProps<typeof BotSpotDcaInvestment>>) {
  // Closing rejects and confirming resolves without a value, so the awaiting submit learns nothing
  // but whether it may go on.
  return (
    <ModalConfirm
      confirmText={t('bots.increaseInvestment.button')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="BotDcaIncreaseModal"
      title={t('bots.increaseInvestment.title')}
    >
      <BotSpotDcaInvestment {...payload} />
    </ModalConfirm>
  );
}

/** Milliseconds in which a cost can be read. */
const COST_READ = 500;

/**
 * The order matters: initialOrder has to stay first, because a bot without safety orders takes
 * just the first entry.
 */
const ADDITIONS = ['initialOrder', 'safetyOrder', 'amountMultiplier'] as const;

/**
 * Keeps three views of the cost: what the estimate answered, what fits the current values, and
 * what has been readable for a while. The submit handler compares them to decide whether the modal
 * is needed.
 */
function DcaIncrease({ bot }: { bot: BotSpotDcaDetails }) {
  const { id, moneyTicker, parameters } = bot;
  const editor = useZodForm(botSpotDcaIncreaseInvestmentSchema, {
    defaultValues: { amountMultiplier: '', initialOrder: '', safetyOrder: '' },
  });
  const { form } = editor;
  const values = useWatch({ control: form.control });
  const estimate = useBotPreview({
    fields: ADDITIONS,
    form,
    // Yields undefined while none of the three fields is positive, so there is no request to
    // estimate then.
    requestMake: (typed) => botSpotDcaIncreaseParams(id, typed),
    send: (request) => mutationExecute(botSpotDcaInvestmentMutation(), request),
  });
  // An answer counts only when its request holds exactly the typed strings. If 5 was estimated and
  // the field now says 50, the result is undefined rather than the cost of 5. The comparison is
  // textual, so "5" and "5.0" differ too.
  const costOf = (typed: BotFormValues) =>
    ADDITIONS.every((name) => estimate.request?.[name] === typed[name])
      ? estimate.answer?.investment
      : undefined;
  const investment = costOf(values);
  // Lags behind the shown cost by COST_READ, so equality of the two means that the figure has
  // stood unchanged for that time.
  const investmentRead = useDebouncedValue(investment, COST_READ);
  // Without safety orders there is nothing for the other two fields to enlarge. They stay in the
  // form as empty strings.
  const names = parameters.maxSafetyOrders > 0 ? ADDITIONS : ADDITIONS.slice(0, 1);
  const filledCount = bot.filledSafetyOrders ?? 0;
  // The first condition keeps a bot with no safety orders out: 0 of 0 is not "all filled", whereas
  // 7 of 7 is.
  const isAllFilled = filledCount > 0 && filledCount >= parameters.maxSafetyOrders;
  const unitOf = (name: string) => (name === 'amountMultiplier' ? 'x' : moneyTicker);

  // Runs in three steps whose order matters: settle the amount, have it confirmed if it was not
  // readable, then send. A failed estimate or a rejected modal throws before the mutation is
  // started.
  const handleInvestment = async (typed: BotFormValues) => {
    const additions = botSpotDcaIncreaseParams(id, typed);
    if (!additions) throw new ModalClosedError();
    let amount = costOf(typed);
    // Covers both a missing cost and one that has just changed. If 50 appeared a moment ago and
    // the debounced value is still 40, the press goes through the modal.
    if (!amount || amount !== investmentRead) {
      // Asks about the submitted additions themselves, so the modal and the later report use the
      // amount from this answer, not an earlier one.
      amount = (await actionStep(estimate.ask(additions))).investment;
      await modalPresent(DcaIncreaseModal, { amount, moneyTicker });
    }
    // The id follows the spread, so the request names this bot whatever filled leaves of the
    // additions.
    const request = { ...filled(additions), id };
    await increaseReport(bot, amount, mutationExecute(botSpotDcaIncreaseMutation(), request));
  };

  // The button needs a positive addition but no estimate, since the handler obtains one itself
  // when it is absent.
  return (
    <BotFundingFrame
      bot={bot}
      buttonText={t('bots.increaseInvestment.button')}
      disabled={!botSpotDcaIncreaseParams(id, values)}
      editor={editor}
      onSubmit={handleInvestment}
      text={t('bots.increaseInvestment.dca')}
    >
      {isAllFilled && (
        <AlertWarning style={styles.alert}>
          <AlertWarning.Text>{t('bots.increaseInvestment.allFilled')}</AlertWarning.Text>
        </AlertWarning>
      )}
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
        <BotBalanceGap amount={investment} form={form} ticker={moneyTicker} />
        {estimate.isUnanswered && (
          <>
            <Text color="conditionError">{t('bots.increaseInvestment.estimateFailed')}</Text>
            <ButtonRetry onPress={estimate.refresh} />
          </>
        )}
      </View>
    </BotFundingFrame>
  );
}

/**
 * Keying the gate by id remounts it for another bot, so typed additions do not carry over.
 */
export function BotSpotDcaIncreaseInvestmentScreen() {
  const { id } = useRoute<'BotSpotDcaIncreaseInvestment'>().params;
  return (
    <BotChangeGate key={id} query={botSpotDcaDetailsQuery({ id })}>
      {(bot) => <DcaIncrease bot={bot} />}
    </BotChangeGate>
  );
}

const styles = Styles.create({
  alert: { marginBottom: SPACE.l },
  change: { gap: SPACE.xxs },
  cost: { alignItems: 'flex-start', gap: SPACE.xs, marginTop: SPACE.l },
});

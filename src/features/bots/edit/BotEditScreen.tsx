/*
 * Edits the settings of an existing bot. The screen takes id and type from the route, waits for
 * the gate to supply the bot and its market, and picks the content for a grid or a DCA bot. Each
 * content sets up its form, gets a preview for the form's values and turns the answer into order
 * lines for the chart. Both hand these to one shared frame, which draws the page and owns the
 * submit; on save it calls back into the content's `onConfirm`, which sends the change.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeChartOrderLine } from '#/features/trade/core/chart/bridge/TradeChartOrderLine';
import { BotType } from '#/shared/api/core/enums/botEnums';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { recordRead } from '#/shared/api/core/query/recordRead';
import {
  ModalConfirm,
  type ModalProps,
  modalPresent,
  ResultWarning,
  Screen,
  SPACE,
  toastSuccessShow,
  useTheme,
  useZodForm,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { BotPreviewChart } from '../chart/BotPreviewChart';
import {
  botDetailsQuery,
  botSpotDcaDetailsQuery,
  botSpotGridDetailsQuery,
} from '../core/api/botDetails';
import { botSpotDcaEditMutation, botSpotDcaPreviewMutation } from '../core/api/botSpotDca';
import { botSpotGridEditMutation, botSpotGridPreviewMutation } from '../core/api/botSpotGrid';
import type { BotDetails, BotSpotDcaDetails, BotSpotGridDetails } from '../core/bot';
import { BotChangeGate } from '../form/BotFormGate';
import {
  type BotFormValues,
  botSpotDcaDefaultValues,
  botSpotDcaParamsFromForm,
  botSpotGridDefaultValues,
  REINVEST_FIELDS,
} from '../form/botForm';
import { botEditAction } from '../form/botFormAction';
import { BotFormSubmit } from '../form/botFormInputs';
import { BotDcaInputs, BotGridGuardInputs, BotGridRangeInputs } from '../form/botKindInputs';
import {
  botSpotDcaPreviewToOrders,
  botSpotGridPreviewToOrders,
  getBotSpotDcaOrderTranslations,
  getBotSpotGridOrderTranslations,
} from '../form/botPreviewLines';
import { BotReinvestSetting } from '../form/botReinvest';
import { useBotPreview } from '../form/useBotPreview';
import { BotFormHeading } from './BotFormHeading';
import {
  botEditSpotDcaSchema,
  botEditSpotGridSchema,
  botSpotDcaEditParams,
  botSpotGridEditParams,
  botSpotGridParamsFromForm,
  botSpotGridShouldWarnAboutReset,
} from './botEdit';

/**
 * Generic, so that each content sees the parameters of its own kind of bot and needs no further
 * checks of `type`.
 */
type ContentProps<Bot> = { bot: Bot; market: MarketMeta };

type FrameProps<Bot> = ContentProps<Bot> & {
  children: ReactNode;
  /**
   * Derived from `useZodForm` itself, so the frame follows any change in what that hook returns.
   * The last type argument is the record that `handleSubmit` passes along with the values.
   */
  editor: ReturnType<typeof useZodForm<BotFormValues, BotFormValues, Bot>>;
  /**
   * Has to return a promise that settles when the change is done, as the frame waits for it before
   * it reports success.
   */
  onConfirm: (values: BotFormValues, now: Bot) => Promise<unknown>;
  orders: TradeChartOrderLine[];
};

function BotEditFrame<Bot extends BotDetails>({
  bot,
  children,
  editor,
  market,
  onConfirm,
  orders,
}: FrameProps<Bot>) {
  const navigation = useNavigation();
  const { id, type } = bot;
  // The toast hangs on the promise of `onConfirm`, so a rejection skips it and goes on to
  // `handleSubmit`. The third argument carries the way back to the bot's details; `popTo` returns
  // to that screen if it is already in the stack, instead of putting a second one on top.
  const submit = editor.handleSubmit(
    (values, now) => onConfirm(values, now).then(() => toastSuccessShow(t('bots.edit.done'))),
    undefined,
    botEditAction(() => navigation.popTo('BotDetails', { id, type }), t('bots.edit.whereToLook')),
  );
  return (
    <Screen testID="BotEdit">
      <Screen.Content contentContainerStyle={{ gap: SPACE.m }}>
        <BotFormHeading bot={bot} />
        <BotPreviewChart market={market} orders={orders} />
        <View>
          {children}
          <BotReinvestSetting form={editor.form} type={type} />
        </View>
      </Screen.Content>
      <BotFormSubmit form={editor.form} onPress={submit} text={t('global.action.save')} />
    </Screen>
  );
}

/**
 * Confirming resolves the modal and closing rejects it, so code that awaits it goes on only after
 * a confirmation. The arrow around `onResolve` keeps the arguments of the press from becoming the
 * result.
 */
function BotEditSpotGridResetWarningModal({ onReject, onResolve }: ModalProps) {
  return (
    <ModalConfirm
      confirmText={t('bots.edit.spotGrid.resetWarning.confirm')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="BotEditSpotGridResetWarningModal"
    >
      <ResultWarning size="xl">
        <ResultWarning.Icon />
        <ResultWarning.Title>{t('bots.edit.spotGrid.resetWarning.title')}</ResultWarning.Title>
        <ResultWarning.Text>{t('bots.edit.spotGrid.resetWarning.description')}</ResultWarning.Text>
      </ResultWarning>
    </ModalConfirm>
  );
}

function BotEditSpotGridScreenContent({ bot, market }: ContentProps<BotSpotGridDetails>) {
  const theme = useTheme();
  // `edits` ties the form to a saved bot: the record to start from, a way to read that same bot's
  // details, and the function that turns a record into form values. Schema, query and default
  // values must all belong to the same kind of bot.
  const editor = useZodForm(botEditSpotGridSchema, {
    edits: {
      record: bot,
      read: recordRead(botSpotGridDetailsQuery(bot)),
      values: botSpotGridDefaultValues,
      setting: REINVEST_FIELDS,
    },
  });
  const { form } = editor;
  // Until there is an answer the empty object takes its place, so the lines below can be worked
  // out from the first render on.
  const { answer = {} } = useBotPreview({
    fields: ['minPrice', 'maxPrice', 'ordersQuantity', 'stopLoss', 'takeProfit'],
    form,
    requestMake: botSpotGridParamsFromForm,
    // The id goes in after the spread, so the preview is asked for this very bot and no id from
    // the request can replace it.
    send: (request) => mutationExecute(botSpotGridPreviewMutation(), { ...request, id: bot.id }),
  });
  // Compares the new values with `now`, the record given at submit, and not with the `bot` of this
  // render. If a warning is due, the change is sent only once the modal has resolved; a rejection
  // leaves this function before the mutation is reached.
  const handleConfirm = async (values: BotFormValues, now: BotSpotGridDetails) => {
    if (botSpotGridShouldWarnAboutReset(now.parameters, values)) {
      await modalPresent(BotEditSpotGridResetWarningModal);
    }
    await mutationExecute(botSpotGridEditMutation(), botSpotGridEditParams(bot.id, values));
  };
  // The labels are fetched while rendering, not once at module level, so they are translated anew
  // with each render.
  const labels = getBotSpotGridOrderTranslations();
  const orders = botSpotGridPreviewToOrders(answer, market.stockTicker, theme, labels);
  return (
    <BotEditFrame
      bot={bot}
      editor={editor}
      market={market}
      onConfirm={handleConfirm}
      orders={orders}
    >
      <BotGridRangeInputs form={form} market={market} />
      <BotGridGuardInputs form={form} market={market} />
    </BotEditFrame>
  );
}

/**
 * Runs the same course as the grid content, but its confirm step has no warning to wait for.
 */
function BotEditSpotDcaScreenContent({ bot, market }: ContentProps<BotSpotDcaDetails>) {
  const theme = useTheme();
  const editor = useZodForm(botEditSpotDcaSchema, {
    edits: {
      record: bot,
      read: recordRead(botSpotDcaDetailsQuery(bot)),
      values: botSpotDcaDefaultValues,
      setting: REINVEST_FIELDS,
    },
  });
  const { form } = editor;
  // Names the form fields that the preview is concerned with. Each of them has an input below, two
  // of them only for a bot with more than one step to its purchases, as `maxSafetyOrders` tells.
  const { answer = {} } = useBotPreview({
    fields: [
      'takeProfit',
      'priceSteps',
      'maxSafetyOrders',
      'orderMultiplier',
      'stopLoss',
      'stopExecution',
    ],
    form,
    requestMake: botSpotDcaParamsFromForm,
    send: (request) => mutationExecute(botSpotDcaPreviewMutation(), { ...request, id: bot.id }),
  });
  // Leaves out the second argument, since nothing is compared with the current record. The promise
  // is returned so that the frame's toast waits for the mutation.
  const handleConfirm = (values: BotFormValues) =>
    mutationExecute(botSpotDcaEditMutation(), botSpotDcaEditParams(bot.id, values));
  const labels = getBotSpotDcaOrderTranslations();
  const orders = botSpotDcaPreviewToOrders(answer, market.stockTicker, theme, labels);
  // The safety order inputs depend on the bot's saved parameters and not on the form. Typing 0
  // into `maxSafetyOrders` therefore does not make the field vanish under the user's hands, while
  // a bot saved with 0 is not offered these inputs.
  return (
    <BotEditFrame
      bot={bot}
      editor={editor}
      market={market}
      onConfirm={handleConfirm}
      orders={orders}
    >
      <BotDcaInputs form={form} market={market} names={['takeProfit', 'stopLoss']} />
      {bot.parameters.maxSafetyOrders > 0 && (
        <>
          <BotDcaInputs form={form} market={market} names={['priceSteps', 'orderMultiplier']} />
          <BotDcaInputs form={form} market={market} names={['maxSafetyOrders']} />
        </>
      )}
      <BotDcaInputs form={form} market={market} names={['stopExecution']} />
    </BotEditFrame>
  );
}

/** Changes a bot's settings; its market and its investment stay. */
export function BotEditScreen() {
  const { id, type } = useRoute<'BotEdit'>().params;
  // The title needs just the type from the route, so it is right before the bot has loaded.
  useNavigationOptions(useNavigation(), { headerTitle: t(`bots.create.screen.${type}.title`) });
  // The key remounts everything below when the id changes, so values typed for one bot cannot
  // carry over to the next. Checking `bot.type` narrows the bot to the details that each content
  // expects.
  return (
    <BotChangeGate key={id} query={botDetailsQuery({ id, type })}>
      {(bot, market) =>
        bot.type === BotType.SpotGrid ? (
          <BotEditSpotGridScreenContent bot={bot} market={market} />
        ) : (
          <BotEditSpotDcaScreenContent bot={bot} market={market} />
        )
      }
    </BotChangeGate>
  );
}

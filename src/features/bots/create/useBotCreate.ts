// The one way from an empty form to a running bot, for both kinds.
import { useEffect, useRef } from 'react';
import { useWatch } from 'react-hook-form';
import { marketListQuery } from '#/features/markets/core/market/api/marketListQuery';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketCacheGetMeta } from '#/features/markets/core/market/marketCache';
import { marketIntoCurrencyDelistMeta } from '#/features/markets/core/market/marketCurrencies';
import { useMarketMeta } from '#/features/markets/core/market/useMarketMeta';
import { actionStep } from '#/shared/action/actionStep';
import { BotCreationType, BotRiskLevel, BotStatus } from '#/shared/api/core/enums/botEnums';
import {
  apiErrorGetMessage,
  apiErrorHasField,
  apiErrorIsRefusal,
} from '#/shared/api/core/error/apiError';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { currencyDelistModalPresentIfNeeded } from '#/shared/currency/delist/currencyDelistModalPresent';
import {
  ModalClosedError,
  modalPresent,
  toastErrorShow,
  useTheme,
  useZodForm,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import type { BotProposal } from '../core/api/botCatalogue';
import { useBotDemoStore } from '../core/botDemoStore';
import { botCreateInitialMarket } from '../core/botMarket';
import { type BotFormValues, botFormSet, clearFormFields, reinvestValues } from '../form/botForm';
import { botFormAction, botOutcomeToast } from '../form/botFormAction';
import { useFormHasAnyValue } from '../form/botFormWatch';
import { reinvestTakeOver } from '../form/botReinvest';
import {
  botCaptureCreateClick,
  botCaptureCreateConfirm,
  botCaptureOutcome,
  botCaptureReplicateClick,
} from '../utils/analytics/botCapture';
import { useBotDemoOfForm } from '../utils/demo/botDemo';
import { BotConfirmModal } from './BotConfirmModal';
import { botLegalPass, useBotLegalIsAccepted } from './BotLegalModal';
import { type BotCreateKind, type BotPlan, isManual } from './botCreateKind';
import { useBotProposal } from './useBotProposal';

/** Warns of a delisting, for every market but the one that was known from the start. */
function useBotDelistModal(market: MarketMeta | undefined) {
  const { data: currencies } = useQuery(currencyListQuery());
  // The ref takes its value on the first render. If the market was still loading then, it holds
  // undefined, and the first market to arrive is checked as well.
  const known = useRef(market?.tradeMarketName);
  useEffect(() => {
    // Returning before `known` is updated keeps the market pending until the currencies load, and
    // then the effect runs again.
    if (!market || !currencies || market.tradeMarketName === known.current) return;
    // Marked before the notice is shown, so a refetch that yields a new object for the same market
    // does not warn twice.
    known.current = market.tradeMarketName;
    const notice = marketIntoCurrencyDelistMeta(market, currencies);
    if (notice) void currencyDelistModalPresentIfNeeded(notice);
  }, [currencies, market]);
}

type PlanOptions = {
  isLegalAccepted: boolean;
  /** Shows a refusal where its field is, and then answers true. */
  refusalLead: (error: unknown) => boolean;
  /** The bot that this one is a copy of. */
  sourceId: string | undefined;
};

/** Shows what the bot will do, and creates it once the user agrees. */
async function planConfirm<Strategy extends BotProposal, Request, Preview, Body>(
  kind: BotCreateKind<Strategy, Request, Preview, Body>,
  plan: BotPlan<Strategy, Request, Preview>,
  { isLegalAccepted, refusalLead, sourceId }: PlanOptions,
) {
  // The body and the rows are made before either modal opens, so form edits made meanwhile cannot
  // change what is sent.
  const order = kind.orderMake(plan);
  // Both steps are awaited in turn, and a rejection from either ends the function before anything
  // is reported or sent.
  if (!isLegalAccepted) await botLegalPass(kind.type);
  await modalPresent(BotConfirmModal, { market: plan.market, rowsConfig: order.rows });

  const { directionType, reinvestType, strategyType } = plan.values;
  const bot = { assets: plan.market.market, botType: kind.type };
  const common = { ...bot, amount: order.amount, creationType: strategyType };
  botCaptureCreateConfirm({
    ...common,
    ...order.capture,
    direction: directionType || undefined,
    reinvestMode: reinvestType,
  });
  // A copy is reported as a replication of its source bot, any other as a plain creation.
  const report = (error: unknown) =>
    sourceId
      ? botCaptureReplicateClick({ ...bot, botId: sourceId, botStatus: BotStatus.Stopped, error })
      : botCaptureCreateClick({ ...common, error });
  // The outcome is captured on the request itself, ahead of the `catch`, so the report deals with
  // the server's error and not with the `ModalClosedError` that may replace it. That replacement
  // is for a refusal which `refusalLead` has already shown at its field; other errors pass on
  // unchanged.
  const request = botCaptureOutcome(kind.createSend(order.body), report).catch((error) => {
    throw refusalLead(error) ? new ModalClosedError() : error;
  });
  await botOutcomeToast(request, t('bots.create.done'));
}

/** `start` has a market when it is a copy of a bot. */
export function useBotCreate<Strategy extends BotProposal, Request, Preview, Body>(
  kind: BotCreateKind<Strategy, Request, Preview, Body>,
  start: BotFormValues,
) {
  const theme = useTheme();
  const navigation = useNavigation();
  const { params } = useRoute<'BotCreate'>();
  const isLoggedIn = useIsLoggedIn();
  const isLegalAccepted = useBotLegalIsAccepted();
  const isDemoMode = useBotDemoStore((state) => state.isDemoMode);

  // A copied bot's market wins over the one in the route and opens the manual tab, where its
  // settings are. Without one, the form starts on the AI tab.
  const { form, handleSubmit } = useZodForm(kind.schemaMake(isLoggedIn), {
    defaultValues: {
      ...start,
      market: start.market ?? botCreateInitialMarket(params?.market, isDemoMode),
      riskLevel: params?.riskLevel ?? BotRiskLevel.Balanced,
      strategyType: start.market ? BotCreationType.Manual : BotCreationType.Ai,
    },
  });
  const [marketName = '', strategyType] = useWatch({
    control: form.control,
    name: ['market', 'strategyType'],
  });
  const isAi = !isManual({ strategyType });
  const marketQuery = useMarketMeta(marketName);
  // A futures market counts as no market: the proposal query stays off, no preview is requested
  // and `handleCreate` stops.
  const market = marketQuery.data?.isFutures ? undefined : marketQuery.data;

  const { planMake, preview, strategyQuery } = useBotProposal(kind, form, market);
  const strategy = strategyQuery.data;

  const handleMarket = (name: string) => {
    // Choosing the current market again must not wipe its settings.
    if (name === form.getValues('market')) return;
    form.clearErrors();
    form.setValue('market', name);
    clearFormFields(kind.marketFields, form);
    // `market` is still the old one in this closure. The amount survives a move between markets
    // with the same money, such as USDT to USDT, and is emptied when the money differs or the new
    // market is not in the cache.
    const money = marketCacheGetMeta(queryGet(marketListQuery()), name)?.moneyTicker;
    if (money !== market?.moneyTicker) form.setValue('amount', '');
    if (!isAi) botFormSet(form, reinvestValues());
    // The last answer belongs to the market that was left, so its figures and chart lines must go.
    preview.clear();
  };
  useBotDemoOfForm(marketName, handleMarket);
  useBotDelistModal(market);

  // For a DCA bot `isAi` decides whether order sizes come along: on the manual tab they are set to
  // empty. The reinvestment is spread last, so it wins over a value of the same name.
  const strategyApply = () => {
    if (!strategy) return;
    botFormSet(form, {
      ...kind.strategyValues(strategy, isAi),
      ...reinvestTakeOver(form.getValues(), kind.type, strategy),
    });
  };

  // Errors are cleared on each switch, so an error meant for the new tab has to be set after this
  // call.
  const tabSelect = (tab: BotCreationType) => {
    form.clearErrors();
    form.setValue('strategyType', tab);
  };

  // The market and the tab stay. The kind's `manualFields` decide about the amount: a grid empties
  // it, a DCA bot keeps it.
  const handleClearAll = () => {
    form.clearErrors();
    clearFormFields(kind.manualFields, form);
    botFormSet(form, { ...reinvestValues(), riskLevel: BotRiskLevel.Aggressive });
    preview.clear();
  };

  /** What was typed on the manual tab may not suit the proposal that it went along with. */
  const refusalLead = (error: unknown) => {
    // On the manual tab the refused field is in view already, so the error takes its usual way.
    if (!isAi || !apiErrorIsRefusal(error)) return false;
    // When the refusal names several shared fields, the first in the kind's list gets the message.
    const field = kind.sharedFields.find((name) => apiErrorHasField(error, name));
    const message = apiErrorGetMessage(error);
    if (!field || !message) return false;
    // The switch comes before `setError`, because `tabSelect` clears the errors.
    tabSelect(BotCreationType.Manual);
    form.setError(field, { message });
    toastErrorShow(`${t(`bots.create.field.${field}`)}: ${message}`);
    return true;
  };

  const handleCreate = async (values: BotFormValues) => {
    const plan = market && (await actionStep(planMake(values, market)));
    // `planMake` has told the user why when it gives undefined, so the flow ends as a closed modal
    // would.
    if (!plan) throw new ModalClosedError();
    await planConfirm(kind, plan, { isLegalAccepted, refusalLead, sourceId: params?.id });
  };

  // A guest's `submit` leads to the login without validating the form. The chart lines need both a
  // market and an answer, and are an empty list until then.
  return {
    form,
    handleClearAll,
    handleMarket,
    hasAnyValue: useFormHasAnyValue(form, kind.manualFields),
    isAi,
    market,
    marketName,
    marketQuery,
    orders:
      market && preview.answer ? kind.previewLines(preview.answer, market.stockTicker, theme) : [],
    preview: preview.answer,
    strategyApply,
    strategyQuery,
    submit: isLoggedIn
      ? handleSubmit(
          handleCreate,
          undefined,
          botFormAction(navigation.goBack, t('bots.create.whereToLook')),
        )
      : () => navigation.navigate('Login'),
    tabSelect,
    type: kind.type,
  };
}

/**
 * `Request` and `Body` are fixed as unknown, so components that take a creation depend on the
 * proposal and the preview alone.
 */
export type BotCreation<Strategy extends BotProposal = BotProposal, Preview = unknown> = ReturnType<
  typeof useBotCreate<Strategy, unknown, Preview, unknown>
>;

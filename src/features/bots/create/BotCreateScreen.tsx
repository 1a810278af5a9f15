/*
 * Shows the screen on which a spot grid or spot DCA bot is set up, either from defaults or from
 * the settings of an existing bot. The screen component checks first whether the feature is
 * available, then settles the type, and loads a bot's details if the route carries an id. The
 * content for that type calls useBotCreate with its kind and default values and passes the
 * resulting creation to BotCreateFrame. The frame calls back with the loaded market, and the
 * content answers with the proposal's details or the manual inputs, depending on isAi. Both tabs
 * share one form and one strategy query.
 */
import { useEffect, useEffectEvent } from 'react';
import { useWatch } from 'react-hook-form';
import { View } from 'react-native';
import { BotReinvestType, BotType } from '#/shared/api/core/enums/botEnums';
import { LiteScreenHidden } from '#/shared/appMode/LiteScreenHidden';
import { ScreenStateNotFound, SPACE, Styles, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { FeatureStatus, featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { botDetailsQuery } from '../core/api/botDetails';
import type { BotDetails, BotSpotDcaDetails, BotSpotGridDetails } from '../core/bot';
import { BotFormGate } from '../form/BotFormGate';
import { BotSpotDcaInvestment } from '../form/BotSpotDcaInvestment';
import { botSpotDcaCreateConfig, botSpotGridCreateConfig } from '../form/botConfirmRows';
import { botSpotDcaDefaultValues, botSpotGridDefaultValues } from '../form/botForm';
import { BotAmountInput, BotAvailable, BotBalanceGap, BotFormRow } from '../form/botFormInputs';
import {
  BotDcaInputs,
  BotGridGuardInputs,
  BotGridRangeInputs,
  type BotInputsProps,
  BotPriceInput,
} from '../form/botKindInputs';
import { BotReinvestSetting } from '../form/botReinvest';
import { BotFormSection } from '../form/botSettingCards';
import { useBotDemoTokensAfterLogin } from '../utils/demo/botDemo';
import { BotCreateAiStrategyBase } from './BotCreateAiStrategyBase';
import { BotCreateFrame } from './BotCreateFrame';
import { botSpotDcaStrategyValues, SPOT_DCA_CREATE } from './spotDcaCreate';
import { SPOT_GRID_CREATE } from './spotGridCreate';
import { useBotCreate } from './useBotCreate';

/**
 * Names the form fields that belong to the collapsible section of the grid form. Keep it in step
 * with the inputs rendered inside that section. The const assertion keeps the literal names, which
 * a plain string array would lose.
 */
const GRID_ADVANCED = ['startPrice', 'stopLoss', 'takeProfit'] as const;
/**
 * Take profit is missing here, unlike in the grid's list, because the DCA form shows it above the
 * section, next to the price steps.
 */
const DCA_ADVANCED = [
  'amountMultiplier',
  'orderMultiplier',
  'startPrice',
  'stopExecution',
  'stopLoss',
] as const;

function BotCreateSpotGridHodlBalance({ form, market }: BotInputsProps) {
  // Watching the single field in this small component means that a change of the reinvest mode
  // renders the note again, not the entire form.
  const mode = useWatch({ control: form.control, name: 'reinvestType' });
  if (mode !== BotReinvestType.Hodl) return null;
  return (
    <Text variant="body-s">
      {t('bots.create.spotGrid.settings.hodl', { ticker: market.stockTicker })}
    </Text>
  );
}

/**
 * Without a bot, the default values are made from undefined, which gives the form of a new bot.
 * With one, they start from its settings.
 */
function BotCreateSpotGridScreenContent({ bot }: { bot?: BotSpotGridDetails }) {
  const creation = useBotCreate(SPOT_GRID_CREATE, botSpotGridDefaultValues(bot));
  const { form, isAi } = creation;
  // Undefined until the query has data, and so are the details of the AI tab. The range and the
  // number of orders shown there come from the proposal, not from what was typed in the manual
  // tab.
  const strategy = creation.strategyQuery.data;
  return (
    <BotCreateFrame creation={creation}>
      {({ market, scrollViewRef }) =>
        isAi ? (
          <BotCreateAiStrategyBase
            creation={creation}
            details={
              strategy &&
              botSpotGridCreateConfig({
                aIStrategy: strategy,
                market,
                maxPrice: strategy.maxPrice,
                minPrice: strategy.minPrice,
                orders: strategy.ordersQuantity,
              })
            }
            market={market}
            scrollViewRef={scrollViewRef}
          />
        ) : (
          <View>
            <BotGridRangeInputs form={form} market={market} />
            <BotAmountInput
              form={form}
              label={t('bots.details.modal.confirm.investedAmount')}
              ticker={market.moneyTicker}
            />
            <BotFormSection
              inputs={{ fields: GRID_ADVANCED, form }}
              scrollViewRef={scrollViewRef}
              testID="BotAdvancedSettings"
              title={t('bots.create.advanced')}
            >
              <BotFormRow>
                <BotPriceInput form={form} market={market} name="startPrice" />
              </BotFormRow>
              <BotGridGuardInputs form={form} market={market} />
              <View style={styles.inCard}>
                <BotReinvestSetting form={form} type={BotType.SpotGrid} />
              </View>
              <BotCreateSpotGridHodlBalance form={form} market={market} />
            </BotFormSection>
          </View>
        )
      }
    </BotCreateFrame>
  );
}

/**
 * Unlike the grid, this form has no input for the amount. What the bot needs follows from its
 * orders, and the preview reports it.
 */
function BotCreateSpotDcaScreenContent({ bot }: { bot?: BotSpotDcaDetails }) {
  const creation = useBotCreate(SPOT_DCA_CREATE, botSpotDcaDefaultValues(bot));
  const { form, isAi, preview, strategyApply } = creation;
  const strategy = creation.strategyQuery.data;
  // Undefined as long as there is no preview. The investment row, the available balance and the
  // balance gap all take this one value, so they can't disagree.
  const investment = preview?.investmentAmount;

  // The manual tab starts from the latest proposal. While it is in front, nothing overwrites it.
  const handleRefetchAIStrategy = useEffectEvent(() => isAi && strategyApply());
  // Runs on mount and whenever the query yields another strategy object. The effect event reads
  // the current isAi and strategyApply without making them dependencies, so switching tabs alone
  // doesn't run it. If isAi were a dependency, each return to the AI tab would apply the proposal
  // again. The check skips the time before the first proposal.
  useEffect(() => {
    if (strategy) handleRefetchAIStrategy();
  }, [strategy]);

  return (
    <BotCreateFrame creation={creation}>
      {({ market, scrollViewRef }) =>
        isAi ? (
          <BotCreateAiStrategyBase
            creation={creation}
            details={
              strategy &&
              botSpotDcaCreateConfig({ ...botSpotDcaStrategyValues(strategy, true), market })
            }
            market={market}
            scrollViewRef={scrollViewRef}
          />
        ) : (
          <View>
            <BotDcaInputs form={form} market={market} names={['takeProfit', 'priceSteps']} />
            <BotDcaInputs form={form} market={market} names={['initialOrder', 'safetyOrder']} />
            <BotDcaInputs form={form} market={market} names={['maxSafetyOrders']} />
            <View style={styles.investment}>
              <BotSpotDcaInvestment amount={investment} moneyTicker={market.moneyTicker} />
              <BotAvailable amountGet={() => investment} ticker={market.moneyTicker} />
            </View>
            <BotBalanceGap amount={investment} form={form} ticker={market.moneyTicker} />
            <BotFormSection
              inputs={{ fields: DCA_ADVANCED, form }}
              scrollViewRef={scrollViewRef}
              testID="BotAdvancedSettings"
              title={t('bots.create.advanced')}
            >
              <BotDcaInputs
                form={form}
                market={market}
                names={['amountMultiplier', 'orderMultiplier']}
              />
              <BotDcaInputs form={form} market={market} names={['stopExecution', 'stopLoss']} />
              <BotFormRow>
                <BotPriceInput form={form} market={market} name="startPrice" />
              </BotFormRow>
              <View style={styles.inCard}>
                <BotReinvestSetting form={form} type={BotType.SpotDca} />
              </View>
            </BotFormSection>
          </View>
        )
      }
    </BotCreateFrame>
  );
}

/**
 * The type of the loaded bot picks the form and also narrows the union, so that each content gets
 * the details it expects. A type other than spot grid is treated as DCA.
 */
function BotCopy({ bot }: { bot: BotDetails }) {
  return bot.type === BotType.SpotGrid ? (
    <BotCreateSpotGridScreenContent bot={bot} />
  ) : (
    <BotCreateSpotDcaScreenContent bot={bot} />
  );
}

/** Sets up a new bot, or a copy of one that has run. */
export function BotCreateScreen() {
  // The hooks of this component all come before its first return, because React needs them to run
  // in the same order on every render. Their effects therefore also apply when the feature turns
  // out to be off.
  const { params } = useRoute<'BotCreate'>();
  useBotDemoTokensAfterLogin();
  const { tradingBot } = useAppFeatures();
  const isEnabled = featureIsEnabled(tradingBot);
  // A link may name no type, or one that doesn't exist.
  const type = params?.type === BotType.SpotGrid ? BotType.SpotGrid : BotType.SpotDca;
  // The title is built from the settled type, not from the raw parameter, so a link with an
  // unknown type still finds an existing text. A disabled feature leaves the title empty and
  // doesn't name what can't be used.
  useNavigationOptions(useNavigation(), {
    headerTitle: isEnabled ? t(`bots.create.screen.${type}.title`) : '',
  });

  // Tested before isEnabled, so that this status gets its own screen whatever featureIsEnabled
  // says about it.
  if (tradingBot === FeatureStatus.HiddenLite) return <LiteScreenHidden />;
  if (!isEnabled) {
    return (
      <ScreenStateNotFound
        text={t('bots.screen.state.notFound.text')}
        title={t('bots.screen.state.notFound.title')}
      />
    );
  }
  // The id serves as the key, so opening another bot mounts a fresh gate and a fresh form. Without
  // it, React could keep the form state of the bot before, as default values count only at the
  // start. A missing or empty id falls through to the blank form below.
  if (params?.id) {
    return (
      <BotFormGate key={params.id} query={botDetailsQuery({ id: params.id, type })}>
        {(bot) => <BotCopy bot={bot} />}
      </BotFormGate>
    );
  }
  return type === BotType.SpotGrid ? (
    <BotCreateSpotGridScreenContent />
  ) : (
    <BotCreateSpotDcaScreenContent />
  );
}

const styles = Styles.create({
  // These rows are cards themselves: inside another one, their text lines up with its labels.
  inCard: { marginHorizontal: -SPACE.m },
  investment: { alignItems: 'flex-start', gap: SPACE.xs, marginBottom: SPACE.l },
});

// The AI tab: the exchange's proposal, and the little that the user chooses beside it.

import { useWatch } from 'react-hook-form';
import { View } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { BotCreationType, BotRiskLevel, BotType } from '#/shared/api/core/enums/botEnums';
import {
  AlertSimple,
  ButtonSecondary,
  ButtonSimple,
  colorFromChange,
  LoadFailed,
  ModalInfo,
  type ModalProps,
  modalPresent,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { formatRatioAsPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { BotInfoRow } from '../components/botInfo';
import { SPOT_DCA_MIN_INVEST_AMOUNT, SPOT_GRID_MIN_INVEST_AMOUNT } from '../core/botConstants';
import { BotRiskLevelMini } from '../form/BotRiskLevelMini';
import type { BotConfirmRow } from '../form/botConfirmRows';
import { BotAmountInput } from '../form/botFormInputs';
import { BotReinvestSetting } from '../form/botReinvest';
import {
  BotFormSection,
  BotSettingsInfoItem,
  BotSettingsOptionItem,
  type ScrollViewRef,
} from '../form/botSettingCards';
import { botAmountFormat } from '../utils/botFormat';
import { BotRiskLevelModal } from './BotRiskLevelModal';
import type { BotCreation } from './useBotCreate';

/**
 * What differs between the two kinds of bot on this tab. The component looks its kind up once and
 * needs no further branches, so both entries must offer the same fields.
 */
const CONFIGS = {
  [BotType.SpotGrid]: {
    // The proposal's duration becomes part of the translation key, so each value the exchange
    // sends needs its own text.
    durationKey: (duration: string) => `bots.spotGrid.duration.${duration}.text`,
    infoLabelType: 'spotGridAiInvestAmount',
    minAmount: SPOT_GRID_MIN_INVEST_AMOUNT,
    // For example, `roi` gives `bots.create.spotGrid.ai.roi`. Both kinds need a text for every
    // name the component asks for, `min` and `reinvestMode` among them.
    textKey: (name: string) => `bots.create.spotGrid.ai.${name}`,
  },
  [BotType.SpotDca]: {
    durationKey: (duration: string) => `bots.dca.duration.${duration}.text`,
    infoLabelType: 'spotDcaAiInvestAmount',
    minAmount: SPOT_DCA_MIN_INVEST_AMOUNT,
    textKey: (name: string) => `bots.create.dca.ai.${name}`,
  },
};

/** The rows of the confirmation that tell of a proposal, with the topics that explain them. */
const DETAIL_TOPICS: Record<string, string> = {
  amountMultiplier: 'detailsAmountMultiplier',
  gridQuantity: 'detailsOrdersQuantity',
  initialOrderAmount: 'detailsInitialOrder',
  maxSafetyOrders: 'detailsSafetyOrders',
  orderMultiplier: 'detailsOrderMultiplier',
  priceRange: 'detailsPriceRange',
  priceSteps: 'detailsPriceSteps',
  profitPerGrid: 'formProfitPerGrid',
  safetyOrderAmount: 'formSafetyOrder',
  takeProfit: 'detailsDcaTakeProfit',
};

/**
 * The shared body of the two explanations below. Four texts must exist under `textKey`: `title`,
 * `text`, `desc` and `alert`.
 */
function Explanation(props: { onClose: () => void; testID: string; textKey: string }) {
  // `textKey` is split off so that only the modal's own props are spread onto `ModalInfo`.
  const { textKey, ...modal } = props;
  return (
    <ModalInfo {...modal} text={t(`${textKey}.text`)} title={t(`${textKey}.title`)}>
      <Text color="textHead" style={styles.paragraph}>
        {t(`${textKey}.desc`)}
      </Text>
      <AlertSimple title={t(`${textKey}.alert`)} />
    </ModalInfo>
  );
}

/**
 * There is nothing to choose here, so closing is the only way out and goes through `onReject`.
 */
function BotRoiModal({ onReject }: ModalProps) {
  return <Explanation onClose={onReject} testID="BotRoiModal" textKey="bots.details.modal.roi" />;
}

function BotDurationModal({ onReject }: ModalProps) {
  return (
    <Explanation
      onClose={onReject}
      testID="BotDurationModal"
      textKey="bots.details.modal.duration"
    />
  );
}

/**
 * The rows come ready made beside `creation`, so this component needs no knowledge of how either
 * kind's settings are worded.
 */
type Props = {
  creation: BotCreation;
  /** The proposal's settings; nothing while there is none. */
  details: BotConfirmRow[] | undefined;
  /**
   * Its money ticker labels the amount field and the minimum in the placeholder.
   */
  market: MarketMeta;
  scrollViewRef: ScrollViewRef;
};

/**
 * Shows the proposal's expected figures, then the risk level, the amount and the reinvestment,
 * which the user may set, and last the proposal's settings. The choices live in the form of
 * `creation`, the proposal in its query, and nothing is kept in local state.
 */
export function BotCreateAiStrategyBase({ creation, details, market, scrollViewRef }: Props) {
  const { form, strategyApply, strategyQuery, tabSelect, type } = creation;
  const { durationKey, infoLabelType, minAmount, textKey } = CONFIGS[type];
  const { data: strategy, isError, refetch } = strategyQuery;
  // Balanced is shown while the form has no level, but isn't written into the form. Watching the
  // field redraws the tab when the modal below sets it.
  const level = useWatch({ control: form.control, name: 'riskLevel' }) ?? BotRiskLevel.Balanced;
  const apr = strategy?.apr;
  // The proposal's own minimum wins even when it is "0", since `??` steps in only for null or
  // undefined. A minimum of zero then leaves the amount field without a placeholder.
  const least = strategy?.minInvestmentAmount ?? minAmount;

  // The modal opens with the current level marked. The form is written only once a level comes
  // back, and until then the old one stays on show.
  const levelAsk = () =>
    modalPresent(BotRiskLevelModal, { selected: level }).then((chosen) =>
      form.setValue('riskLevel', chosen),
    );
  // Takes the user from the proposal to the manual tab, to go on from its settings:
  // `strategyApply` is called first, and the tab changes after it.
  const customize = () => {
    strategyApply();
    tabSelect(BotCreationType.Manual);
  };

  // The failure notice replaces only the figures, and only while there is no proposal: a failed
  // reload keeps the old figures, and the choices below stay usable. The duration card shows a
  // placeholder during loading, then disappears if the proposal names no duration.
  return (
    <View style={styles.cards}>
      {isError && !strategy ? (
        <LoadFailed onRetry={refetch} size="s" title={t('bots.create.strategyFailed')} />
      ) : (
        <View style={styles.figures}>
          <BotSettingsInfoItem
            color={strategy && colorFromChange(Number(apr ?? 0))}
            onPress={() => modalPresent(BotRoiModal)}
            style={styles.figure}
            testID="BotRoi"
            text={formatRatioAsPercent(apr, { sign: true })}
            title={t(textKey('roi'))}
          />
          {(!strategy || strategy.duration) && (
            <BotSettingsInfoItem
              onPress={() => modalPresent(BotDurationModal)}
              style={styles.figure}
              testID="BotDuration"
              text={strategy?.duration ? t(durationKey(strategy.duration)) : FORMAT_MISSING}
              title={t(textKey('duration'))}
            />
          )}
        </View>
      )}
      <BotSettingsOptionItem
        onPress={levelAsk}
        testID="BotRiskLevel"
        text={t(`bots.main.riskLevel.${level}.title`)}
        title={t(textKey('riskLevel'))}
      >
        <BotRiskLevelMini selected={level} />
      </BotSettingsOptionItem>
      <View style={styles.amount}>
        <BotAmountInput
          form={form}
          info={infoLabelType}
          label={t(textKey('investedAmount'))}
          placeholder={
            strategy && Number(least) > 0
              ? t(textKey('min'), { value: botAmountFormat(least, market.moneyTicker) })
              : undefined
          }
          ticker={market.moneyTicker}
        />
      </View>
      <BotReinvestSetting
        form={form}
        isProposal
        proposal={strategy}
        title={t(textKey('reinvestMode'))}
        type={type}
      />
      {details && (
        <BotFormSection
          scrollViewRef={scrollViewRef}
          testID="BotStrategyDetails"
          title={t('bots.create.details.title')}
        >
          {details.map(({ key, text, title, visible }) => {
            // A row whose key has no topic is left out, even a visible one. A new setting
            // therefore needs an entry in `DETAIL_TOPICS` to appear here, though the confirmation
            // can show it without one.
            const topic = DETAIL_TOPICS[key];
            return (
              visible && topic && <BotInfoRow key={key} text={text} title={title} type={topic} />
            );
          })}
          <ButtonSimple
            Button={ButtonSecondary}
            onPress={customize}
            size="m"
            style={styles.customize}
            testID="BotCustomize"
            text={t('bots.create.details.customize')}
          />
        </BotFormSection>
      )}
    </View>
  );
}

/**
 * The amount's negative bottom margin cancels the gap of `cards`, both being `SPACE.s`, so nothing
 * is added below it; above it, gap and margin add up to twice `SPACE.s`. Changing the gap means
 * changing that margin too.
 */
const styles = Styles.create({
  // The line for an error keeps its own room below.
  amount: { marginBottom: -SPACE.s, marginTop: SPACE.s },
  cards: { gap: SPACE.s },
  customize: { marginBottom: SPACE.xs, marginTop: SPACE.s },
  figure: { flex: 1 },
  figures: { flexDirection: 'row', gap: SPACE.s },
  paragraph: { marginVertical: SPACE.m },
});

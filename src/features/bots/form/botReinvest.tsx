// Choosing what a bot does with its profit.
import { useState } from 'react';
import { useWatch } from 'react-hook-form';
import { View } from 'react-native';
import { TradeChoiceModal } from '#/features/trade/components/settings/TradeChoiceModal';
import { TradeSettingRadioRow } from '#/features/trade/components/settings/tradeSettingCells';
import {
  BotDirectionType,
  BotGridDistribution,
  BotReinvestType,
  BotType,
} from '#/shared/api/core/enums/botEnums';
import { Modal, ModalConfirm, type ModalProps, modalPresent, SPACE } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { BotProposal } from '../core/api/botCatalogue';
import type { BotReinvest } from '../core/bot';
import {
  type BotForm,
  type BotFormValues,
  botFormSet,
  REINVEST_FIELDS,
  reinvestOf,
  reinvestValues,
} from './botForm';
import { BotSettingsOptionItem } from './botSettingCards';

/**
 * In MODES a mode has one of the two or neither, never both. optionAsk relies on this, as it asks
 * for the distribution alone where there is one.
 */
type Options = { direction?: BotDirectionType[]; distribution?: BotGridDistribution[] };

const { Both, Down, InitialOrder, Proportional, SafetyOrders, Up } = BotDirectionType;
const { ExpandRange, Hodl, IncreaseOrderSize, Off, ReinvestProfit } = BotReinvestType;

/**
 * Both stands first because reinvestUsual takes the first entry as the default. The modal lists
 * its rows in this order too.
 */
const RANGE_ENDS = [Both, Up, Down];

/** The modes of each kind with their options, the usual option first. */
const MODES: Record<BotType, Partial<Record<BotReinvestType, Options>>> = {
  [BotType.SpotGrid]: {
    [Off]: {},
    [ReinvestProfit]: {},
    [IncreaseOrderSize]: { distribution: Object.values(BotGridDistribution) },
    [ExpandRange]: { direction: RANGE_ENDS },
    [Hodl]: {},
  },
  [BotType.SpotDca]: {
    [Off]: {},
    [ReinvestProfit]: { direction: [Proportional, InitialOrder, SafetyOrders] },
    [Hodl]: {},
  },
};

/**
 * The mode's value is part of the translation key, so a mode added to MODES also needs a title and
 * a text under the prefix of its kind.
 */
function modeTexts(type: BotType, mode: BotReinvestType) {
  const key =
    type === BotType.SpotGrid
      ? `bots.spotGrid.reinvestModal.${mode}`
      : `bots.dca.reinvestModal.${mode}`;
  return { description: t(`${key}.text`), title: t(`${key}.title`) };
}

/**
 * The titles come from the grid's texts for both kinds; only the descriptions differ by kind.
 */
function optionTexts(type: BotType, option: string) {
  return {
    description:
      type === BotType.SpotGrid
        ? t(`bots.spotGrid.increasingModal.${option}.text`)
        : t(`bots.dca.increasingModal.${option}.text`),
    title: t(`bots.spotGrid.increasingModal.${option}.title`),
  };
}

async function choiceAsk<Value extends string>(
  title: string,
  values: Value[],
  selected: Value | '' | null | undefined,
  textsOf: (value: Value) => { description: string; title: string },
): Promise<Value> {
  const options = values.map((value) => ({ ...textsOf(value), value }));
  // The || makes an empty string fall back to the first value as well, where ?? would leave
  // nothing selected.
  return modalPresent(TradeChoiceModal<Value>, { options, selected: selected || values[0], title });
}

/** Asks at which end a grid's range grows. */
function BotCreateProfitStrategyModal({
  onReject,
  onResolve,
  payload: { reinvest },
}: ModalProps<{ reinvest: BotReinvest }, Omit<BotReinvest, 'mode'>>) {
  // The choice stays in local state until it is applied, so pressing a row changes nothing in the
  // form.
  const [direction, setDirection] = useState(reinvest.direction);
  // The distribution is handed back as it came, because optionAsk builds the new setting from this
  // result and the mode alone.
  return (
    <ModalConfirm
      closeText={t('bots.spotGrid.increasingModal.button.cancel')}
      confirmTestID="Apply"
      confirmText={t('bots.spotGrid.increasingModal.button.apply')}
      onClose={onReject}
      onConfirm={() => onResolve({ direction, distribution: reinvest.distribution })}
      testID="BotCreateProfitStrategyModal"
    >
      <Modal.Title>{modeTexts(BotType.SpotGrid, reinvest.mode).title}</Modal.Title>
      {RANGE_ENDS.map((end) => (
        <TradeSettingRadioRow
          {...optionTexts(BotType.SpotGrid, end)}
          isSelected={end === (direction || Both)}
          key={end}
          onPress={() => setDirection(end)}
          testID={`BotDirection/${end}`}
        />
      ))}
    </ModalConfirm>
  );
}

/**
 * A grid's ExpandRange gives direction Both and no distribution, while Off gives neither. A mode
 * that the kind doesn't offer also ends up without options instead of throwing.
 */
function reinvestUsual(type: BotType, mode: BotReinvestType): BotReinvest {
  const options = MODES[type][mode];
  return { mode, direction: options?.direction?.[0], distribution: options?.distribution?.[0] };
}

/**
 * A mode counts as proposed while it is marked so, or while the form holds none yet.
 */
function isProposed({ isReinvestProposed, reinvestType }: BotFormValues): boolean {
  return isReinvestProposed || !reinvestType;
}

/** What the user has chosen, or else what a proposal suggests. */
export function reinvestChosen(
  values: BotFormValues,
  type: BotType,
  proposal: Pick<BotProposal, 'reinvestMode'> | undefined,
): BotReinvest {
  // Without a proposal the form's own values count, even if they are marked as proposed. A
  // proposal that names no mode means Off.
  return proposal && isProposed(values)
    ? reinvestUsual(type, proposal.reinvestMode ?? Off)
    : reinvestOf(values);
}

/** The same for the manual fields, which start from a proposal. */
export function reinvestTakeOver(
  values: BotFormValues,
  type: BotType,
  proposal: Pick<BotProposal, 'reinvestMode'>,
): BotFormValues {
  // The mark is judged on the values as they were before and set after the spread. Judged on the
  // new values, which have a mode by now, it would no longer tell that the user hasn't chosen one.
  return {
    ...reinvestValues(reinvestChosen(values, type, proposal)),
    isReinvestProposed: isProposed(values),
  };
}

async function modeAsk(type: BotType, present: BotReinvest): Promise<BotReinvest> {
  // The kind's keys in MODES are exactly the modes on offer; the cast restores the type that
  // Object.keys loses.
  const modes = Object.keys(MODES[type]) as BotReinvestType[];
  const title = t('bots.create.reinvest.title');
  const mode = await choiceAsk(title, modes, present.mode, (each) => modeTexts(type, each));
  // Picking the present mode again returns the same setting, so its option survives. Another mode
  // starts from its usual option: a DCA bot that goes from Off to ReinvestProfit gets
  // Proportional.
  return mode === present.mode ? present : reinvestUsual(type, mode);
}

async function optionAsk(type: BotType, reinvest: BotReinvest): Promise<BotReinvest> {
  const { mode } = reinvest;
  // The range's growth has a modal of its own, which returns everything but the mode.
  if (mode === ExpandRange) {
    return { mode, ...(await modalPresent(BotCreateProfitStrategyModal, { reinvest })) };
  }
  // The empty defaults satisfy the types. BotReinvestSetting shows the row that leads here only
  // for a mode with an option, so one of the two lists has entries.
  const { direction = [], distribution } = MODES[type][mode] ?? {};
  const { title } = modeTexts(type, mode);
  const textsOf = (option: string) => optionTexts(type, option);
  return distribution
    ? { mode, distribution: await choiceAsk(title, distribution, reinvest.distribution, textsOf) }
    : { mode, direction: await choiceAsk(title, direction, reinvest.direction, textsOf) };
}

type Props = {
  form: BotForm;
  /** A proposed grid grows at both ends: there is no direction to choose. */
  isProposal?: boolean;
  /**
   * Supplies the mode for as long as the user hasn't chosen one.
   */
  proposal?: BotProposal;
  title?: string;
  type: BotType;
};

/** The mode, and under it the option of a mode that has one. */
export function BotReinvestSetting({ form, isProposal = false, proposal, title, type }: Props) {
  // The names on the left have to follow the order of REINVEST_FIELDS, as useWatch returns the
  // values by position.
  const [reinvestType, directionType, distributionType, isReinvestProposed] = useWatch({
    control: form.control,
    name: REINVEST_FIELDS,
  });
  // Worked out on each render and not written to the form, so a new proposal shows at once while
  // the user hasn't chosen.
  const reinvest = reinvestChosen(
    { directionType, distributionType, isReinvestProposed, reinvestType },
    type,
    proposal,
  );
  const { direction, distribution } = MODES[type][reinvest.mode] ?? {};
  // Falls back to the first option when the form holds none, so a DCA bot's ReinvestProfit without
  // a direction shows Proportional. It is undefined for a mode without options, which hides the
  // second row.
  const option = distribution
    ? reinvest.distribution || distribution[0]
    : direction && (reinvest.direction || direction[0]);
  // The question starts from the setting on show, so a mode that was only proposed comes
  // preselected. The form is written once, after the answer.
  const change = (ask: typeof modeAsk) =>
    ask(type, reinvest).then((chosen) => botFormSet(form, reinvestValues(chosen)));
  return (
    <View style={{ gap: SPACE.s }}>
      <BotSettingsOptionItem
        onPress={() => change(modeAsk)}
        testID="BotReinvestMode"
        text={modeTexts(type, reinvest.mode).title}
        title={title ?? t('bots.create.reinvest.title')}
      />
      {option && !(isProposal && reinvest.mode === ExpandRange) && (
        <BotSettingsOptionItem
          onPress={() => change(optionAsk)}
          testID="BotReinvestOption"
          text={optionTexts(type, option).title}
          title={t('bots.create.reinvest.option')}
        />
      )}
    </View>
  );
}

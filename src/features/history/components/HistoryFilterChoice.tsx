import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Modal, type ModalProps, ModalScreen, modalPresent, SPACE } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { ModalSelectOption } from '#/shared/other/components/modal/ModalSelectOption';
import { HistoryFilter } from './HistoryFilter';

type HistoryFilterChoiceProps<Value extends string | number> = {
  /** Names the filter, on its chip and above its options. */
  title: string;
  /** Above the options in its place. */
  modalTitle?: string;
  /** The label of no choice; "All" when absent. */
  allLabel?: string;
  values: readonly Value[];
  value?: Value;
  /** The text under "filter.row." when absent. */
  labelOf?: (value: Value) => string;
  onSelect: (value?: Value) => void;
  /** One of the values is always chosen. */
  isRequired?: boolean;
  testID?: string;
};

/** A filter that takes one of a few values: a status, a side, a direction. */
export function HistoryFilterChoice<Value extends string | number>({
  allLabel,
  isRequired,
  labelOf,
  modalTitle,
  onSelect,
  testID = 'HistoryFilterChoice',
  title,
  value,
  values,
}: HistoryFilterChoiceProps<Value>) {
  const label = labelOf ?? ((choice: Value) => t(`filter.row.${choice}`));
  const all = allLabel ?? t('filter.row.all.any');
  const open = async () => {
    const options = values.map((choice) => ({ key: String(choice), label: label(choice) }));
    const selected = value === undefined ? null : String(value);
    const payload = {
      all: isRequired ? undefined : all,
      options,
      selected,
      title: modalTitle ?? title,
    };
    const chosen = await modalPresent(HistoryFilterChoiceModal, payload);
    onSelect(values.find((choice) => String(choice) === chosen));
  };
  return (
    <HistoryFilter
      canClear={!isRequired}
      isActive={value !== undefined && !isRequired}
      label={value === undefined ? all : label(value)}
      onClearPress={() => onSelect()}
      onPress={open}
      testID={testID}
      title={title}
    />
  );
}

type ChoicePayload = {
  title: string;
  /** The option for no choice. */
  all?: string;
  options: { key: string; label: string }[];
  selected: string | null;
};

/** Resolves with the key of the chosen option, or with null for all. */
function HistoryFilterChoiceModal({
  onReject,
  onResolve,
  payload: { all, options, selected, title },
}: ModalProps<ChoicePayload, string | null>) {
  return (
    <HistoryFilterModal onClose={onReject} title={title}>
      {all !== undefined && (
        <ModalSelectOption
          isSelected={selected === null}
          label={all}
          onSelect={() => onResolve(null)}
          testID="HistoryFilterOption/all"
        />
      )}
      {options.map(({ key, label }) => (
        <ModalSelectOption
          isSelected={key === selected}
          key={key}
          label={label}
          onSelect={() => onResolve(key)}
          testID={`HistoryFilterOption/${key}`}
        />
      ))}
    </HistoryFilterModal>
  );
}

type HistoryFilterModalProps = {
  title: string;
  fullscreen?: boolean;
  enableContentPanningGesture?: boolean;
  onClose: () => void;
  /** The options. */
  children: ReactNode;
};

export function HistoryFilterModal({
  children,
  enableContentPanningGesture,
  fullscreen,
  onClose,
  title,
}: HistoryFilterModalProps) {
  const Frame = fullscreen ? ModalScreen : Modal;
  return (
    <Frame
      enableContentPanningGesture={enableContentPanningGesture}
      onClose={onClose}
      testID="HistoryFilterModal"
    >
      <Frame.Content>
        <Frame.Title>{title}</Frame.Title>
        <View role="radiogroup" style={{ gap: SPACE.xs, marginTop: SPACE.s }}>
          {children}
        </View>
      </Frame.Content>
      <Frame.ButtonContainer>
        <Frame.ButtonClose />
      </Frame.ButtonContainer>
    </Frame>
  );
}

// The filters above the lists of the lite history.
import Funnel from 'lucide-react-native/icons/funnel';
import { useEffect, useRef } from 'react';
import { HistoryFilter } from '#/features/history/components/HistoryFilter';
import { HistoryFilterModal } from '#/features/history/components/HistoryFilterChoice';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import { ButtonPlainPrimary, Icon, type ModalProps, modalPresent } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { ModalSelectOption } from '#/shared/other/components/modal/ModalSelectOption';
import type { LiteHistoryFilterResult } from './core/liteHistoryFeedCapture';

type LiteHistoryFilterButtonProps = { disabled?: boolean; isActive: boolean; onPress: () => void };

export function LiteHistoryFilterButton(props: LiteHistoryFilterButtonProps) {
  const { disabled, isActive, onPress } = props;
  // Disabled wins over active, so a disabled button takes iconSecondary even with the panel open.
  // The fill of the icon follows isActive alone.
  const color = disabled ? 'iconSecondary' : isActive ? 'iconPrimary' : 'text';
  return (
    <ButtonPlainPrimary
      accessibilityLabel={t('liteHistory.screen.filters')}
      accessibilityState={{ expanded: isActive }}
      disabled={disabled}
      onPress={onPress}
      testID="LiteHistoryFilters"
    >
      <Icon color={color} colorFill={isActive ? 'iconPrimary' : undefined} Icon={Funnel} />
    </ButtonPlainPrimary>
  );
}

type LiteHistoryFilterOption<Value> = { label: string; value: Value };

type SelectPayload<Value> = {
  title: string;
  /** The choice of nothing. */
  allLabel: string;
  /**
   * Labels double as React keys in the modal, so they must differ within one list. Test IDs go by
   * position instead.
   */
  options: LiteHistoryFilterOption<Value>[];
  value?: Value;
  fullscreen?: boolean;
};

type LiteHistoryFilterSelectProps<Value> = SelectPayload<Value> & {
  onSelect: (value?: Value) => void;
};

/** A chip that takes one of several values. */
export function LiteHistoryFilterSelect<Value>({
  onSelect,
  ...payload
}: LiteHistoryFilterSelectProps<Value>) {
  const { allLabel, options, title, value } = payload;
  // A value that matches none of the options leaves the chip inactive with allLabel, the same as
  // no value.
  const selected = options.find((option) => option.value === value);
  // The entry for everything resolves with undefined, which reaches onSelect as the choice of
  // nothing, just as clearing the chip does.
  const open = () => modalPresent(LiteHistoryFilterSelectModal<Value>, payload).then(onSelect);
  return (
    <HistoryFilter
      canClear
      isActive={selected !== undefined}
      label={selected?.label ?? allLabel}
      onClearPress={() => onSelect()}
      onPress={open}
      testID="LiteHistoryFilterSelect"
      title={title}
    />
  );
}

/**
 * Closing goes through onReject and a choice through onResolve, so leaving the modal isn't
 * mistaken for choosing nothing.
 */
function LiteHistoryFilterSelectModal<Value>({
  onReject,
  onResolve,
  payload: { allLabel, fullscreen, options, title, value: selected },
}: ModalProps<SelectPayload<Value>, Value | undefined>) {
  return (
    <HistoryFilterModal fullscreen={fullscreen} onClose={onReject} title={title}>
      <ModalSelectOption
        isSelected={selected === undefined}
        label={allLabel}
        onSelect={() => onResolve(undefined)}
        testID="LiteHistoryFilterSelectOption/all"
      />
      {options.map(({ label, value }, index) => (
        <ModalSelectOption
          isSelected={value === selected}
          key={label}
          label={label}
          onSelect={() => onResolve(value)}
          testID={`LiteHistoryFilterSelectOption/${index}`}
        />
      ))}
    </HistoryFilterModal>
  );
}

type FilterSubmitInputs<Filters> = {
  capture: (filters: Filters, result: LiteHistoryFilterResult) => void;
  /** Nothing while the panel is closed. */
  filters: Filters | undefined;
  /**
   * A failed load is reported as well, with the error in the result.
   */
  error: Error | null;
  isEmpty: boolean;
  isFetching: boolean;
  isPending: boolean;
};

/** Gives what to call when filters are applied: they are reported once, when their results are there. */
export function useLiteHistoryCaptureFilterSubmit<Filters>(
  inputs: FilterSubmitInputs<Filters>,
): () => void {
  const { capture, error, filters, isEmpty, isFetching, isPending } = inputs;
  // A ref and not state: raising it causes no render, and it outlives the renders between the
  // submit and its results.
  const isSubmitted = useRef(false);
  useEffect(() => {
    // The flag stays raised on this return, so the report waits through loading or a closed panel
    // until a later run finds filters and nothing in progress.
    if (!isSubmitted.current || !filters || isFetching || isPending) return;
    // Lowered so that later changes of the inputs, such as a refetch, don't report the same submit
    // again.
    isSubmitted.current = false;
    // An error with an empty list isn't a search without results: with error set and isEmpty true,
    // noResults is false.
    const noResults = !error && isEmpty;
    capture(filters, { error: error && captureErrorMake(error), noResults });
  }, [capture, error, filters, isEmpty, isFetching, isPending]);
  // Raising the flag runs nothing by itself. The effect has to run again, which the change of
  // filters brings about as long as it makes a new object.
  return () => {
    isSubmitted.current = true;
  };
}

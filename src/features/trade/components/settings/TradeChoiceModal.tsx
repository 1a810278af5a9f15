/*
 * Lists a few options as radio rows and resolves with the value of the pressed one at once,
 * without a confirm button; closing rejects.
 */
import { Modal, type ModalProps } from '#/shared/designSystem';
import { TradeSettingRadioRow } from './tradeSettingCells';

/**
 * Values must differ from each other, as they serve as React keys and in the test IDs. An
 * undefined selected leaves all rows unmarked.
 */
type TradeChoice<Value> = {
  options: { description?: string; title: string; value: Value }[];
  selected: Value | undefined;
  title: string;
};

/** A choice of one among a few. Resolves with the chosen value. */
export function TradeChoiceModal<Value extends string>({
  onReject,
  onResolve,
  payload: { options, selected, title },
}: ModalProps<TradeChoice<Value>, Value>) {
  return (
    <Modal onClose={onReject} testID="TradeChoiceModal">
      <Modal.Content>
        <Modal.Title>{title}</Modal.Title>
        {options.map(({ value, ...texts }) => (
          <TradeSettingRadioRow
            {...texts}
            isSelected={value === selected}
            key={value}
            onPress={() => onResolve(value)}
            testID={`TradeChoice/${value}`}
          />
        ))}
      </Modal.Content>
    </Modal>
  );
}

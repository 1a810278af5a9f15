/*
 * Offers a list of texts in the modal of the history filter, and resolves with the position of the
 * pressed one instead of its text.
 */
import { HistoryFilterModal } from '#/features/history/components/HistoryFilterChoice';
import type { ModalProps } from '#/shared/designSystem';
import { ModalSelectOption } from '#/shared/other/components/modal/ModalSelectOption';

export type AffiliateOptionsModalProps = ModalProps<
  { title: string; options: string[]; selectedIndex?: number },
  { selectedIndex: number }
>;

/** Lets the user choose one of some texts. Dismissing it rejects. */
export function AffiliateOptionsModal({
  fullscreen,
  onReject,
  onResolve,
  payload: { options, selectedIndex, title },
}: AffiliateOptionsModalProps & { fullscreen?: boolean }) {
  // Each text is also the React key and the test ID of its row, so the options have to differ from
  // one another. Without a `selectedIndex` none is marked.
  return (
    <HistoryFilterModal fullscreen={fullscreen} onClose={onReject} title={title}>
      {options.map((option, index) => (
        <ModalSelectOption
          isSelected={index === selectedIndex}
          key={option}
          label={option}
          onSelect={() => onResolve({ selectedIndex: index })}
          testID={option}
        />
      ))}
    </HistoryFilterModal>
  );
}

import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Modal } from '#/shared/designSystem';
import { ModalSelectOption } from './ModalSelectOption';

type ModalSelectProps<Key extends string> = {
  title: string;
  options: readonly { key: Key; label: string }[];
  /** The key of the current choice. */
  value?: Key | null;
  onSelect: (key: Key) => void;
  /** Called when the user closes the modal without a pick. */
  onClose: () => void;
  testID?: string;
  /** Texts between the title and the options. */
  children?: ReactNode;
};

/** Lets the user pick one of a few options. */
export function ModalSelect<Key extends string>({
  title,
  options,
  value,
  onSelect,
  onClose,
  testID,
  children,
}: ModalSelectProps<Key>) {
  return (
    <Modal onClose={onClose} testID={testID}>
      <Modal.Content>
        <View style={{ gap: 4, marginBottom: 16 }}>
          <Modal.Title>{title}</Modal.Title>
          {children}
        </View>
        <View role="radiogroup" style={{ gap: 4 }}>
          {options.map(({ key, label }) => (
            <ModalSelectOption
              key={key}
              isSelected={key === value}
              label={label}
              onSelect={() => onSelect(key)}
              testID={`ModalSelectOption/${key}`}
            />
          ))}
        </View>
      </Modal.Content>
    </Modal>
  );
}

import { Component, type ReactNode, type RefObject } from 'react';
import type { TextInput } from 'react-native';
import { textSelectionNote } from '#/platform/textCaret';

type Props = { children: ReactNode; input: RefObject<TextInput | null> };

/** Around a text input: what somebody has selected there stays so while its number follows the market. */
export class SelectionKeep extends Component<Props> {
  override getSnapshotBeforeUpdate() {
    return textSelectionNote(this.props.input.current);
  }

  override componentDidUpdate(_: unknown, __: unknown, selectAgain: (() => void) | null) {
    selectAgain?.();
  }

  override render() {
    return this.props.children;
  }
}

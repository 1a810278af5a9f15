/*
 * Lays a title at the start of a row and a text at its end, and hands the remaining props to the
 * row; a `testID` of `Fee` marks the row, and `FeeValue` the text.
 */
import type { ReactNode } from 'react';
import { Row, type RowProps } from './Row';

type RowSimpleProps = Omit<RowProps, 'children'> & { title: ReactNode; text: ReactNode };

/** A label and its value. */
export function RowSimple({ title, text, testID, ...props }: RowSimpleProps) {
  return (
    <Row {...props} testID={testID}>
      <Row.Item position="start">
        <Row.Title>{title}</Row.Title>
      </Row.Item>
      <Row.Item position="end">
        <Row.Text testID={testID && `${testID}Value`}>{text}</Row.Text>
      </Row.Item>
    </Row>
  );
}

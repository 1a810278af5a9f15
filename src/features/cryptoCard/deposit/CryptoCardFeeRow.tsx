import { Row } from '#/shared/designSystem';

type FeeRowProps = { testID?: string; title: string; value: string };

/** A line of an order; its value may take several lines. */
export function CryptoCardFeeRow({ testID, title, value }: FeeRowProps) {
  return (
    <Row testID={testID}>
      <Row.Title style={{ flexShrink: 0 }}>{title}</Row.Title>
      <Row.Text style={{ flex: 1 }}>{value}</Row.Text>
    </Row>
  );
}

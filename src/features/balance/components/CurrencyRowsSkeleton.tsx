/*
 * Draws seven placeholder rows with the icon size and column order of CurrencyRow, so that little
 * moves when the real rows arrive.
 */
import { BaseBone, BoneText, Row, Skeleton } from '#/shared/designSystem';

/**
 * Made once for the module; the numbers 0 to 6 are the row keys.
 */
const ROWS = Array.from({ length: 7 }, (_, index) => index);

/** Stands for a list of currencies while they load. */
export function CurrencyRowsSkeleton() {
  return (
    <Skeleton>
      <Row.Container>
        {ROWS.map((row) => (
          <Row key={row}>
            <BaseBone style={{ borderRadius: 18, height: 36, width: 36 }} />
            <Row.TextBlock>
              <BoneText style={{ width: 48 }} />
              <BoneText size="s" style={{ width: 80 }} />
            </Row.TextBlock>
            <BoneText style={{ width: 88 }} />
          </Row>
        ))}
      </Row.Container>
    </Skeleton>
  );
}

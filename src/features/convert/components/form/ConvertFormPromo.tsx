/*
 * Reads the pair from the convert form's own values and decides from it whether a promo card is
 * rendered, so the parent passes no props.
 */
import {
  TarnwickPromoCompactCard,
  TarnwickPromoPlacement,
} from '#/features/tarnwick/components/tarnwickCards';
import { TarnwickCapturePromoLocation } from '#/features/tarnwick/core/tarnwickCapture';
import { CURRENCY_XAUT } from '#/shared/currency/core/currencyConstants';
import { SPACE } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useConvertFormValues } from '../../core/convertForm';

/** The gold campaign, while gold is on either side of the form. */
export function ConvertFormPromo() {
  const { from, to } = useConvertFormValues();
  // One matching side is enough, so swapping the pair keeps the card. Returning null drops the top
  // margin as well.
  if (from !== CURRENCY_XAUT && to !== CURRENCY_XAUT) return null;
  return (
    <TarnwickPromoPlacement style={{ marginTop: SPACE.xs }}>
      <TarnwickPromoCompactCard
        location={TarnwickCapturePromoLocation.Convert}
        testID="TarnwickConvertCard"
        text={t('tarnwick.convert.text')}
      />
    </TarnwickPromoPlacement>
  );
}

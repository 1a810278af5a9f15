// The promotion as other features' screens place it. The prize is gold, so all but the list of
// products show it for that currency alone.
import { CURRENCY_XAUT } from '#/shared/currency/core/currencyConstants';
import { SPACE } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { TarnwickCapturePromoLocation } from '../core/tarnwickCapture';
import {
  TarnwickPromoCompactCard,
  TarnwickPromoHeroCard,
  TarnwickPromoPlacement,
} from './tarnwickCards';

/**
 * The one section without a currency check: whether it shows depends on the placement alone.
 */
export function TarnwickProductsSection() {
  return (
    <TarnwickPromoPlacement style={{ marginVertical: SPACE.m }}>
      <TarnwickPromoHeroCard
        location={TarnwickCapturePromoLocation.Products}
        testID="TarnwickProductsCard"
        text={t('tarnwick.promo.text')}
      />
    </TarnwickPromoPlacement>
  );
}

export function TarnwickAssetSection({ ticker }: { ticker: string }) {
  // Returning before the placement is rendered is fine for hooks, since this component calls none;
  // the visibility hook runs inside the placement.
  if (ticker !== CURRENCY_XAUT) return null;
  return (
    <TarnwickPromoPlacement style={{ marginVertical: SPACE.s }}>
      <TarnwickPromoHeroCard
        location={TarnwickCapturePromoLocation.Asset}
        testID="TarnwickAssetCard"
        text={t('tarnwick.promo.text')}
      />
    </TarnwickPromoPlacement>
  );
}

/**
 * Same card and currency check as the asset section, but with a margin only above, and reported
 * under the lending location.
 */
export function TarnwickEarnOpenSection({ ticker }: { ticker: string }) {
  if (ticker !== CURRENCY_XAUT) return null;
  return (
    <TarnwickPromoPlacement style={{ marginTop: SPACE.s }}>
      <TarnwickPromoHeroCard
        location={TarnwickCapturePromoLocation.CryptoLending}
        testID="TarnwickEarnOpenCard"
        text={t('tarnwick.promo.text')}
      />
    </TarnwickPromoPlacement>
  );
}

/**
 * Takes several tickers, and one match is enough: a pair shows the card whichever of its sides is
 * gold. It uses the compact card and its own text about converting.
 */
export function TarnwickTradeSection({ tickers }: { tickers: string[] }) {
  if (!tickers.includes(CURRENCY_XAUT)) return null;
  return (
    <TarnwickPromoPlacement style={{ marginVertical: SPACE.s }}>
      <TarnwickPromoCompactCard
        location={TarnwickCapturePromoLocation.Trade}
        testID="TarnwickTradeCard"
        text={t('tarnwick.convert.text')}
      />
    </TarnwickPromoPlacement>
  );
}

/*
 * Offers a period's result as a picture to share, with a switch for the amount. The switch changes
 * `isShown`, which renews both the fetch function and the cache key, so the picture is asked for
 * again in its other form. The picture's content is set wholly by the URL made from the payload.
 */
import { useCallback, useState } from 'react';
import { canvasRead } from '#/shared/api/core/http/canvasFetch';
import type { ModalProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { ModalShareOrientation } from '#/shared/other/components/modal/modalShareOrientation';
import { SharePictureModal } from '#/shared/other/components/modal/SharePictureModal';
import { useModalShare } from '#/shared/other/components/modal/useModalShare';
import { type AnalyticsSharePayload, analyticsMakeShareImageUrl } from '../../utils/analyticsShare';

/** A picture of a period's result. */
export function AnalyticsShareModal({ onResolve, payload }: ModalProps<AnalyticsSharePayload>) {
  // Starts off, so the amount enters the picture only after the user asks for it.
  const [isShown, setIsShown] = useState(false);
  // Another function would mean another picture.
  const pictureFetch = useCallback(
    (orientation: ModalShareOrientation) => {
      // Stands after the payload in the spread below and so replaces its amount; the percentage
      // stays in either case.
      const amount = isShown ? payload.amount : undefined;
      return canvasRead(analyticsMakeShareImageUrl({ ...payload, amount, orientation }));
    },
    [isShown, payload],
  );
  return (
    <SharePictureModal
      amount={{ isShown, onToggle: setIsShown }}
      fileName="portfolio.png"
      onClose={onResolve}
      picture={useModalShare(pictureFetch, { cacheKey: isShown })}
      testID="AnalyticsShareModal"
      title={t('modal.sharePosition.title')}
    />
  );
}

import { useCallback } from 'react';
import { useQuery } from '#/shared/api/core/query/useQuery';
import type { ModalShareOrientation } from '#/shared/other/components/modal/modalShareOrientation';
import { useModalShare } from '#/shared/other/components/modal/useModalShare';
import { referralQuery } from './api/referral';

type PictureFetch = (orientation: ModalShareOrientation, url: string) => Promise<Response>;

/** A share picture with the user's referral link. A retry also loads a link that didn't come. */
export function useReferralPicture(
  pictureFetch: PictureFetch,
  options?: Parameters<typeof useModalShare>[1],
) {
  const referral = useQuery(referralQuery());
  const url = referral.data?.link;
  // Another function would mean another picture.
  const fetchWithLink = useCallback(
    async (orientation: ModalShareOrientation) => (url ? pictureFetch(orientation, url) : null),
    [pictureFetch, url],
  );
  const picture = useModalShare(fetchWithLink, options);
  return url ? picture : { ...picture, hasFailed: !referral.isPending, retry: referral.refetch };
}

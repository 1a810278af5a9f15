/*
 * Offers a strategy's result as a picture to share, with a toggle for showing the amount. The
 * picture is fetched with a body made from the strategy, the user's nickname, a link with the
 * referral code and the profit figures. Flipping the toggle changes both the fetch function and
 * the cache key, and so asks for another picture.
 */
import { useCallback, useState } from 'react';
import { referralQuery } from '#/features/referral/core/api/referral';
import { canvasFetch } from '#/shared/api/core/http/canvasFetch';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useUser } from '#/shared/api/core/session/useUser';
import type { ModalProps } from '#/shared/designSystem';
import { envServer } from '#/shared/env/utils/envServer';
import { t } from '#/shared/localization/t';
import type { ModalShareOrientation } from '#/shared/other/components/modal/modalShareOrientation';
import { SharePictureModal } from '#/shared/other/components/modal/SharePictureModal';
import { useModalShare } from '#/shared/other/components/modal/useModalShare';
import type { CognaraStrategy } from '../../core/api/cognaraStrategies';
import { cognaraShareImageBody, cognaraShareLink } from '../../core/cognaraShare';
import { cognaraPnlFigures } from '../../core/cognaraStrategy';

/** A picture of a strategy's result. */
export function CognaraShareModal({
  onResolve,
  payload: { strategy },
}: ModalProps<{ strategy: CognaraStrategy }>) {
  const nickname = useUser().data?.nickname;
  // The code is undefined until the referral query has answered. When its arrival changes the
  // link, the callback below changes too, since the link is one of its dependencies.
  const url = cognaraShareLink(envServer().frontend, useQuery(referralQuery()).data?.code);
  const [isPnlShown, setIsPnlShown] = useState(false);
  // Taken apart so that the callback depends on the two values and not on the identity of the
  // object that holds them.
  const { amount, pct } = cognaraPnlFigures(strategy, t);
  // Another function would mean another picture.
  const pictureFetch = useCallback(
    (orientation: ModalShareOrientation) => {
      // Built inside the callback: made outside, this object would be new in each render and, as a
      // dependency, would change the function each time.
      const options = { isPnlShown, nickname, orientation, pnl: { amount, pct }, url };
      return canvasFetch('cognara', cognaraShareImageBody(strategy, options));
    },
    [amount, isPnlShown, nickname, pct, strategy, url],
  );
  return (
    <SharePictureModal
      amount={{ isShown: isPnlShown, onToggle: setIsPnlShown }}
      fileName="cognara-strategy.png"
      onClose={onResolve}
      picture={useModalShare(pictureFetch, { cacheKey: isPnlShown })}
      testID="CognaraShareModal"
      title={t('modal.sharePosition.title')}
    />
  );
}
